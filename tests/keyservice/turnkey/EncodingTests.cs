/*
 * Tests the conversions between bytes and text: Base58 with and without a checksum, hexadecimal
 * with padding, base64url and the JavaScript-like parsers. Where a conversion has an inverse,
 * valid input is mostly checked both ways, and one table at the end covers refusals. The static
 * import lets the tests call the methods of `Turnkey.Encoding` by their bare names.
 */
using Turnkey;
using static Turnkey.Encoding;

namespace Quillmoor.KeyService.Tests;

public class EncodingTests : SdkTest
{
    // The last two are the Bitcoin wiki's examples of an address and of a private key.
    [Theory]
    [InlineData("", "3QJmnh")]
    [InlineData("00f54a5851e9372b87810a8e60cdd2e7cfd80b6e31", "1PFzxsujMtGwqmOqduvPELhwOaS0EoATVk")]
    [InlineData(
        "800c28fca386c7a227600b2fe50b7cae11ec86d3bf1fbe471be89827e19d72aa1d", "5HueCGU8rMjxEXxiPuD5BDku4MkFqeZyd4dZ1jvhTVqvbTLvyTJ")]
    public void Base58Check_matches_the_published_examples(string payload, string text)
    {
        Assert.Equal(text, Base58CheckEncode(Bytes(payload)));
        Assert.Equal(payload, Hex(Base58CheckDecode(text)));
        // No example ends in `2`, so this does change the text, and it does so in the lowest
        // digit, where the checksum lies.
        Fails<ArgumentException>("Invalid Base58Check checksum", () => Base58CheckDecode(text[..^1] + "2"));
    }

    /// <summary>
    /// Each leading zero byte becomes one `1`, so `000001` is two of them and then the digit one,
    /// written `2`. For `ff`, 255 = 4 × 58 + 23, and these digits are written `5` and `Q`.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("0000", "11")]
    [InlineData("000001", "112")]
    [InlineData("ff", "5Q")]
    public void Base58_keeps_leading_zeros(string hex, string text) =>
        Assert.Equal((text, hex), (Base58Encode(Bytes(hex)), Hex(Base58Decode(text))));

    [Fact]
    public void Numbers_are_padded_in_front()
    {
        Assert.Equal("00000a0b", Hex(Uint8ArrayFromHexString("0a0B", 4)));
        // Padding also shortens: the surplus leading zero is dropped to reach two bytes.
        Assert.Equal("0001", Hex(NormalizePadding([0, 0, 1], 2)));
        Assert.Equal("0001", Hex(NormalizePadding([1], 2)));
        // The odd `ffb` is read as `0ffb` and padded to the three bytes 00 0f fb, which give
        // `AA_7`.
        Assert.Equal("AA_7", HexStringToBase64Url("ffb", 3));
    }

    [Fact]
    public void Byte_strings_follow_JavaScript()
    {
        // Each character up to 255 counts as one byte, not as UTF-8: `ûÿ` is fb ff.
        Assert.Equal("-_8", StringToBase64UrlString("ûÿ"));
        Assert.Equal("ûÿ", DecodeBase64UrlToString("-_8"));
        // Padding in the middle does not end the text; both `YQ` parts decode to `a`.
        Assert.Equal("aa", DecodeBase64UrlToString("YQ==YQ"));
        // Read in pairs, each up to its first bad digit: `41` is A, `zz` has no digit and gives 0,
        // `1z` gives 1, and the lone `7` gives 7.
        Assert.Equal("A\0\u0001\u0007", HexToAscii("41zz1z7"));
        // A byte order mark and spaces are skipped before the sign. `0x1f` stops at the `x` and
        // gives 0, as does null.
        Assert.Equal([-31, 0, 0], new[] { "\uFEFF -1f", "0x1f", null }.Select(JsParseIntBase16));
    }

    /// <summary>
    /// Malformed hexadecimal is reported by its length alone, so the text stays out of the message.
    /// `010000` is one byte too long for two, and its first byte is not the zero that could be
    /// dropped. `YR` leaves set bits after its only byte, where `YQ` has zeros.
    /// </summary>
    [Theory]
    [InlineData("hex", "abc", "<redacted, length 3>")]
    [InlineData("hex", "0\n", "<redacted, length 2>")]
    [InlineData("hex", "", "<redacted, length 0>")]
    [InlineData("hex", "0102", "hex value cannot fit in a buffer of 1 byte(s)")]
    [InlineData("padding", "010000", "Expected number of zeroes: 1. Found: 0.")]
    [InlineData("base58", "10", "Invalid character '0' in base58 string")]
    [InlineData("base58", "111", "too short")]
    [InlineData("btoa", "a€", "greater than 255:8364 at position 1")]
    [InlineData("strict", "YR", "non-canonical encoding")]
    [InlineData("strict", "Y", "length 1 is not decodable")]
    [InlineData("strict", "a+b", "character at index 1 is outside the alphabet")]
    public void Bad_text_is_refused(string form, string text, string message)
    {
        // The cast gives the arms, byte arrays and a string, a common type.
        var error = Record.Exception(() => form switch
        {
            "hex" => Uint8ArrayFromHexString(text, 1),
            "padding" => NormalizePadding(Bytes(text), 2),
            "base58" => Base58CheckDecode(text),
            "btoa" => (object)StringToBase64UrlString(text),
            _ => Crypto.Base64UrlDecode(text),
        });
        // Only the strict decoder throws `FormatException`; the other forms must throw exactly
        // `ArgumentException`.
        Assert.IsType(form == "strict" ? typeof(FormatException) : typeof(ArgumentException), error);
        Assert.EndsWith(message, error.Message);
    }
}
