namespace Quillmoor.Art;

/// <summary>The instruments that scores can name.</summary>
static class Orchestra
{
    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        // Struck and plucked: they ring on after their note.
        ["musicbox"] = new(
            new(1, 0.8f, 0.55f), new(2, 0.4f, 0.4f), new(3, 0.2f, 0.3f), new(4, 0.28f, 0.26f),
            new(6.3f, 0.2f, 0.12f), new(17.5f, 0.14f, 0.05f))
        { Release = 1, Temper = 0.2f, Touch = new(8, 0.3f, 0.006f), Breadth = 0.25f },
        ["bell"] = new(
            new(1, 0.7f, 0.8f), new(2, 0.3f, 0.55f), new(3, 0.2f, 0.4f), new(4.2f, 0.14f, 0.25f),
            new(5.4f, 0.1f, 0.15f), new(8.9f, 0.08f, 0.1f))
        { Release = 1.4f, Temper = 0.2f, Touch = new(7, 0.25f, 0.006f), Breadth = 0.25f },
        ["marimba"] = new(
            new(1, 1, 0.22f), new(2, 0.2f, 0.15f), new(3, 0.25f, 0.12f), new(4, 0.5f, 0.1f),
            new(6, 0.14f, 0.06f), new(9.2f, 0.2f, 0.03f), new(16, 0.1f, 0.015f))
        { Release = 0.4f, Touch = new(2.5f, 0.3f, 0.008f), Breadth = 0.25f },
        ["harp"] = new(Series(28, level: 0.7f, slope: 1.05f, decay: 0.65f))
        { Release = 0.8f, Touch = new(3, 0.16f, 0.008f), Breadth = 0.25f },
        ["pluck"] = new(Series(32, level: 0.6f, slope: 0.85f, decay: 0.22f)) { Touch = new(7, 0.3f, 0.008f) },
        ["bass"] = new(Series(24, level: 0.85f, slope: 1.15f, decay: 0.7f))
        { Attack = 0.008f, Release = 0.08f, Touch = new(1.5f, 0.2f, 0.01f) },

        // Blown and bowed: they hold.
        ["flute"] = new([new(2, 0.12f), new(3, 0.05f), .. Series(14, level: 0.52f, slope: 1.6f)])
        {
            Attack = 0.04f,
            Vibrato = 0.004f,
            Bloom = 0.6f,
            Shimmer = 0.09f,
            Breath = new(10, 0.07f),
            Touch = new(7, 0.1f, 0.03f),
            IsBlown = true,
        },
        ["horn"] = new(Series(28, level: 0.42f, slope: 1.2f, decay: 1.6f))
        { Attack = 0.025f, Vibrato = 0.003f, Bloom = 0.8f, Shimmer = 0.05f, Touch = new(1.5f, 0.06f, 0.015f), IsBlown = true },
        ["strings"] = new(Series(32, level: 0.2f, slope: 1.15f))
        {
            Attack = 0.3f,
            Release = 0.5f,
            Vibrato = 0.003f,
            Temper = 0,
            Bloom = 0.15f,
            Shimmer = 0.1f,
            IsSection = true,
            Breath = new(36, 0.03f),
        },

        // A squeeze-box, or a bag with pipes, and a choir of small animals. Their vowels are those of the monsters' calls.
        ["reed"] = new(Series(24, level: 0.8f, slope: 0.8f))
        {
            Attack = 0.025f,
            Release = 0.07f,
            Vibrato = 0.002f,
            Bloom = 0.2f,
            Shimmer = 0.12f,
            Mouth = [Vowel.E],
            Touch = new(3, 0.08f, 0.01f),
        },
        ["choir"] = new(Series(12, level: 0.8f, slope: 1))
        {
            Attack = 0.07f,
            Release = 0.25f,
            Vibrato = 0.006f,
            Bloom = 0.3f,
            Shimmer = 0.1f,
            IsSection = true,
            Mouth = [Vowel.U, Vowel.O, Vowel.O],
            Breath = new(2, 0.04f),
        },

