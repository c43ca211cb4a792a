namespace Quillmoor.Server;

/// <summary>A species at a level: "12@3", or "12@3:2" for an enemy with a row of EnemyParameterAdjust.</summary>
public sealed record MonsterAtLevel(int MonsterId, int Level, int AdjustId = 0)
{
    public static MonsterAtLevel Parse(string text) => Array.ConvertAll(text.Split('@', ':'), WireNumber.Integer) switch
    {
        [int monster, int level] => new MonsterAtLevel(monster, level),
        [int monster, int level, int adjust] => new MonsterAtLevel(monster, level, adjust),
        _ => throw new FormatException($"'{text}' is not like '12@3' or '12@3:2'."),
    };
}
