using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>A sound of 16-bit samples, mono or stereo, at any rate.</summary>
public sealed class AudioClip
{
    const float FullScale = 32768;

    readonly ISoundFile file;
    readonly int start, channels;

    internal AudioClip(ISoundFile file, (int Start, int Length) sound, int channels, int rate, int? loopFrame)
    {
        this.file = file;
        this.channels = channels;
        start = sound.Start;
        Rate = rate;
        Frames = sound.Length / FrameBytes;
        LoopFrame = loopFrame is > 0 and int frame && frame < Frames ? frame : Frames;
    }

    /// <summary>What it is called where sounds are listed; empty if nobody has named it.</summary>
    public string Name { get; init; } = "";

    public int Rate { get; }
    public int Frames { get; }

    /// <summary>Where the next pass begins when the clip is looped; what follows rings out over that pass.</summary>
    public int LoopFrame { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>The seconds of one pass when it is looped.</summary>
    public float LoopLength => (float)LoopFrame / Rate;

    /// <summary>A sound card can't wait for a disk. A recording can, and misses nothing.</summary>
    internal bool MayWait { set => file.MayWait = value; }

    int FrameBytes => channels * sizeof(short);

    /// <summary>Keeps the bytes of a WAV file, PCM16. The end of its sampler loop, if any, is the <see cref="LoopFrame"/>.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static AudioClip FromWav(ReadOnlyMemory<byte> file, string name = "") => WavReader.Read(new LoadedSoundFile(file), name);

    /// <summary>For music, which has megabytes: the WAV file is read while it plays. Each playing needs a clip of its own.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static AudioClip Stream(string path, string name = "") => Stream(() => File.OpenRead(path), name);

    internal static AudioClip Stream(Func<Stream> open, string name = "") => WavReader.Read(new StreamedSoundFile(open), name);

    /// <summary>
    /// Left and right at a place between two frames, on a curve through the four around it: a straight line would add tones of its own.
    /// Before the start and after the end is silence.
    /// </summary>
    public Vector2 At(double place)
    {
        int frame = (int)place;
        if (frame >= Frames) return Vector2.Zero;
        int first = Math.Max(0, frame - 1), end = Math.Min(frame + 3, Frames);
        var samples = MemoryMarshal.Cast<byte, short>(file.Read(start + first * FrameBytes, (end - first) * FrameBytes));

        var before = frame > 0 ? FirstFrame(samples) : Vector2.Zero;
        samples = samples[((frame - first) * channels)..];
        var here = FirstFrame(samples);
        var next = FirstFrame(samples[Math.Min(channels, samples.Length)..]);
        var last = FirstFrame(samples[Math.Min(2 * channels, samples.Length)..]);
        float way = (float)(place - frame);
        var bend = 2 * before - 5 * here + 4 * next - last + way * (3 * (here - next) + last - before);
        return here + way / 2 * (next - before + way * bend);
    }

    Vector2 FirstFrame(ReadOnlySpan<short> samples) =>
        samples.IsEmpty ? Vector2.Zero : new Vector2(samples[0], samples[channels - 1]) / FullScale;
}
