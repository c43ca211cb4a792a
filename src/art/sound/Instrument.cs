using System.Numerics;

namespace Quillmoor.Art;

/// <summary>
/// One sine of a tone: its pitch as a multiple of the note's, how loud it begins, and in how many seconds it sinks to a third.
/// </summary>
readonly record struct Overtone(float Ratio, float Level, float Decay = float.PositiveInfinity)
{
    public float OctavesUp => MathF.Log2(MathF.Max(1, Ratio));
}

/// <summary>A sound made of sines and noise. Nothing else: that is why nothing is harsh. Times are seconds.</summary>
sealed record Instrument(params Overtone[] Overtones)
{
    /// <summary>It holds all up to 15 kHz, as much as radio carries. 44,100 would take over a third more room.</summary>
    public const int Rate = 32_000;

    /// <summary>Pitch and loudness glide from one stretch of a millisecond to the next.</summary>
    public const int Stretch = Rate / 1000;

    /// <summary>Overtones fade away towards this pitch.</summary>
    const float Ceiling = 14_500;

    /// <summary>
    /// What wood and air make of any tone, in decibels at 88 Hz and each octave above. Warm below; but the ground tones of all melodies
    /// lie around 700 Hz, and would hum together.
    /// </summary>
    static readonly double[] Wood = [0, 2.5, 1, -2.5, -1, 0];

    const float Inaudible = 1e-4f;

    /// <summary>By what share players of the same note miss each other's pitch.</summary>
    const double Apart = 0.002;

    /// <summary>
    /// How loud each player of a section is, from the middle outwards. One begins its wave upside down: so they differ in pitch without
    /// swelling and sinking together, as they would by over 10 dB if all were alike.
    /// </summary>
    static readonly float[] Section = [0.59f, -0.53f, 0.53f, 0.21f, 0.21f], Alone = [1];

    /// <summary>Nobody plays a note twice alike: by how many semitones each take is off, and how much harder it is played.</summary>
    static readonly (double Tuning, float Force)[] Differences = [(0, 1), (0.04, 0.9f), (-0.03, 1.08f)];

    /// <summary>How many takes of a note there are. The players of a section differ as it is.</summary>
    public int Takes => IsSection ? 1 : Differences.Length;

    public float Attack { get; init; } = 0.004f;

    /// <summary>How long it takes to fall silent after its note.</summary>
    public float Release { get; init; } = 0.12f;

    /// <summary>The share by which the pitch of a long note wavers.</summary>
    public float Vibrato { get; init; }

    /// <summary>The octaves that it begins above its pitch, or below, and the time in which most of that way is gone.</summary>
    public (float Octaves, float Seconds) Bend { get; init; } = (0, 1);

    /// <summary>By how many semitones a voice slides off its pitch, in equal steps from its first moment to its last.</summary>
    public float[] Lilt { get; init; } = [0];

    /// <summary>The vowels through which a mouth goes meanwhile. Most instruments have none.</summary>
    public Vowel[] Mouth { get; init; } = [];

    /// <summary>Noise around a multiple of the note's pitch.</summary>
    public Overtone Breath { get; init; }

    /// <summary>The finger or hammer that starts a note: a moment of noise, around so many kilohertz whatever the pitch.</summary>
    public Overtone Touch { get; init; }

    /// <summary>Whether a player can go on to the next note in one breath, <see cref="Slurred"/>.</summary>
    public bool IsBlown { get; init; }

    /// <summary>A softer note is also duller: its overtones lose this share of that difference once more, for each octave.</summary>
    public float Temper { get; init; } = 0.4f;

    /// <summary>Each octave of overtones takes so many attacks more to come in.</summary>
    public float Bloom { get; init; }

    /// <summary>The share by which overtones swell and sink while a note is held, each in its own time, for each octave.</summary>
    public float Shimmer { get; init; }

    /// <summary>Whether several play each note.</summary>
    public bool IsSection { get; init; }

    /// <summary>How far to the right a note is heard that is an octave higher: keys and harp strings lie side by side.</summary>
    public float Breadth { get; init; }

    /// <summary>The tongue doesn't start the note. It comes as the one before goes, and the overtones are there already.</summary>
    public Instrument Slurred() => this with { Touch = default, Attack = Release / 2, Bloom = 0 };

    /// <summary>How hard a note of this strength is played. Notes within a decibel of that can share their takes.</summary>
    public float ForceOf(float strength) => MathF.Pow(10, MathF.Round(20 * Temper * MathF.Log10(strength)) / 20);

