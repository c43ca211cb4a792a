namespace Quillmoor.Art;

/// <summary>Breath, wire brushes, fingertips: a band of noise, about an octave wide.</summary>
static class Noise
{
    const double Width = 0.7;

    /// <param name="hertz">At each stretch; the last one holds on.</param>
    public static void Add(float[] wave, double[] hertz, Overtone noise, int seed)
    {
        var chance = new Random(seed);
        double level = noise.Level, sinking = Math.Exp(-1.0 / Instrument.Rate / noise.Decay), low = 0, band = 0, opening = 0;
        for (int i = 0; i < wave.Length && level > 1e-4; i++, level *= sinking)
        {
            if (i % Instrument.Stretch == 0) opening = Opening(hertz[Math.Min(i / Instrument.Stretch, hertz.Length - 1)] * noise.Ratio);

            // A state-variable filter, of which the band is heard.
            double high = (chance.NextDouble() * 2 - 1 - (Width + opening) * band - low) / (1 + Width * opening + opening * opening);
            double heard = band + opening * high;
            low += 2 * opening * heard;
            band += 2 * opening * high;
            wave[i] += (float)(level * heard * Math.Min(1, (double)i / Instrument.Stretch));
        }
    }

    static double Opening(double hertz) => Math.Tan(Math.PI * Math.Min(hertz / Instrument.Rate, 0.4));
}
