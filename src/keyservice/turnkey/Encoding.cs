namespace Turnkey;

/// <summary>The text forms in which keys, signatures and bundles travel. A "byte string" holds one byte in each character.</summary>
public static partial class Encoding
{
    public static class Constants
    {
        public const string BASE58_ALPHABET = "123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz";
        public const string BASE64_KEYSTR = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
        public const int DEFAULT_JWK_MEMBER_BYTE_LENGTH = 32;
    }

    /// <summary>Adds or drops leading zeros until the number has <paramref name="targetLength"/> bytes.</summary>
    public static byte[] NormalizePadding(byte[] byteArray, int targetLength)
    {
        ArgumentNullException.ThrowIfNull(byteArray);
        int excess = byteArray.Length - targetLength;
        if (excess == 0) return byteArray;
        if (excess < 0) return [.. new byte[-excess], .. byteArray];

        int zeros = byteArray.AsSpan(0, excess).Count((byte)0);
        return zeros == excess
            ? byteArray[excess..]
            : throw new ArgumentException($"invalid number of starting zeroes. Expected number of zeroes: {excess}. Found: {zeros}.");
    }

    /// <summary>The compressed form of an uncompressed P-256 point.</summary>
    public static byte[] PointEncode(byte[] raw)
    {
        ArgumentNullException.ThrowIfNull(raw);
        if (raw is not { Length: 65 } or not [0x04, ..]) throw new ArgumentException("Invalid uncompressed P-256 key");
        return [(byte)(0x02 + (raw[^1] & 1)), .. raw.AsSpan(1, 32)];
    }

    public static string Uint8ArrayToString(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return System.Text.Encoding.UTF8.GetString(bytes);
    }

    public static byte[] ConcatUint8Arrays(params byte[]?[] arrays)
    {
        ArgumentNullException.ThrowIfNull(arrays);
        // Sized once: a growing buffer would leave copies of secrets behind.
        byte[] joined = new byte[arrays.Sum(array => array?.Length ?? 0)];
        int filled = 0;
        foreach (byte[] array in arrays.OfType<byte[]>())
        {
            array.CopyTo(joined, filled);
            filled += array.Length;
        }
        return joined;
    }
}
