namespace Quillmoor.Protocol;

/// <summary>A nature, with the factor it puts on each stat.</summary>
[Updatable]
public sealed partial class MonsterNatureModel
{
    public int id;
    public string name = "";
    public string nameTag = "";
    public float hp = 1;
    public float attack;
    public float defense;
    public float magicAttack;
    public float magicDefense;
    public float speed;
    public int appearRate = 1;

    /// <summary>The nature of a monster that has none: it changes no stat.</summary>
    public static MonsterNatureModel Neutral() => new() { attack = 1, defense = 1, magicAttack = 1, magicDefense = 1, speed = 1 };

    /// <summary>In the order of <see cref="StatSet"/>.</summary>
    public float[] GetFactors() => [hp, attack, defense, magicAttack, magicDefense, speed];

    /// <summary>What the nature does, raises first: "SPD x1.1 ATK x0.9".</summary>
    [UnusedByGame]
    public string GetDispName()
    {
        (string Name, float Factor)[] stats =
            [("HP", hp), ("ATK", attack), ("DEF", defense), ("MAT", magicAttack), ("MDF", magicDefense), ("SPD", speed)];
        var changes = stats
            .Where(stat => stat.Factor != 1)
            .OrderBy(stat => stat.Factor < 1)
            .Select(stat => $"{stat.Name} x{stat.Factor}")
            .ToList();
        return changes.Count == 0 ? "補正無し" : string.Join(' ', changes);
    }
}
