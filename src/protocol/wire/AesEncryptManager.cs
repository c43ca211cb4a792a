using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Protocol;

/// <summary>AES-256 in counter mode, as Base64 of the first counter block followed by the ciphertext.</summary>
public static class AesEncryptManager
{
    const int BlockSize = 16;

    public static byte[] GetAesKey(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));

    /// <summary>The next counter block: all 128 bits count, and wrap to zero.</summary>
    public static byte[] IncrementCounter(ReadOnlySpan<byte> counter)
    {
        var next = new byte[BlockSize];
        WriteCounter(counter, steps: 1, next);
        return next;
    }

    public static string Encrypt(ReadOnlySpan<byte> plain, string keyString)
    {
        byte[] counter = RandomNumberGenerator.GetBytes(BlockSize);
        return Convert.ToBase64String([.. counter, .. ApplyKeyStream(plain, counter, keyString)]);
    }

    /// <summary>Null for anything that is no sealed text. A wrong key is not noticed here: it gives noise.</summary>
    public static byte[]? Decrypt(string? textBase64, string? keyString)
    {
        if (textBase64 is null || keyString is null) return null;
        var bytes = new byte[textBase64.Length / 4 * 3];
        if (!Convert.TryFromBase64String(textBase64, bytes, out int length) || length < BlockSize) return null;
        return ApplyKeyStream(bytes.AsSpan(BlockSize..length), bytes.AsSpan(0, BlockSize), keyString);
    }

    static byte[] ApplyKeyStream(ReadOnlySpan<byte> input, ReadOnlySpan<byte> firstCounter, string keyString)
    {
        // All counter blocks go through the cipher in one call: a call for each block is many times slower.
        int blocks = (input.Length + BlockSize - 1) / BlockSize;
        var counters = new byte[blocks * BlockSize];
        for (int block = 0; block < blocks; block++)
            WriteCounter(firstCounter, block, counters.AsSpan(block * BlockSize));

        using var aes = Aes.Create();
        aes.Key = GetAesKey(keyString);
        byte[] keyStream = aes.EncryptEcb(counters, PaddingMode.None);

        var output = new byte[input.Length];
        for (int i = 0; i < output.Length; i++)
            output[i] = (byte)(input[i] ^ keyStream[i]);
        return output;
    }

    static void WriteCounter(ReadOnlySpan<byte> first, int steps, Span<byte> destination) =>
        BinaryPrimitives.WriteUInt128BigEndian(destination, BinaryPrimitives.ReadUInt128BigEndian(first) + (uint)steps);
}
