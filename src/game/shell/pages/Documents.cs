namespace Quillmoor.Shell;

/// <summary>The documents that come with the program, named like their files in content/pages.</summary>
public enum Document { Terms, Privacy, Licence, Credits }

/// <summary>Reads and shows the documents.</summary>
public static class Documents
{
    /// <summary>As rich text, which starts with the document's heading.</summary>
    public static string Read(Document document, bool japanese)
    {
        string file = Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", "pages", $"{document}.html".ToLowerInvariant());
        return HtmlText.Read(File.ReadAllText(file), japanese);
    }

    public static void Show(Document document) => Hub.OpenScrollDialog(
        new() { text = Read(document, PlayerLanguage.Current == LanguageType.Ja) });
}
