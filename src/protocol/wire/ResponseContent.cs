using System.IO.Compression;

namespace Quillmoor.Protocol;

/// <summary>Turns an answer's JSON into the content of its envelope and back: zipped, then encrypted.</summary>
public static class ResponseContent
{
    /// <param name="keyText">See <see cref="ApiHeaders.ContentKey"/>.</param>
    public static string Seal(ReadOnlySpan<byte> json, string keyText) => SealZipped(Zip(json), keyText);

    public static byte[] Zip(ReadOnlySpan<byte> json) => GzipManager.Compress(json, CompressionLevel.Fastest);

    /// <inheritdoc cref="Seal"/>
    public static string SealZipped(byte[] zipped, string keyText) => AesEncryptManager.Encrypt(zipped, keyText);

    /// <summary>The JSON in UTF-8; no bytes when the envelope has no content that could be decrypted.</summary>
    /// <exception cref="InvalidDataException">The content is damaged, or was sealed under another key.</exception>
    public static byte[] Open(string? content, string keyText) => GzipManager.Decompress(AesEncryptManager.Decrypt(content, keyText)) ?? [];
}
