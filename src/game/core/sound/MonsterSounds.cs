namespace Quillmoor.Core;

/// <summary>What is heard of a monster itself. Its build gives it its voice and its blow, its size and element how high it calls.</summary>
public static class MonsterSounds
{
    /// <summary>The centimetres of a monster that calls as high as the recording.</summary>
    const float UsualSize = 80;

    /// <summary>In semitones: how much lower a monster calls that is twice as large, how far size can take it, and its whims.</summary>
    const float Deepening = 1.5f, Furthest = 4, Whim = 0.4f;

    /// <summary>All that is heard when a monster strikes.</summary>
    public static IReadOnlyList<SEType> Blows { get; } =
        [.. Enum.GetValues<MonsterBuild>().Select(SoundsOf).SelectMany(build => new[] { build.Blow, build.OtherBlow }).Distinct()];

    /// <summary>All that a mage throws.</summary>
    public static IReadOnlyList<SEType> Orbs { get; } = [.. Enum.GetValues<ElementType>().Select(OrbOf).Distinct()];

    /// <summary>The sound of what a mage throws.</summary>
    public static SEType OrbOf(ElementType element) => element switch
    {
        ElementType.Fire => SEType.FireOrb,
        ElementType.Grass => SEType.GrassOrb,
        ElementType.Light => SEType.LightOrb,
        ElementType.Dark => SEType.DarkOrb,
        _ => SEType.Spell, // water, or no element
    };

    /// <summary>Its voice, and the two ways in which it strikes.</summary>
    static (SEType Call, SEType Blow, SEType OtherBlow) SoundsOf(MonsterBuild build) => build switch
    {
        MonsterBuild.Biped => (SEType.BipedCall, SEType.Lash, SEType.Knock),
        MonsterBuild.Bird => (SEType.BirdCall, SEType.Peck, SEType.Flap),
        MonsterBuild.Bug => (SEType.BugCall, SEType.Flap, SEType.Peck),
        MonsterBuild.Cap => (SEType.CapCall, SEType.Bump, SEType.Knock),
        MonsterBuild.Finned => (SEType.FinnedCall, SEType.Lash, SEType.Bump),
        MonsterBuild.Golem => (SEType.GolemCall, SEType.Knock, SEType.Bump),
        MonsterBuild.Puff => (SEType.PuffCall, SEType.Bump, SEType.Attack),
        MonsterBuild.Quad => (SEType.QuadCall, SEType.Attack, SEType.Bump),
        MonsterBuild.Serpent => (SEType.SerpentCall, SEType.Lash, SEType.Peck),
        MonsterBuild.Shell => (SEType.ShellCall, SEType.Knock, SEType.Bump),
        MonsterBuild.Wisp => (SEType.WispCall, SEType.Flap, SEType.Lash),
        MonsterBuild.Dragon => (SEType.DragonCall, SEType.Lash, SEType.Attack),
    };

    extension(MonsterModel monster)
    {
        /// <summary>The sound of its next blow.</summary>
        public SEType NextBlow() => Chance.Looks.Range(0, 2) == 0 ? monster.Build.Blow : monster.Build.OtherBlow;

        /// <summary>It says hello in its own voice, never quite the same way twice.</summary>
        public void Call(float delay = 0) =>
            SoundManager.Instance.PlaySE(monster.Build.Call, delay, monster.Pitch + Chance.Looks.Range(-Whim, Whim));

        // The tables may be newer than the program.
        (SEType Call, SEType Blow, SEType OtherBlow) Build =>
            SoundsOf(Enum.IsDefined((MonsterBuild)monster.raceType) ? (MonsterBuild)monster.raceType : MonsterBuild.Biped);

        /// <summary>In semitones above the recording.</summary>
        float Pitch =>
            Math.Clamp(-Deepening * MathF.Log2(monster.size / UsualSize), -Furthest, Furthest) + monster.elementType switch
            {
                ElementType.Light => 3,
                ElementType.Fire => 1.5f,
                ElementType.Water => -1.5f,
                ElementType.Dark => -3,
                _ => 0, // grass, or no element
            };
    }
}
