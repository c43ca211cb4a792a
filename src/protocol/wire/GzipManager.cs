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
}
