using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server;

/// <summary>Leaves a browser only those sections of a page that are in its reader's language.</summary>
static partial class PageLanguage
{
    /// <summary>The game itself names no language: it gets the whole page, and picks by its own setting.</summary>
    public static string Choose(string page, HttpRequest reader)
    {
        if (NameOf(reader) is not { Length: > 0 } name) return page;
        string language = name.StartsWith("ja", StringComparison.OrdinalIgnoreCase) ? "ja" : "en";
        return Section().Replace(page, section => section.Groups["language"].Value == language ? section.Value : "");
    }

    // "Japanese" in a link of the game, or else what the browser prefers: "ja,en-GB;q=0.8".
    static string NameOf(HttpRequest reader) =>
        reader.Query["language"].ToString() is { Length: > 0 } chosen ? chosen : reader.Headers.AcceptLanguage.ToString();

    [GeneratedRegex("""<section lang="(?<language>[a-z]+)">.*?</section>\s*""", RegexOptions.Singleline)]
    private static partial Regex Section();
}
