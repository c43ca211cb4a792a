using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Quillmoor.Shell;

/// <summary>
/// Turns a plain web page into rich text: its headings, paragraphs, lists, tables, bold words and links.
/// A section that names another language than the reader's is left out.
/// </summary>
static class HtmlText
{
    const float UsualAspectRatio = 16f / 9;

    // Pages come from a server: no pattern may take longer than the page is long.
    const RegexOptions Linear = RegexOptions.NonBacktracking | RegexOptions.IgnoreCase | RegexOptions.Singleline;

    static readonly Regex Unseen = new(@"<!--.*?-->|<title.*?</title>|<style.*?</style>|<script.*?</script>|<!doctype[^>]*>", Linear);
    static readonly Regex Section = new("""<section lang="([a-z]+)">(.*?)</section>""", Linear);
    static readonly Regex Piece = new("<(?<tag>/?[a-z0-9]+)[^>]*>|[^<]+", Linear);
    static readonly Regex Picture = new(@"<img\s[^>]*>", Linear);
    static readonly Regex Attribute = new(@"\s(?<name>[a-z]+)=""(?<value>[^""]*)""", Linear);
    static readonly Regex Spaces = new(@"[ \t\r\n]+");
    static readonly Regex SpacesAtBreaks = new(@"[ \u3000]*\n *", Linear);
    static readonly Regex SpareLines = new(@"\n{3,}");

    /// <summary>Without its pictures.</summary>
    public static string Read(string html, bool japanese) => ToRichText(SeenPart(html, japanese));

    /// <summary>The page's pictures, and the stretches of text between them.</summary>
    public static IEnumerable<ArticleBlockContext> ReadBlocks(string html, bool japanese, Uri page)
    {
        string seen = SeenPart(html, japanese);
        var pictures = Picture.Matches(seen);
        foreach (var (index, stretch) in Picture.Split(seen).Index())
        {
            if (ToRichText(stretch) is { Length: > 0 } text) yield return new() { Text = text };
            if (index < pictures.Count && PictureOf(pictures[index].Value, page) is { } picture) yield return picture;
        }
    }

    static string SeenPart(string html, bool japanese) =>
        Section.Replace(Unseen.Replace(html, ""), section => (section.Groups[1].Value == "ja") == japanese ? section.Groups[2].Value : "");

    static ArticleBlockContext? PictureOf(string tag, Uri page)
    {
        if (ValueOf("src", tag) is not { Length: > 0 } source) return null;
        if (!Uri.TryCreate(page, source, out var address) || address.Scheme is not ("http" or "https")) return null;

        var size = (WireNumber.Integer(ValueOf("width", tag)), WireNumber.Integer(ValueOf("height", tag)));
        float ratio = size is ( > 0 and int width, > 0 and int height) ? (float)width / height : UsualAspectRatio;
        return new() { IsImage = true, ImageUrl = address.AbsoluteUri, ImageAspectRatio = ratio };
    }

    static string ValueOf(string name, string tag) => Attribute.Matches(tag)
        .Where(attribute => name.Equals(attribute.Groups["name"].Value, StringComparison.OrdinalIgnoreCase))
        .Select(attribute => WebUtility.HtmlDecode(attribute.Groups["value"].Value))
        .FirstOrDefault("");

    static string ToRichText(string html)
    {
        var text = new StringBuilder();
        foreach (Match piece in Piece.Matches(html))
        {
            string tag = piece.Groups["tag"].Value.ToLowerInvariant();
            text.Append(tag.Length > 0 ? Translate(tag, piece.Value) : Words(piece.Value));
        }
        return SpareLines.Replace(SpacesAtBreaks.Replace(text.ToString(), "\n"), "\n\n").Trim();
    }

    static string Words(string html) => RichText.Literal(WebUtility.HtmlDecode(Spaces.Replace(html, " ")));

    static string Translate(string tag, string whole) => tag switch
    {
        "h1" => "\n\n<size=140%><b>",
        "h2" or "h3" => "\n\n<size=112%><b><color=dew>",
        "/h1" => "</b></size>\n\n",
        "/h2" or "/h3" => "</color></b></size>\n",
        "/p" or "/ul" or "/ol" or "/table" => "\n\n",
        "/td" or "/th" => "\u3000",
        "li" => "・",
        "br" or "/li" or "/div" or "/tr" => "\n",
        "b" or "strong" => "<b>",
        "/b" or "/strong" => "</b>",
        "a" => $"<link=\"{ValueOf("href", whole).Replace("<", "%3C").Replace(">", "%3E")}\"><color=blue><u>",
        "/a" => "</u></color></link>",
        _ => "",
    };
}
