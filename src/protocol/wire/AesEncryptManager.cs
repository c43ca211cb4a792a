using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>AES-256 in counter mode, as Base64 of the first counter block followed by the ciphertext.</summary>
public static class AesEncryptManager
{
    const int BlockSize = 16;

    // A call of the cipher for each block would be many times slower.
    const int BytesAtOnce = 256 * BlockSize;

    public static byte[] GetAesKey(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));

    /// <summary>The next counter block: all 128 bits count, and wrap to zero.</summary>
    [UnusedByGame]
    public static byte[] IncrementCounter(ReadOnlySpan<byte> counter)
    {
        var next = new byte[BlockSize];
        WriteCounter(counter, steps: 1, next);
        return next;
    }

    public static string Encrypt(ReadOnlySpan<byte> plain, string keyString)
    {
        byte[] bytes = [.. RandomNumberGenerator.GetBytes(BlockSize), .. plain];
        ApplyKeyStream(bytes, keyString);
        return Convert.ToBase64String(bytes);
    }

    /// <summary>Null for anything that is no sealed text. A wrong key is not noticed here: it gives noise.</summary>
    public static byte[]? Decrypt(string? textBase64, string? keyString)
    {
        if (textBase64 is null || keyString is null) return null;
        var bytes = new byte[textBase64.Length / 4 * 3];
        if (!Convert.TryFromBase64String(textBase64, bytes, out int length) || length < BlockSize) return null;
        ApplyKeyStream(bytes.AsSpan(0, length), keyString);
        return bytes[BlockSize..length];
    }

    /// <summary>Changes, in place, all that follows the first counter block.</summary>
    static void ApplyKeyStream(Span<byte> bytes, string keyString)
    {
        using var aes = Aes.Create();
        aes.Key = GetAesKey(keyString);
        Span<byte> counters = stackalloc byte[BytesAtOnce];
        Span<byte> keyStream = stackalloc byte[BytesAtOnce];
        for (int start = BlockSize; start < bytes.Length; start += BytesAtOnce)
        {
            for (int i = 0; i < BytesAtOnce; i += BlockSize)
                WriteCounter(bytes[..BlockSize], (start + i) / BlockSize - 1, counters[i..]);
            aes.EncryptEcb(counters, keyStream, PaddingMode.None);

            var part = bytes[start..Math.Min(start + BytesAtOnce, bytes.Length)];
            for (int i = 0; i < part.Length; i++) part[i] ^= keyStream[i];
        }
    }

    static void WriteCounter(ReadOnlySpan<byte> first, int steps, Span<byte> destination) =>
        BinaryPrimitives.WriteUInt128BigEndian(destination, BinaryPrimitives.ReadUInt128BigEndian(first) + (uint)steps);
}
