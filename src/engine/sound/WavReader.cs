using static System.Buffers.Binary.BinaryPrimitives;

namespace Quillmoor.Engine;

/// <summary>Takes a WAV file apart.</summary>
static class WavReader
{
    const int Pcm = 1;
    const int FileHeader = 12, ChunkHeader = 8, FormatSize = 16, FirstLoopEnd = 48;

    public static AudioClip Read(ReadOnlyMemory<byte> file)
    {
        if (file.Length < FileHeader || !file.Span.StartsWith("RIFF"u8) || !file.Span[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("This is not a WAV file.");

        var format = Chunk(file, "fmt "u8).Span;
        if (format.Length < FormatSize) throw new InvalidDataException("The WAV file does not say its format.");
        int channels = ReadUInt16LittleEndian(format[2..]), rate = ReadInt32LittleEndian(format[4..]);
        if (channels is not (1 or 2) || rate <= 0)
            throw new InvalidDataException($"The WAV file has {channels} channels at {rate} Hz; it must be mono or stereo.");

        int encoding = ReadUInt16LittleEndian(format), bits = ReadUInt16LittleEndian(format[14..]);
        if ((encoding, bits) != (Pcm, 16))
            throw new InvalidDataException($"The WAV file has encoding {encoding} with {bits} bits; it must be PCM16.");

        var sound = Chunk(file, "data"u8);
        if (sound.Length < channels * sizeof(short)) throw new InvalidDataException("The WAV file holds no sound.");

        var sampler = Chunk(file, "smpl"u8).Span;
        int? loopFrame = sampler.Length >= FirstLoopEnd + sizeof(int) ? ReadInt32LittleEndian(sampler[FirstLoopEnd..]) + 1 : null;
        return new AudioClip(sound, channels, rate, loopFrame);
    }

    static ReadOnlyMemory<byte> Chunk(ReadOnlyMemory<byte> file, ReadOnlySpan<byte> name)
    {
        for (int at = FileHeader; at + ChunkHeader <= file.Length;)
        {
            uint size = ReadUInt32LittleEndian(file.Span[(at + 4)..]);
            if (size > file.Length - at - ChunkHeader) throw new InvalidDataException("The WAV file is cut short.");
            if (file.Span[at..].StartsWith(name)) return file.Slice(at + ChunkHeader, (int)size);
            at += ChunkHeader + (int)(size + size % 2);
        }
        return default;
    }
}
