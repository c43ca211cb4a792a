namespace Quillmoor.Art;

/// <summary>
/// One sine of a tone: its pitch as a multiple of the note's, how loud it begins, and in how many seconds it sinks to a third.
/// </summary>
readonly record struct Overtone(float Ratio, float Level, float Decay = float.PositiveInfinity);

/// <summary>A sound made of sines and a breath of noise. Nothing else: that is why nothing is harsh. Times are seconds.</summary>
sealed record Instrument(params Overtone[] Overtones)
{
    public const int Rate = 24_000;

    /// <summary>Overtones fade away towards this pitch, well below what the rate could hold.</summary>
    const float Ceiling = 9_000;

    const double VibratoHertz = 5.2;

    public float Attack { get; init; } = 0.004f;

    /// <summary>How long it takes to fall silent after its note.</summary>
    public float Release { get; init; } = 0.12f;

    /// <summary>The share by which the pitch of a long note wavers.</summary>
    public float Vibrato { get; init; }

    /// <summary>The octaves that it begins above its pitch, or below, and the time in which most of that way is gone.</summary>
    public (float Octaves, float Seconds) Bend { get; init; } = (0, 1);

    /// <summary>Noise around a multiple of the note's pitch.</summary>
    public Overtone Breath { get; init; }

    public float[] Play(int pitch, double seconds)
    {
        var wave = new float[(int)((seconds + Release) * Rate)];
        double[] hertz = [.. Enumerable.Range(0, wave.Length).Select(i => Pitch.Hertz(pitch) * Drift((double)i / Rate))];
        foreach (var overtone in Overtones) AddSine(wave, hertz, overtone, Pitch.Hertz(pitch));
        if (Breath.Level > 0) AddBreath(wave, hertz, seed: pitch);
        for (int i = 0; i < wave.Length; i++) wave[i] *= Smooth(i / (Attack * Rate)) * Smooth((wave.Length - 1 - i) / (Release * Rate));
        return wave;
    }

    static float Smooth(float share) => share >= 1 ? 1 : share * share * (3 - 2 * share);

    static void AddSine(float[] wave, double[] hertz, Overtone overtone, double ownHertz)
    {
        double level = overtone.Level * Math.Max(0, 1 - Math.Pow(ownHertz * overtone.Ratio / Ceiling, 2));
        double sinking = Math.Exp(-1.0 / Rate / overtone.Decay), phase = 0;
        for (int i = 0; i < wave.Length && level > 1e-5; i++, level *= sinking)
        {
            wave[i] += (float)(level * Math.Sin(phase));
            phase += Math.Tau * hertz[i] * overtone.Ratio / Rate;
        }
    }

    double Drift(double time) =>
        Math.Pow(2, Bend.Octaves * Math.Exp(-time / Bend.Seconds))
        * (1 + Vibrato * Math.Min(1, 2.5 * time) * Math.Sin(Math.Tau * VibratoHertz * time));

    // A state-variable filter, of which the band is heard.
    void AddBreath(float[] wave, double[] hertz, int seed)
    {
        var chance = new Random(seed);
        double level = Breath.Level, sinking = Math.Exp(-1.0 / Rate / Breath.Decay), low = 0, band = 0;
        for (int i = 0; i < wave.Length; i++, level *= sinking)
        {
            double opening = 2 * Math.Sin(Math.PI * Math.Min(hertz[i] * Breath.Ratio, Rate / 6.0) / Rate);
            low += opening * band;
            band += opening * (chance.NextDouble() * 2 - 1 - low - 0.7 * band);
            wave[i] += (float)(level * band);
        }
    }
}
