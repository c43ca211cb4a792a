using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>A sound of 16-bit samples, mono or stereo, at any rate.</summary>
public sealed class AudioClip
{
    const float FullScale = 32768;
    const float One = 1L << 32;

    /// <summary>A place lies between the middle two.</summary>
    const int AroundPlace = 4;

    const int FramesAtOnce = ISoundFile.LongestRead / (2 * sizeof(short));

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

    /// <summary>The second at which music may begin too, or 0.</summary>
    public float Entry { get; init; }

    /// <summary>A sound card can't wait for a disk. A recording can, and misses nothing.</summary>
    internal bool MayWait { set => file.MayWait = value; }

    int FrameBytes => channels * sizeof(short);

    /// <summary>
    /// Keeps the bytes of a WAV file, PCM16. The end of its sampler loop, if any, is the <see cref="LoopFrame"/>; the start of a second one
    /// is its <see cref="Entry"/>.
    /// </summary>
    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static AudioClip FromWav(ReadOnlyMemory<byte> file, string name = "") => WavReader.Read(new LoadedSoundFile(file), name);

    /// <summary>For music, which has megabytes: the WAV file is read while it plays. Each playing needs a clip of its own.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static AudioClip Stream(string path, string name = "") => Stream(() => File.OpenRead(path), name);

    internal static AudioClip Stream(Func<Stream> open, string name = "") => WavReader.Read(new StreamedSoundFile(open), name);

    /// <summary>
    /// Adds what is heard from a place on, at a stride of so many of its own frames. Between two of them it is on a curve through the four
    /// around it: a straight line would add tones of its own. Before the start and after the end is silence.
    /// </summary>
    /// <param name="glide">By how much the gain grows with each frame.</param>
    public void AddTo(Span<Vector2> mix, double place, double stride, float gain = 1, float glide = 0)
    {
        Span<Vector2> own = stackalloc Vector2[FramesAtOnce];
        int most = Math.Max(1, (int)((FramesAtOnce - AroundPlace) / stride));
        for (int left = FramesUntil(Frames, place, stride); left > 0 && !mix.IsEmpty; left -= most)
        {
            var part = mix[..Math.Min(mix.Length, Math.Min(left, most))];
            int first = (int)place - 1;
            // In whole numbers, with 32 places behind the point: cutting off a double takes as long as the curve itself.
            long at = (long)((place - first) * One), step = (long)(stride * One);
            Read(first, own[..((int)(at + (part.Length - 1) * step >> 32) - 1 + AroundPlace)]);
            for (int i = 0; i < part.Length; i++, at += step)
                part[i] += Curve(own.Slice((int)(at >> 32) - 1, AroundPlace), (uint)at / One) * (gain + (i + 1) * glide);
            gain += part.Length * glide;
            place += part.Length * stride;
            mix = mix[part.Length..];
        }
    }

    /// <summary>How many of the mix's frames begin before that end.</summary>
    public static int FramesUntil(int end, double place, double stride) => (int)Math.Ceiling((end - place) / stride);

    static Vector2 Curve(ReadOnlySpan<Vector2> four, float way)
    {
        var (before, here, next, last) = (four[0], four[1], four[2], four[3]);
        float back = 1 - way;
        var bend = back * (before - 2 * here + next) + way * (here - 2 * next + last);
        return back * here + way * next - way * back / 2 * bend;
    }

    void Read(int first, Span<Vector2> frames)
    {
        frames.Clear();
        int start = Math.Max(0, first), end = Math.Min(Frames, first + frames.Length);
        var samples = MemoryMarshal.Cast<byte, short>(file.Read(this.start + start * FrameBytes, (end - start) * FrameBytes));
        for (int i = start; i < end; i++, samples = samples[channels..])
            frames[i - first] = new Vector2(samples[0], samples[channels - 1]) / FullScale;
    }
}
