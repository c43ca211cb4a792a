using System.Buffers.Binary;

namespace Quillmoor.Engine;

/// <summary>Unpacks IMA-ADPCM as WAV files hold it: blocks of four-bit steps, each block with a fresh start for each channel.</summary>
static class ImaAdpcm
{
    // A block is a row of words, the channels taking turns: first each channel's start, then eight samples a word.
    const int WordSize = 4, SamplesInWord = 8;

    static ReadOnlySpan<sbyte> StepChanges => [-1, -1, -1, -1, 2, 4, 6, 8];

    static ReadOnlySpan<short> Steps =>
    [
        7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97, 107, 118, 130, 143,
        157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796, 876, 963, 1060, 1166, 1282, 1411, 1552,
        1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428, 4871, 5358, 5894, 6484, 7132, 7845, 8630, 9493, 10442, 11487,
        12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767,
    ];

    public static short[] Decode(ReadOnlySpan<byte> sound, int channels, int blockSize)
    {
        if (blockSize < WordSize * channels) throw new InvalidDataException($"An ADPCM block cannot be {blockSize} bytes long.");

        int framesInBlock = FramesIn(blockSize, channels);
        int frames = sound.Length / blockSize * framesInBlock + FramesIn(sound.Length % blockSize, channels);
        var samples = new short[frames * channels];
        for (int block = 0; block * framesInBlock < frames; block++)
            for (int channel = 0; channel < channels; channel++)
            {
                int first = block * framesInBlock, count = Math.Min(framesInBlock, frames - first);
                var words = sound[(block * blockSize + channel * WordSize)..];
                DecodeChannel(words, samples.AsSpan(first * channels + channel), count, channels);
            }
        return samples;
    }

    static int FramesIn(int bytes, int channels) =>
        bytes / (WordSize * channels) is > 0 and int words ? 1 + (words - 1) * SamplesInWord : 0;

    static void DecodeChannel(ReadOnlySpan<byte> block, Span<short> samples, int count, int channels)
    {
        int sample = samples[0] = BinaryPrimitives.ReadInt16LittleEndian(block);
        int step = Math.Min(block[2], Steps.Length - 1);
        for (int i = 0; i < count - 1; i++)
        {
            int word = (1 + i / SamplesInWord) * WordSize * channels;
            int code = (block[word + i % SamplesInWord / 2] >> (i % 2 * 4)) & 0xF;
            sample = Math.Clamp(sample + Difference(code, Steps[step]), short.MinValue, short.MaxValue);
            step = Math.Clamp(step + StepChanges[code & 7], 0, Steps.Length - 1);
            samples[(i + 1) * channels] = (short)sample;
        }
    }

    static int Difference(int code, int step)
    {
        int size = step >> 3;
        if ((code & 4) != 0) size += step;
        if ((code & 2) != 0) size += step >> 1;
        if ((code & 1) != 0) size += step >> 2;
        return (code & 8) != 0 ? -size : size;
    }
}
