using System.Numerics;
using System.Runtime.InteropServices;
using Quillmoor.Core;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// Keeps what an unseen game would have sounded like: the mix in a WAV file, and beside it a log of what began when.
/// </summary>
sealed class SoundRecorder(string path) : IDisposable
{
    const int HeaderBytes = 44, FrameBytes = 2 * sizeof(short);

    readonly FileStream file = File.Create(path);
    readonly StreamWriter log = new(Path.ChangeExtension(path, ".log"));
    readonly List<(string Name, double Second)> starts = [];
    long frames;

    public Loudness Loudness { get; } = new();

    /// <summary>The seconds between the closest two starts of one sound, to the millisecond; infinite if none has been heard twice.</summary>
    public double ShortestRepeat => starts.GroupBy(start => start.Name, start => start.Second)
        .SelectMany(seconds => seconds.Order().Zip(seconds.Order().Skip(1), (one, next) => Math.Round(next - one, 3)))
        .DefaultIfEmpty(double.PositiveInfinity).Min();

    /// <summary>By how many decibels the last sound of that name is louder than the seconds before it.</summary>
    public double RiseTo(SEType name)
    {
        const double Before = 4, Heard = 1.5;
        if (!starts.Exists(start => start.Name == $"{name}")) return double.NegativeInfinity;
        double start = starts.FindLast(start => start.Name == $"{name}").Second;
        return Loudness.LoudestBetween(start, start + Heard) - Loudness.LoudestBetween(start - Before, start - 0.5);
    }

    double Now => (double)frames / Mixer.Rate;

    /// <summary>Listens to the stage that has just opened.</summary>
    public void Attach()
    {
        if (frames == 0) WriteHeader();
        Stage.Provide(new Microphone(Keep));
        Stage.Service<Mixer>().Started += source =>
        {
            double start = Now + source.StartsAt - Time.UnscaledElapsed;
            starts.Add((source.Clip.Name, start));
            Write(start, $"  {source.Group} {source.Clip.Name}");
        };
    }

    public void Note(string text) => Write(Now, text);

    public void Dispose()
    {
        WriteHeader();
        file.Dispose();
        log.Dispose();
    }

    void Write(double second, string text) => log.WriteLine($"{second,8:0.00}  {text}");

    void Keep(ReadOnlySpan<Vector2> heard)
    {
        Loudness.Add(heard);
        var sides = MemoryMarshal.Cast<Vector2, float>(heard);
        var samples = new short[sides.Length];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)MathF.Round(sides[i] * short.MaxValue);
        file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
        frames += heard.Length;
    }

    /// <summary>The lengths are known only at the end.</summary>
    void WriteHeader()
    {
        int bytes = (int)(frames * FrameBytes);
        file.Position = 0;
        file.Write("RIFF"u8);
        Write(HeaderBytes - 8 + bytes);
        file.Write("WAVEfmt "u8);
        Write(16, /* PCM, stereo: */ 1 | 2 << 16, Mixer.Rate, Mixer.Rate * FrameBytes, FrameBytes | 16 << 16);
        file.Write("data"u8);
        Write(bytes);

        void Write(params ReadOnlySpan<int> numbers) => file.Write(MemoryMarshal.AsBytes(numbers));
    }
}
