using System.Text;

namespace Quillmoor.Engine;

/// <summary>
/// Reads a text's tags: b, u, nobr, size, color, alpha, align, link, sprite and br. None needs closing; what is no such tag shows as it stands.
/// </summary>
public sealed class RichText
{
    const float LargestSize = 400;

    readonly List<Letter> letters;
    readonly float baseSize;
    readonly StringBuilder plain = new();
    readonly Stack<float> outerSizes = new();
    readonly Stack<(Color? Color, byte Alpha)> outerColors = new();
    Markup markup;

    RichText(List<Letter> letters, float baseSize)
    {
        this.letters = letters;
        this.baseSize = baseSize;
        markup = new Markup(baseSize);
    }

    /// <summary>For words from outside, such as a name: an invisible letter keeps a "&lt;" in them from starting a tag.</summary>
    public static string Literal(string words) => words.Replace("<", "<\u200B");

    /// <summary>The words as a player reads them.</summary>
    public static string WithoutTags(string text) => Read(text, 1, [], allowTags: true);

    /// <summary>Fills the list and gives the text without tags.</summary>
    internal static string Read(string text, float size, List<Letter> into, bool allowTags)
    {
        into.Clear();
        var reader = new RichText(into, size);
        for (var rest = text.AsSpan(); !rest.IsEmpty;)
            rest = rest[(allowTags && reader.TryReadTag(rest) is > 0 and int length ? length : reader.ReadLetter(rest))..];
        return reader.plain.ToString();
    }

    int ReadLetter(ReadOnlySpan<char> text)
    {
        Rune.DecodeFromUtf16(text, out var rune, out int length);
        if (!IsInvisible(rune.Value)) letters.Add(new Letter(rune.Value == '\t' ? ' ' : rune.Value, plain.Length, markup));
        plain.Append(text[..length]);
        return length;
    }

    /// <summary>Control characters, joiners and the selectors that follow emoji.</summary>
    static bool IsInvisible(int codePoint) =>
        codePoint is (< ' ' and not '\n' and not '\t') or '\u200B' or '\u200D' or '\uFEFF' or (>= '\uFE00' and <= '\uFE0F');

    /// <summary>The length of the tag that the text starts with, or 0.</summary>
    int TryReadTag(ReadOnlySpan<char> text)
    {
        if (text[0] != '<') return 0;
        int end = text[1..].IndexOfAny('<', '>') + 1;
        if (end == 0 || text[end] == '<') return 0;
        var tag = text[1..end];
        int equals = tag.IndexOf('=');
        bool isKnown = equals < 0 ? Switch(tag) : Set(tag[..equals], tag[(equals + 1)..].Trim('"'));
        return isKnown ? end + 1 : 0;
    }

    bool Switch(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "b" or "/b": markup = markup with { IsBold = tag is "b" }; break;
            case "u" or "/u": markup = markup with { IsUnderlined = tag is "u" }; break;
            case "nobr" or "/nobr": markup = markup with { IsWhole = tag is "nobr" }; break;
            case "/size": markup = markup with { Size = outerSizes.TryPop(out float size) ? size : baseSize }; break;
            case "/color": EndColor(); break;
            case "/align": markup = markup with { Align = null }; break;
            case "/link": markup = markup with { Link = null }; break;
            case "br": ReadLetter("\n"); break;
            default: return false;
        }
        return true;
    }

    bool Set(ReadOnlySpan<char> name, ReadOnlySpan<char> value)
    {
        switch (name)
        {
            case "size" when ReadSize(value) is > 0 and float size:
                outerSizes.Push(markup.Size);
                markup = markup with { Size = Math.Min(size, LargestSize) };
                break;
            case "color" when ReadColor(value) is { } color:
                outerColors.Push((markup.Color, markup.Alpha));
                markup = markup with { Color = color };
                break;
            case "alpha" when value is ['#', _, _] && Color.TryParse($"#000000{value[1..]}", out var clear):
                markup = markup with { Alpha = clear.A };
                break;
            case "align" when value is "left" or "center" or "right":
                markup = markup with { Align = value is "left" ? Align.Start : value is "right" ? Align.End : Align.Center };
                break;
            case "link": markup = markup with { Link = value.ToString() }; break;
            case "sprite name" or "sprite": AddPicture(value.ToString()); break;
            default: return false;
        }
        return true;
    }

    /// <summary>An alpha that was set inside a colour ends with it.</summary>
    void EndColor()
    {
        if (outerColors.TryPop(out var outer)) markup = markup with { Color = outer.Color, Alpha = outer.Alpha };
    }

    void AddPicture(string name) =>
        letters.Add(new Letter(Letter.PictureMark, plain.Length, markup) { Picture = Stage.Find<ISpriteSource>()?.Find(name) });

    float? ReadSize(ReadOnlySpan<char> value) => value switch
    {
        [.. var share, '%'] when Words.TryNumber(share, out float percent) => baseSize * percent / 100,
        ['+' or '-', ..] when Words.TryNumber(value, out float step) => baseSize + step,
        _ => Words.TryNumber(value, out float size) ? size : null,
    };

    static Color? ReadColor(ReadOnlySpan<char> value) =>
        Color.TryParse(value, out var color) || Theme.Current.TryFindColor(value.ToString(), out color) ? color : null;
}
