namespace Quillmoor.Engine;

/// <summary>A seeded source of chance. Rules and looks have one each: a new sparkle must not change what happens.</summary>
public sealed class Chance(int seed)
{
    readonly Random random = new(seed);

    public static Chance Rules => Stage.Service<Sources>().Rules;

    public static Chance Looks => Stage.Service<Sources>().Looks;

    /// <summary>From 0 up to 1.</summary>
    public float Value => random.NextSingle();

    /// <summary>From <paramref name="min"/> up to, but never, <paramref name="max"/>.</summary>
    public int Range(int min, int max) => random.Next(min, max);

    public float Range(float min, float max) => min + (max - min) * Value;

    sealed class Sources
    {
        public Chance Rules { get; } = new(Stage.Current.Platform.Seed);
        public Chance Looks { get; } = new(Stage.Current.Platform.Seed ^ 0x5EED);
    }
}
