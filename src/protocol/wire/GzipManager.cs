using System.Buffers.Binary;
using System.IO.Compression;

namespace Quillmoor.Protocol;

/// <summary>Gzip of whole byte arrays: answers, log lines and replays.</summary>
public static class GzipManager
{
    public static byte[] Compress(ReadOnlySpan<byte> buffer, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, level))
            gzip.Write(buffer);
        return packed.ToArray();
    }

    /// <summary>Null for no bytes.</summary>
    /// <exception cref="InvalidDataException">The bytes are not gzip.</exception>
    public static byte[]? Decompress(byte[]? array)
    {
        if (array is null or []) return null;
        using var gzip = new GZipStream(new MemoryStream(array), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        gzip.CopyTo(plain);
        return plain.ToArray();
    }

    /// <summary>For bytes from a stranger: gzip ends with the length of what it holds, and is held to exactly that.</summary>
    /// <exception cref="InvalidDataException">The bytes are not gzip, are cut short or hold too much.</exception>
    public static byte[] DecompressUntrusted(byte[] array, int mostBytes)
    {
        uint length = array.Length < sizeof(uint) ? uint.MaxValue : BinaryPrimitives.ReadUInt32LittleEndian(array.AsSpan(^sizeof(uint)));
        if (length > mostBytes) throw new InvalidDataException("The gzip data is cut short or holds too much.");

        using var gzip = new GZipStream(new MemoryStream(array), CompressionMode.Decompress);
        byte[] plain = new byte[length];
        bool isWhole = gzip.ReadAtLeast(plain, plain.Length, throwOnEndOfStream: false) == plain.Length && gzip.ReadByte() < 0;
        return isWhole ? plain : throw new InvalidDataException("The gzip data is not as long as it says.");
    }
}
