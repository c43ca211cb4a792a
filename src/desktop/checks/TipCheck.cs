/*
 * Builds every tutorial page in every language and reports those whose letters had to shrink.
 * Mistakes picks the rows by the start of their key and sets the language, then IsTooLong loads
 * the view with just that page, lays it out and asks its labels. It needs a current Canvas.
 */
using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Server;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>The pages that explain something. They are turned one after the other, so none may be too long for letters of full size.</summary>
sealed class TipCheck : IContentCheck
{
    const string KeyStart = "Tutorial_";

    public string Name => "tips";

    public IEnumerable<string> Mistakes()
    {
        string source = File.ReadAllText(Path.Combine(ContentSource.Folder, TextTableFile.SourceName));
        var rows = TextTableFile.ReadSource(source).Where(row => row.Cells[0].StartsWith(KeyStart, StringComparison.Ordinal)).ToArray();
        foreach (var language in Enum.GetValues<LanguageType>())
        {
            // Set before any page is made, since TutorialElement.Of is given only the rest of the
            // key and no language.
            Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)language);
            foreach (var row in rows)
                if (IsTooLong(TutorialElement.Of(row.Cells[0][KeyStart.Length..])))
                    yield return $"{TextTableFile.SourceName}({row.Line}): {row.Cells[0]} is too long in {language}: its page would show it in small letters.";
        }
    }

    public static bool IsTooLong(TutorialElement page)
    {
        var window = Views.Load("Tutorial", new TutorialContext([page])).Object;
        // Labels are asked only after the layout, which fits them to their room.
        Canvas.Current.LayOut();
        bool isShrunk = window.AllInChildren<Label>().Any(label => label.IsShrunk);
        window.Destroy();
        return isShrunk;
    }
}
