using System.Text.RegularExpressions;
using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>What would reach players as gibberish: a file that isn't saved as UTF-8, and tags that the game doesn't know.</summary>
sealed partial class WritingCheck : IContentCheck
{
    const char Unreadable = '\uFFFD';

    public string Name => "writing";

    /// <summary>Not &lt;Message&gt;, which is filled in.</summary>
    [GeneratedRegex("<(?!Message>)/?[A-Za-z][^<>]*>")]
    private static partial Regex Tag { get; }

    public IEnumerable<string> Mistakes() => ContentSource.Sheets.SelectMany(sheet => MistakesIn(sheet.Name, sheet.Text));

    public static IEnumerable<string> MistakesIn(string file, string sheet)
    {
        if (sheet.IndexOf(Unreadable) is >= 0 and var at)
        {
            int line = sheet.AsSpan(0, at).Count('\n') + 1;
            return [new TableException(file, line, "the file isn't UTF-8. Save it as what spreadsheets call “CSV UTF-8”.").Message];
        }

        return from row in Csv.Parse(sheet, file)
               from cell in row.Cells
               from tag in Tag.Matches(RichText.WithoutTags(TextTableFile.WithLineBreaks(cell))).Select(match => match.Value).Distinct()
               select new TableException(file, row.Line, $"{tag} is no tag, and would show as it stands. A line break is <NewLine>.").Message;
    }
}
