/*
 * Tells the JSON writer which characters to escape and how: the quote, the backslash and the
 * controls below space. WillEncode holds that rule, the search uses it to find where escaping
 * starts, and TryEncodeUnicodeScalar supplies the replacement.
 */
using System.Text;
using System.Text.Encodings.Web;

namespace Turnkey;

/// <summary>Escapes only what JSON must. Even .NET's relaxed encoder escapes more, such as every emoji.</summary>
sealed class JsCompatibleEncoder : JavaScriptEncoder
{
    public override int MaxOutputCharactersPerInputCharacter => @"\u0000".Length;

    public override bool WillEncode(int unicodeScalar) => unicodeScalar is < ' ' or '"' or '\\';

    /// <summary>
    /// Testing single chars is enough, because neither half of a surrogate pair is ever escaped.
    /// </summary>
    public override unsafe int FindFirstCharacterToEncode(char* text, int textLength)
    {
        for (int i = 0; i < textLength; i++)
            if (WillEncode(text[i])) return i;
        return -1;
    }

    public override unsafe bool TryEncodeUnicodeScalar(int unicodeScalar, char* buffer, int bufferLength, out int numberOfCharactersWritten)
    {
        string escaped = unicodeScalar switch
        {
            '"' => "\\\"",
            '\\' => @"\\",
            '\b' => @"\b",
            '\f' => @"\f",
            '\n' => @"\n",
            '\r' => @"\r",
            '\t' => @"\t",
            < ' ' => $@"\u{unicodeScalar:x4}",
            _ => new Rune(unicodeScalar).ToString(),
        };
        // Copies nothing if the buffer is too short; the caller then sees false and a count of 0.
        bool fits = escaped.TryCopyTo(new Span<char>(buffer, bufferLength));
        numberOfCharactersWritten = fits ? escaped.Length : 0;
        return fits;
    }
}
