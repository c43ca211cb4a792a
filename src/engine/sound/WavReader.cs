using System.Runtime.InteropServices;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Quillmoor.Engine;

/// <summary>Takes a WAV file apart.</summary>
static class WavReader
{
    const int Pcm = 1, Adpcm = 0x11;
    const int FileHeader = 12, ChunkHeader = 8, FormatSize = 16, FirstLoopEnd = 48;

    public static AudioClip Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < FileHeader || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("This is not a WAV file.");

        var format = Chunk(file, "fmt "u8);
        if (format.Length < FormatSize) throw new InvalidDataException("The WAV file does not say its format.");
        int channels = ReadUInt16LittleEndian(format[2..]), rate = ReadInt32LittleEndian(format[4..]);
        if (channels is not (1 or 2) || rate <= 0)
            throw new InvalidDataException($"The WAV file has {channels} channels at {rate} Hz; it must be mono or stereo.");

        short[] samples = WithoutPadding(Decode(format, Chunk(file, "data"u8), channels), Chunk(file, "fact"u8), channels);
        if (samples.Length < channels) throw new InvalidDataException("The WAV file holds no sound.");

        var sampler = Chunk(file, "smpl"u8);
        int? loopFrame = sampler.Length >= FirstLoopEnd + sizeof(int) ? ReadInt32LittleEndian(sampler[FirstLoopEnd..]) + 1 : null;
        return new AudioClip(samples, channels, rate, loopFrame);
    }

    static short[] Decode(ReadOnlySpan<byte> format, ReadOnlySpan<byte> sound, int channels) =>
        (Encoding: (int)ReadUInt16LittleEndian(format), Bits: (int)ReadUInt16LittleEndian(format[14..])) switch
        {
            (Pcm, 16) => MemoryMarshal.Cast<byte, short>(sound).ToArray(),
            (Adpcm, 4) => ImaAdpcm.Decode(sound, channels, blockSize: ReadUInt16LittleEndian(format[12..])),
            var other => throw new InvalidDataException(
                $"The WAV file has encoding {other.Encoding} with {other.Bits} bits; it must be PCM16 or IMA-ADPCM."),
        };

    /// <summary>Compressed sound is filled up to a whole block; the "fact" chunk knows the true number of frames.</summary>
    static short[] WithoutPadding(short[] samples, ReadOnlySpan<byte> fact, int channels)
    {
        long count = fact.Length >= sizeof(uint) ? (long)ReadUInt32LittleEndian(fact) * channels : 0;
        return count > 0 && count < samples.Length ? samples[..(int)count] : samples;
    }

    static ReadOnlySpan<byte> Chunk(ReadOnlySpan<byte> file, ReadOnlySpan<byte> name)
    {
        for (int at = FileHeader; at + ChunkHeader <= file.Length;)
        {
            uint size = ReadUInt32LittleEndian(file[(at + 4)..]);
            if (size > file.Length - at - ChunkHeader) throw new InvalidDataException("The WAV file is cut short.");
            if (file[at..].StartsWith(name)) return file.Slice(at + ChunkHeader, (int)size);
            at += ChunkHeader + (int)(size + size % 2);
        }
        return [];
    }
}
