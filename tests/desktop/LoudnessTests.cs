using Quillmoor.Desktop;
using Quillmoor.Protocol;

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

    [Fact]
    public void A_click_is_measured_too()
    {
        byte[] sound = new byte[2 * Mixer.Rate / 100];
        sound.AsSpan().Fill(0x40);
        byte[] header = [.. "RIFF\0\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0"u8, .. BitConverter.GetBytes(Mixer.Rate), 0, 0, 0, 0, 2, 0, 16, 0];
        byte[] file = [.. header, .. "data"u8, .. BitConverter.GetBytes(sound.Length), .. sound];

        Assert.InRange(Loudness.Of(AudioClip.FromWav(file)).LoudestSecond.Lufs, -30, 0);
    }

    [Fact]
    public void Skills_and_bosses_land_clearly_above_plain_blows_and_a_victory_above_all()
    {
        const double Clearly = 3;
        double plain = MonsterSounds.Blows.Concat(MonsterSounds.Orbs).Max(Strength), victory = Strength(SEType.Clear);
        var elements = Enum.GetValues<ElementType>().Except([ElementType.None]);
        var skills = elements.SelectMany(element => new[] { $"{element}", $"{element}All" }).Select(Enum.Parse<SEType>);
        Assert.All(skills.Append(SEType.BossFall), heavy => Assert.InRange(Strength(heavy), plain + Clearly, victory));
    }

    [Fact]
    public void All_blows_are_alike_in_strength_and_so_are_all_orbs_and_voices()
    {
        const double Alike = 2;
        var voices = Enum.GetValues<SEType>().Where(type => $"{type}".EndsWith("Call", StringComparison.Ordinal)).ToList();
        Assert.Equal(12, voices.Count);
        foreach (var family in new[] { MonsterSounds.Blows, MonsterSounds.Orbs, voices })
        {
            double[] strengths = [.. family.Select(Strength)];
            Assert.InRange(strengths.Max() - strengths.Min(), 0, Alike);
        }
    }

    /// <summary>Of the loudest half second of a built-in effect.</summary>
    static double Strength(SEType effect)
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "packed/builtin/sounds/se");
        return Loudness.Of(AudioClip.Stream(Path.Combine(folder, $"{effect}.wav".ToLowerInvariant()))).LoudestBetween(0, double.MaxValue);
    }
}
