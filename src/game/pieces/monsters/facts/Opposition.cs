using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>How an element fares against others.</summary>
public enum Matchup { Even, Weak, Strong }

/// <summary>All who wait in a quest, by their elements.</summary>
/// <param name="isDamageChallenge">Only the damage that they take counts there, not what they deal.</param>
public sealed class Opposition(IEnumerable<EnemyModel> enemies, bool isDamageChallenge = false)
{
    /// <summary>Weak monsters win as often as others with so much less battle power, and strong ones as with so much more.</summary>
    const float Weight = 0.1f;

    static readonly ElementType[] Elements =
        [ElementType.Fire, ElementType.Water, ElementType.Grass, ElementType.Light, ElementType.Dark];

    readonly ElementType[] waiting = [.. enemies.Select(enemy => Master.GetMonster(enemy.monsterId)?.elementType ?? ElementType.None)];

    /// <summary>The elements that do well against them, as a text shows them. Empty if none does.</summary>
    public string StrongIcons => string.Concat(
        Elements.Where(element => MatchupOf(element) == Matchup.Strong).Select(element => $"<sprite name=elements/{element}>"));

    /// <summary>Weak is whom a third of them beat, and more than it beats; strong is the reverse.</summary>
    public Matchup MatchupOf(ElementType element)
    {
        int stronger = isDamageChallenge ? 0 : waiting.Count(enemy => enemy.IsStrongType(element));
        int weaker = waiting.Count(enemy => element.IsStrongType(enemy));
        if (stronger == weaker || Math.Max(stronger, weaker) * 3 < waiting.Length) return Matchup.Even;
        return stronger > weaker ? Matchup.Weak : Matchup.Strong;
    }

    /// <summary>What a monster's battle power is worth against them.</summary>
    public float Weigh(ElementType element, int power) => MatchupOf(element) switch
    {
        Matchup.Weak => power * (1 - Weight),
        Matchup.Strong => power * (1 + Weight),
        _ => power,
    };
}
