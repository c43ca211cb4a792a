using System.Security.Cryptography;

namespace Turnkey;

public static partial class Crypto
{
    /// <summary>RFC 5869 with SHA-256.</summary>
    public static class Hkdf
    {
        public const int HashLen = 32;
        const int LongestOutput = 255 * HashLen;

        public static byte[] Extract(byte[]? salt, byte[]? ikm) =>
            HKDF.Extract(HashAlgorithmName.SHA256, ikm ?? [], salt is null or [] ? new byte[HashLen] : salt);

        public static byte[] Expand(byte[]? prk, byte[]? info, int length)
        {
            if (prk is not { Length: >= HashLen }) throw new ArgumentException("PRK must be at least HashLen bytes");
            if (length > LongestOutput) throw new ArgumentException($"Output length cannot exceed 255 * HashLen ({LongestOutput} bytes)");
            return length == 0 ? [] : HKDF.Expand(HashAlgorithmName.SHA256, prk, length, info);
        }
    }

    internal static byte[] ExtractAndExpand(byte[] salt, byte[] ikm, byte[] info, int length)
    {
        using var prk = new Secret(Hkdf.Extract(salt, ikm));
        return Hkdf.Expand(prk.Bytes, info, length);
    }
}
