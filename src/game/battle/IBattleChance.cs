namespace Quillmoor.Battle;

/// <summary>The one source of all that is left to chance in a battle.</summary>
public interface IBattleChance
{
    /// <summary>A number from 0 to 1.</summary>
    float Fraction();

    /// <summary>A number from <paramref name="min"/> up to but without <paramref name="max"/>; that number if both are the same.</summary>
    int Range(int min, int max);
}

/// <summary>Chance from a seed: the same seed gives the same battle, on every machine.</summary>
public sealed class SeededChance(int seed) : IBattleChance
{
    readonly Chance source = new(seed);

    public float Fraction() => source.Value;

    public int Range(int min, int max) => source.Range(min, max);
}
