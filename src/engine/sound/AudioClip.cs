using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>A decoded sound: 16-bit samples, mono or stereo, at any rate.</summary>
/// <param name="sound">The samples' bytes. They are kept, not copied: a piece of music has megabytes of them.</param>
/// <param name="loopFrame">Where the next pass begins when the clip is looped; what follows rings out over that pass.</param>
public sealed class AudioClip(ReadOnlyMemory<byte> sound, int channels, int rate, int? loopFrame = null)
{
    const float FullScale = 32768;

    public int Rate => rate;
    public int Frames { get; } = sound.Length / sizeof(short) / channels;
    public int LoopFrame => loopFrame is > 0 and int frame && frame < Frames ? frame : Frames;

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / rate;

    /// <summary>Reads a WAV file, PCM16. The end of its sampler loop, if any, is the <see cref="LoopFrame"/>.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static AudioClip FromWav(ReadOnlyMemory<byte> file) => WavReader.Read(file);

    /// <summary>Left and right at a place between two frames; silence after the end.</summary>
    internal Vector2 At(double frame)
    {
        int before = (int)frame;
        return Vector2.Lerp(At(before), At(before + 1), (float)(frame - before));
    }

    Vector2 At(int frame)
    {
        if (frame >= Frames) return Vector2.Zero;
        var samples = MemoryMarshal.Cast<byte, short>(sound.Span);
        return new Vector2(samples[frame * channels], samples[frame * channels + channels - 1]) / FullScale;
    }
}