    /// <param name="force">1 is the usual. It is heard in the colour; the loudness is the caller's.</param>
    /// <param name="take">Which of its <see cref="Takes"/>.</param>
    /// <param name="fromRight">From there, players of a section are heard at other moments of their swelling and sinking.</param>
    public float[] Play(int pitch, double seconds, float force = 1, int take = 0, bool fromRight = false)
    {
        var wave = new float[(int)((seconds + Release) * Rate)];
        var (tuning, effort) = Differences[take];
        force *= effort;
        foreach (var (player, share) in (IsSection ? Section : Alone).Index())
        {
            double[] hertz = Course(pitch + tuning, wave.Length, player);
            var beginning = fromRight ? Complex.FromPolarCoordinates(share, Place(player) * Math.PI / 2) : share;
            foreach (var overtone in Overtones) AddSine(wave, hertz, overtone, LevelOf(overtone, pitch, force), player + take, beginning);
        }

        Noise.Add(wave, Course(pitch, wave.Length, player: 0), Breath, seed: pitch + 1000 * take);
        for (int i = 0; i < Attack * Rate && i < wave.Length; i++) wave[i] *= Smooth(i / (Attack * Rate));
        Noise.Add(wave, [1000], Touch with { Level = Touch.Level * force }, seed: ~pitch - 1000 * take);
        for (int i = 0; i < wave.Length; i++) wave[i] *= Smooth((wave.Length - 1 - i) / (Release * Rate));
        return wave;
    }

    static float Smooth(float share) => share >= 1 ? 1 : share * share * (3 - 2 * share);

    /// <summary>The pitch at each stretch.</summary>
    double[] Course(double pitch, int samples, int player)
    {
        double own = Pitch.Hertz(pitch) * (1 + Apart * Place(player));
        int steps = samples / Stretch;
        return [.. Enumerable.Range(0, steps + 1).Select(step => own * Drift(step / 1000.0, player) * Slide((float)step / steps))];
    }

    /// <summary>0, -1, 1, -2, 2 …</summary>
    static int Place(int player) => (player + 1) / 2 * (player % 2 == 0 ? 1 : -1);

    double Drift(double time, int player)
    {
        double vibrato = Math.Tau * (5.2 + 0.4 * player) * time + player;
        return Math.Pow(2, Bend.Octaves * Math.Exp(-time / Bend.Seconds)) * (1 + Vibrato * Math.Min(1, 2.5 * time) * Math.Sin(vibrato));
    }

    float Slide(float share) => MathF.Pow(2, Along(Lilt, share, float.Lerp) / 12);

    static T Along<T>(T[] points, float share, Func<T, T, float, T> between)
    {
        if (points.Length == 1) return points[0];
        float place = share * (points.Length - 1);
        int last = Math.Min((int)place, points.Length - 2);
        return between(points[last], points[last + 1], Smooth(place - last));
    }

    /// <summary>How loud an overtone begins.</summary>
    float LevelOf(Overtone overtone, int pitch, float force)
    {
        double hertz = Pitch.Hertz(pitch) * overtone.Ratio, height = hertz / Ceiling;
        float dulled = MathF.Pow(force, overtone.OctavesUp) * (float)Math.Max(0, 1 - Math.Pow(height, 4));
        return overtone.Level * dulled * Resonance(hertz);
    }

    static float Resonance(double hertz)
    {
        double octave = Math.Clamp(Math.Log2(hertz / 88), 0, Wood.Length - 1.001);
        double decibels = double.Lerp(Wood[(int)octave], Wood[(int)octave + 1], octave % 1);
        return (float)Math.Pow(10, decibels / 20);
    }

    void AddSine(float[] wave, double[] hertz, Overtone overtone, float level, int player, Complex beginning)
    {
        float sinking = MathF.Exp(-1 / (1000 * overtone.Decay)), gain = 0;
        Complex tone = beginning;
        for (int step = 0; step * Stretch < wave.Length && level > Inaudible; step++, level *= sinking)
        {
            float spoken = Mouth.Length == 0 ? 1
                : Along(Mouth, (float)step * Stretch / wave.Length, Vowel.Between).Gain(hertz[step] * overtone.Ratio);
            float glide = (level * spoken * Life(overtone, step, player) - gain) / Stretch;
            double angle = Math.Tau * hertz[step] * overtone.Ratio / Rate;

            // Each sample of a sine follows from the two before it, which is the quickest way to millions of them,
            // and quicker still for every other sample by itself, so that neither waits for the one before.
            Complex turn = Complex.FromPolarCoordinates(1, angle), twice = turn * turn, second = tone * turn;
            double even = tone.Imaginary, odd = second.Imaginary, pace = 2 * twice.Real;
            double nextEven = (tone * twice).Imaginary, nextOdd = (second * twice).Imaginary;
            var samples = wave.AsSpan(step * Stretch, Math.Min(Stretch, wave.Length - step * Stretch));
            for (int i = 1; i < samples.Length; i += 2)
            {
                samples[i - 1] += gain * (float)even;
                samples[i] += (gain + glide) * (float)odd;
                gain += 2 * glide;
                (even, nextEven) = (nextEven, pace * nextEven - even);
                (odd, nextOdd) = (nextOdd, pace * nextOdd - odd);
            }

            tone *= Complex.FromPolarCoordinates(1, Stretch * angle);
        }
    }

    /// <summary>The share of its level that an overtone has after so many milliseconds: it comes in, then swells and sinks.</summary>
    float Life(Overtone overtone, int milliseconds, int player)
    {
        float late = 1000 * Attack * Bloom * overtone.OctavesUp;
        float pace = 0.01f + 0.003f * overtone.Ratio % 0.017f; // two to four times a second
        float wave = MathF.Sin(pace * milliseconds + overtone.Ratio + player);
        return (late > 0 ? Smooth(milliseconds / late) : 1) * (1 + Shimmer * overtone.OctavesUp * wave);
    }
}
