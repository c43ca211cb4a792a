using static System.Buffers.Binary.BinaryPrimitives;

namespace Quillmoor.Engine;

/// <summary>Takes a WAV file apart.</summary>
static class WavReader
{
    const int Pcm = 1;
    const int FileHeader = 12, ChunkHeader = 8, FormatSize = 16, FirstLoopEnd = 48, SecondLoopStart = 68;

    public static AudioClip Read(ISoundFile file, string name)
    {
        if (file.Length < FileHeader || !file.Read(0, 4).SequenceEqual("RIFF"u8) || !file.Read(8, 4).SequenceEqual("WAVE"u8))
            throw new InvalidDataException("This is not a WAV file.");

        var formatChunk = Chunk(file, "fmt "u8);
        if (formatChunk.Length < FormatSize) throw new InvalidDataException("The WAV file does not say its format.");
        var format = file.Read(formatChunk.Start, FormatSize);
        int channels = ReadUInt16LittleEndian(format[2..]), rate = ReadInt32LittleEndian(format[4..]);
        if (channels is not (1 or 2) || rate <= 0)
            throw new InvalidDataException($"The WAV file has {channels} channels at {rate} Hz; it must be mono or stereo.");

        int encoding = ReadUInt16LittleEndian(format), bits = ReadUInt16LittleEndian(format[14..]);
        if ((encoding, bits) != (Pcm, 16))
            throw new InvalidDataException($"The WAV file has encoding {encoding} with {bits} bits; it must be PCM16.");

        var sound = Chunk(file, "data"u8);
        if (sound.Length < channels * sizeof(short)) throw new InvalidDataException("The WAV file holds no sound.");

        var sampler = Chunk(file, "smpl"u8);
        int? FrameAt(int place) => sampler.Length >= place + sizeof(int)
            ? ReadInt32LittleEndian(file.Read(sampler.Start + place, sizeof(int)))
            : null;
        return new AudioClip(file, sound, channels, rate, FrameAt(FirstLoopEnd) + 1)
        {
            Name = name,
            Entry = (FrameAt(SecondLoopStart) ?? 0) / (float)rate,
        };
    }

    static (int Start, int Length) Chunk(ISoundFile file, ReadOnlySpan<byte> name)
    {
        for (int at = FileHeader; at + ChunkHeader <= file.Length;)
        {
            var header = file.Read(at, ChunkHeader);
            uint size = ReadUInt32LittleEndian(header[4..]);
            if (size > file.Length - at - ChunkHeader) throw new InvalidDataException("The WAV file is cut short.");
            if (header.StartsWith(name)) return (at + ChunkHeader, (int)size);
            at += ChunkHeader + (int)(size + size % 2);
        }
        return default;
    }
}
