/*
 * Reads hex in two ways. Uint8ArrayFromHexString is strict and refuses empty, odd or foreign text
 * as a whole, while HexToAscii and JsParseIntBase16 take the digits they find and stop at the
 * first other character. Both ways check a digit before they hand it to HexNibble.
 */
using System.Text.RegularExpressions;

namespace Turnkey;

public static partial class Encoding
{
    const string InvalidHex = "cannot create uint8array from invalid hex string";

    /// <summary>
    /// The end is \z because $ would also match before a final line feed, letting "abc" plus a line
    /// feed through as four characters. The plus sign refuses empty text.
    /// </summary>
    [GeneratedRegex(@"^[0-9A-Fa-f]+\z")]
    private static partial Regex HexRegex { get; }

    /// <summary>Zeros in front fill up a <paramref name="length"/>. No error repeats the text: it may be a key.</summary>
    public static byte[] Uint8ArrayFromHexString(string? hexString, int? length = null)
    {
        if (hexString is null || hexString.Length % 2 != 0 || !HexRegex.IsMatch(hexString))
            throw new ArgumentException($"{InvalidHex}: <redacted, length {hexString?.Length ?? 0}>");

        int count = hexString.Length / 2;
        // A length of 0 counts as none given. A value is never cut to fit: too small a size
        // throws.
        int size = length is null or 0 ? count : length.Value;
        if (size < count) throw new ArgumentException($"hex value cannot fit in a buffer of {size} byte(s)");

        byte[] bytes = new byte[size];
        // Fills from the right: "0abc" with length 4 gives 00 00 0a bc.
        for (int i = 0; i < count; i++)
            bytes[size - count + i] = (byte)(HexNibble(hexString[2 * i]) << 4 | HexNibble(hexString[2 * i + 1]));
        return bytes;
    }

    public static string Uint8ArrayToHexString(byte[] input)
    {
        ArgumentNullException.ThrowIfNull(input);
        return Convert.ToHexStringLower(input);
    }

    public static int HexNibble(char digit) => digit switch
    {
        >= '0' and <= '9' => digit - '0',
        >= 'a' and <= 'f' => digit - 'a' + 10,
        >= 'A' and <= 'F' => digit - 'A' + 10,
        _ => throw new ArgumentException($"{InvalidHex}: <redacted, non-hex character>"),
    };

    /// <summary>One character for each pair of digits, as forgiving as JavaScript.</summary>
    public static string HexToAscii(string hexString)
    {
        ArgumentNullException.ThrowIfNull(hexString);
        // A last digit without a partner stands alone, so "414" gives 'A' and then the character
        // 4.
        return string.Concat(hexString.Chunk(2).Select(pair => (char)JsParseIntBase16(new string(pair))));
    }

    /// <summary>JavaScript's <c>parseInt(text, 16)</c>, but with 0 for NaN and without the "0x" prefix.</summary>
    public static int JsParseIntBase16(string? text)
    {
        var rest = text.AsSpan();
        while (rest is [var first, ..] && IsJsWhitespace(first)) rest = rest[1..];

        int sign = rest is ['-', ..] ? -1 : 1;
        // Takes one sign at most, so "--1" stops at the second and gives 0.
        if (rest is ['-' or '+', ..]) rest = rest[1..];

        int value = 0;
        for (; rest is [var digit, ..] && char.IsAsciiHexDigit(digit); rest = rest[1..]) value = value * 16 + HexNibble(digit);
        return sign * value;
    }

    /// <summary>
    /// Not the same set as char.IsWhiteSpace, which includes U+0085 and leaves out U+FEFF.
    /// </summary>
    public static bool IsJsWhitespace(char character) =>
        (int)character is (>= 0x09 and <= 0x0D) or 0x20 or 0xA0 or 0x1680 or (>= 0x2000 and <= 0x200A)
            or 0x2028 or 0x2029 or 0x202F or 0x205F or 0x3000 or 0xFEFF;
}
