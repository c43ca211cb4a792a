/*
 * Converts between byte strings, hex, base64 and base64url. The encoders that start from bytes end
 * in ToBase64Url, which leaves out the padding; the decoder puts it back through Base64UrlToBase64
 * and then reads six bits at a time.
 */
using System.Text;

namespace Turnkey;

public static partial class Encoding
{
    /// <summary>Encodes a byte string, as JavaScript's <c>btoa</c> does.</summary>
    public static string StringToBase64UrlString(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        // Latin1 would silently turn a wider character into '?', so it is refused first.
        int wide = input.AsSpan().IndexOfAnyExceptInRange((char)0, (char)255);
        if (wide >= 0)
            throw new ArgumentException($"InvalidCharacterError: found code point greater than 255:{(int)input[wide]} at position {wide}");
        return ToBase64Url(System.Text.Encoding.Latin1.GetBytes(input));
    }

    public static string Base64StringToBase64UrlEncodedString(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        return input.Replace('+', '-').Replace('/', '_').Replace("=", "");
    }

    public static string HexStringToBase64Url(string input, int? length = null)
    {
        ArgumentNullException.ThrowIfNull(input);
        // An odd count of digits gets a zero in front, as "abc" becomes "0abc", because the hex
        // reader takes whole pairs only.
        return ToBase64Url(Uint8ArrayFromHexString(input.Length % 2 == 0 ? input : "0" + input, length));
    }

    public static string Base64UrlToBase64(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        // Six characters get two '='. The outer remainder turns a 4 into 0 when the length already
        // divides evenly.
        return input.Replace('-', '+').Replace('_', '/') + new string('=', (4 - input.Length % 4) % 4);
    }

    /// <summary>Decodes to a byte string, as forgiving as <c>atob</c>. Tokens need <see cref="Crypto.Base64UrlDecode"/>.</summary>
    public static string DecodeBase64UrlToString(string input)
    {
        char[] kept = [.. Base64UrlToBase64(input).Where(character => character == '=' || Constants.BASE64_KEYSTR.Contains(character))];
        if (kept.Length % 4 == 1) throw new ArgumentException("InvalidCharacterError: The string to be decoded is not correctly encoded.");

        var decoded = new StringBuilder();
        int bits = 0;
        int bitCount = 0;
        foreach (char character in kept)
        {
            if (character == '=')
            {
                // Drops the leftover bits: "QQ" holds 12, of which 8 become 'A' and 4 are
                // discarded.
                bitCount = 0;
                continue;
            }

            // Bits already written stay in the number and move out at the top; the mask below
            // picks the eight that count.
            bits = bits << 6 | Constants.BASE64_KEYSTR.IndexOf(character);
            bitCount += 6;
            if (bitCount < 8) continue;
            bitCount -= 8;
            decoded.Append((char)(bits >> bitCount & 0xFF));
        }
        return decoded.ToString();
    }

    internal static string ToBase64Url(byte[] bytes) => Base64StringToBase64UrlEncodedString(Convert.ToBase64String(bytes));
}
