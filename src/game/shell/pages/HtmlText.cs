using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Quillmoor.Shell;

/// <summary>
/// Turns a plain web page into rich text: its headings, paragraphs, lists, bold words and links.
/// A section that names another language than the reader's is left out.
/// </summary>
static class HtmlText
{
    // Pages come from a server: no pattern may take longer than the page is long.
    const RegexOptions Linear = RegexOptions.NonBacktracking | RegexOptions.IgnoreCase | RegexOptions.Singleline;

    static readonly Regex Unseen = new(@"<!--.*?-->|<title.*?</title>|<style.*?</style>|<script.*?</script>|<!doctype[^>]*>", Linear);
    static readonly Regex Section = new("""<section lang="([a-z]+)">(.*?)</section>""", Linear);
    static readonly Regex Piece = new("<(?<tag>/?[a-z0-9]+)[^>]*>|[^<]+", Linear);
    static readonly Regex Address = new("href=\"([^\"]*)\"", Linear);
    static readonly Regex Spaces = new(@"[ \t\r\n]+");
    static readonly Regex SpacesAtBreaks = new(@" *\n *", Linear);
    static readonly Regex SpareLines = new(@"\n{3,}");

    public static string Read(string html, bool japanese)
    {
        string words = Unseen.Replace(html, "");
        words = Section.Replace(words, section => (section.Groups[1].Value == "ja") == japanese ? section.Groups[2].Value : "");

        var text = new StringBuilder();
        foreach (Match piece in Piece.Matches(words))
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
        "/p" or "/ul" or "/ol" => "\n\n",
        "li" => "・",
        "br" or "/li" or "/div" or "/tr" => "\n",
        "b" or "strong" => "<b>",
        "/b" or "/strong" => "</b>",
        "a" => $"<link=\"{WebUtility.HtmlDecode(Address.Match(whole).Groups[1].Value).Replace(">", "%3E")}\"><color=blue><u>",
        "/a" => "</u></color></link>",
        _ => "",
    };
}
