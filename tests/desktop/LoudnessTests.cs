using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public sealed class LoudnessTests
{
    [Theory]
    [InlineData(997, -23, -23)] // the standard's own example
    [InlineData(997, -13, -13)]
    [InlineData(40, -23, -29.4)]
    [InlineData(6000, -23, -19.7)]
    public void A_tone_is_as_loud_as_the_standard_says(double hertz, double decibels, double expected)
    {
        float peak = MathF.Pow(10, (float)decibels / 20);
        var loudness = new Loudness();
        var wave = Enumerable.Range(0, 3 * Mixer.Rate).Select(i => peak * (float)Math.Sin(Math.Tau * hertz * i / Mixer.Rate));
        loudness.Add([.. wave.Select(sample => new Vector2(sample))]);
        loudness.Add(new Vector2[5 * Mixer.Rate]); // a pause

        Assert.Equal(expected, loudness.Whole, 0.3);
        Assert.Equal(expected, loudness.LoudestSecond.Lufs, 0.3);
        Assert.Equal(0, loudness.LimitedSamples);
    }
}
