/*
 * Builds a 16-bit PCM WAV in memory from the inside out: format, optional loop and samples become
 * chunks, then one RIFF chunk wraps them.
 */
using System.Runtime.InteropServices;

namespace Quillmoor.Tests;

/// <summary>Small WAV files for tests.</summary>
public static class TestWav
{
    public static byte[] Pcm(short[] samples, int channels = 1, int rate = 48000, int? loopFrame = null, int entryFrame = 0) =>
        File(
            Format(encoding: 1, channels, rate, 2 * channels, bits: 16),
            MemoryMarshal.AsBytes(samples.AsSpan()).ToArray(),
            loopFrame,
            entryFrame);

    /// <summary>
    /// Two 16-bit fields share one little-endian int, the first in the low half: encoding 1 with 2
    /// channels gives bytes 01 00 02 00.
    /// </summary>
    static byte[] Format(int encoding, int channels, int rate, int blockSize, int bits) =>
        [.. Number(encoding | channels << 16), .. Number(rate), .. Number(0), .. Number(blockSize | bits << 16)];

    static byte[] File(byte[] format, byte[] sound, int? loopFrame, int entryFrame)
    {
        // The stored loop end is the last frame played, so loopFrame 100 is written as 99.
        byte[] loop = loopFrame is { } frame
            ? Chunk("smpl"u8, [.. new byte[48], .. Number(frame - 1), .. new byte[16], .. Number(entryFrame), .. new byte[12]])
            : [];
        return Chunk("RIFF"u8, [.. "WAVE"u8, .. Chunk("fmt "u8, format), .. loop, .. Chunk("data"u8, sound)]);
    }

    static byte[] Chunk(ReadOnlySpan<byte> name, byte[] body) => [.. name, .. Number(body.Length), .. body];

    static byte[] Number(int value) => BitConverter.GetBytes(value);
}
