using System.Text.RegularExpressions;
using Quillmoor.DataBind;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>
/// What texts and tables mention in passing: pictures, as in &lt;sprite name=glyphs/heart&gt;, and pages, as in {store}pages/about.html.
/// </summary>
sealed partial class MentionCheck : IContentCheck
{
    public string Name => "mentions";

    /// <summary>Of a name that is put together, this takes the folder: status/ of status/{0}.</summary>
    [GeneratedRegex(@"<sprite(?: name)?=""?(?<name>[^"">{]+)")]
    private static partial Regex Picture { get; }

    /// <summary>Not the pictures in news, which stand in ![]().</summary>
    [GeneratedRegex(@"(?<!\]\()\{store\}(?<name>[^\s?#]+)")]
    private static partial Regex Page { get; }

    public IEnumerable<string> Mistakes() => ContentSource.Sheets.SelectMany(sheet => MistakesIn(sheet.Name, sheet.Text));

    public static IEnumerable<string> MistakesIn(string file, string table) =>
        from row in Csv.Parse(table, file)
        from cell in row.Cells
        from problem in NamesIn(cell, Picture).Select(ViewCheck.MissingPicture).Concat(NamesIn(cell, Page).Select(MissingPage))
        where problem is not null
        select new TableException(file, row.Line, problem).Message;

    static IEnumerable<string> NamesIn(string cell, Regex mention) => mention.Matches(cell).Select(match => match.Groups["name"].Value);

    static string? MissingPage(string page) =>
        File.Exists(Path.Combine(ContentSource.Folder, page)) ? null : $"there is no {page}.";
}