        // Drums and noises.
        ["drum"] = new(new(1, 1, 0.09f), new(1.6f, 0.25f, 0.05f), new(2.3f, 0.12f, 0.03f))
        { Attack = 0.002f, Bend = (1.2f, 0.02f), Breath = new(6, 0.25f, 0.02f), Release = 0.15f, Touch = new(4, 0.3f, 0.005f) },
        ["brush"] = new(new Overtone(1, 0.25f, 0.03f)) { Attack = 0.002f, Breath = new(9, 0.7f, 0.055f), Touch = new(8, 0.5f, 0.04f) },
        ["shaker"] = new() { Attack = 0.012f, Breath = new(32, 0.8f, 0.028f), Release = 0.05f },
        ["tambourine"] = new(
            new(17.3f, 0.2f, 0.05f), new(20.9f, 0.25f, 0.07f), new(23.7f, 0.3f, 0.04f), new(27.1f, 0.35f, 0.06f), new(35.3f, 0.35f, 0.05f))
        { Attack = 0.002f, Temper = 0, Breath = new(40, 0.6f, 0.04f) },
        ["wood"] = new(new(1, 1, 0.025f), new(2.7f, 0.3f, 0.012f)) { Attack = 0.001f, Release = 0.06f, Touch = new(5, 0.3f, 0.004f) },
        ["crack"] = new(new Overtone(1, 0.4f, 0.008f)) { Attack = 0.001f, Breath = new(2, 1.2f, 0.012f), Release = 0.04f },
        ["drop"] = new(new(1, 1, 0.06f), new(2, 0.1f, 0.03f)) { Attack = 0.003f, Bend = (-0.8f, 0.018f), Touch = new(5, 0.2f, 0.005f) },
        ["sigh"] = new(new(1, 0.7f, 0.25f), new(2, 0.15f, 0.15f), new(3, 0.06f, 0.1f))
        { Attack = 0.015f, Bend = (0.5f, 0.09f), Vibrato = 0.02f },
        ["gust"] = new() { Attack = 0.14f, Bend = (-2, 0.15f), Breath = new(1, 1, 0.6f), Release = 0.2f },
        ["wind"] = new() { Attack = 2, Lilt = [-5, 0, -2, 3, -5], Breath = new(1, 1, float.PositiveInfinity), Release = 3 },
        ["surf"] = new() { Attack = 0.1f, Bend = (1, 0.3f), Breath = new(2, 1, 0.45f), Release = 0.4f },
        ["roar"] = new(new Overtone(0.5f, 0.12f, 0.3f)) { Attack = 0.06f, Bend = (-1, 0.1f), Breath = new(2, 2.4f, 0.5f), Release = 0.3f },

        // Monsters: a syllable each.
        ["mya"] = Throat([-4, 1, 1, -1, -6], [Vowel.M, Vowel.E, Vowel.A, Vowel.O, Vowel.U]),
        ["wao"] = Throat([-4, 0, 3, 1], [Vowel.U, Vowel.A, Vowel.A, Vowel.O]),
        ["pyu"] = Throat([-7, -1, 2, 3], [Vowel.O, Vowel.I, Vowel.U, Vowel.U]) with { Attack = 0.01f, Touch = new(2, 0.1f, 0.008f) },
        ["kyui"] = Throat([-5, 3, -1, 4], [Vowel.U, Vowel.E, Vowel.U, Vowel.I]) with { Attack = 0.015f },
        ["piyo"] = Throat([-4, 1, 0], [Vowel.U, Vowel.E]) with { Attack = 0.012f },
        ["poyo"] = Throat([-5, 2, -3, 3, 0, 1, 0], [Vowel.O, Vowel.O, Vowel.E, Vowel.O, Vowel.U, Vowel.U, Vowel.M]) with
        { Touch = new(1, 0.1f, 0.01f) },
        ["ru"] = Throat([0, -1.5f], [Vowel.U, Vowel.O]) with { Attack = 0.01f, Release = 0.02f },
        ["ri"] = Throat([-2, 1, 0], [Vowel.U, Vowel.O]) with { Attack = 0.015f, Release = 0.03f },
        ["po"] = Throat([3, 0, -2], [Vowel.O, Vowel.U]) with { Attack = 0.008f, Touch = new(1.5f, 0.2f, 0.008f) },
        ["hoo"] = Throat([-3, 0, 1, -1, -4], [Vowel.U, Vowel.O, Vowel.U]) with
        { Attack = 0.05f, Release = 0.15f, Vibrato = 0.012f, Breath = new(2, 0.05f) },
    };

    /// <param name="lilt">In semitones, as in <see cref="Instrument.Lilt"/>.</param>
    /// <param name="mouth">The vowels that it speaks.</param>
    static Instrument Throat(float[] lilt, Vowel[] mouth) =>
        new(Series(9, level: 0.8f, slope: 0.9f, decay: 0.35f)) { Attack = 0.022f, Release = 0.09f, Lilt = lilt, Mouth = mouth };

    /// <summary>The overtones of a string or a pipe. The lower the slope, the brighter; the high ones die away first.</summary>
    static Overtone[] Series(int count, float level, float slope, float decay = float.PositiveInfinity) =>
        [.. Enumerable.Range(1, count).Select(n => new Overtone(n, level / MathF.Pow(n, slope), decay / MathF.Sqrt(n)))];
}
