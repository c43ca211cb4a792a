using System.Xml;
using System.Xml.Linq;

namespace Quillmoor.DataBind;

/// <summary>All views of some folders, read but not yet understood.</summary>
sealed class ViewFiles
{
    public const string Extension = ".view.xml";

    readonly Dictionary<string, ViewDefinition> views = [];
    readonly List<ViewMistake> mistakes = [];

    public ViewFiles(IEnumerable<string> folders)
    {
        foreach (string folder in folders.Where(Directory.Exists))
            foreach (string path in WrittenFiles.In(folder, Extension, SearchOption.AllDirectories))
                ReadFile(path, Path.GetRelativePath(folder, path).Replace('\\', '/'));
    }

    /// <summary>The views that all others, and code, may use.</summary>
    public IReadOnlyDictionary<string, ViewDefinition> Views => views;

    public IReadOnlyList<ViewMistake> Mistakes => mistakes;

    void ReadFile(string path, string file)
    {
        try
        {
            string xml = Retry.Read(() => File.ReadAllText(path), mayPass: static trouble => trouble is IOException);
            ReadRoot(XElement.Parse(xml, LoadOptions.SetLineInfo), file);
        }
        catch (Exception broken) when (broken is XmlException or IOException or UnauthorizedAccessException)
        {
            mistakes.Add(new ViewMistake(new Origin(file, Math.Max(1, (broken as XmlException)?.LineNumber ?? 1)), broken.Message));
        }
    }

    void ReadRoot(XElement root, string file)
    {
        foreach (var text in root.DescendantNodes().OfType<XText>().Where(text => !string.IsNullOrWhiteSpace(text.Value)))
            Note(text, file, $"'{text.Value.Trim()}' stands between elements. Words go into attributes: text=\"{{#KEY}}\".");

        string fileName = Path.GetFileName(file)[..^Extension.Length];
        if (root.Name == "Views")
            foreach (var view in root.Elements()) Define(view, file, null);
        else if (root.Attribute("name") is { } name && name.Value != fileName)
            Note(name, file, $"A file's one view is named like the file: '{fileName}'. A family of views stands in <Views>.");
        else
            Define(root, file, null, fileName);
    }

    void Define(XElement xml, string file, ViewDefinition? outer, string? name = null)
    {
        name ??= (string?)xml.Attribute("name");
        var siblings = outer?.PrivateViews ?? views;
        if (xml.Name != ViewDefinition.Tag) Note(xml, file, $"<{xml.Name}> must stand inside a <View>.");
        else if (name is null) Note(xml, file, "This view needs a name.");
        else if (ElementKinds.IsReserved(name)) Note(xml, file, $"'{name}' is an element of its own: give the view another name.");
        else if (siblings.TryGetValue(name, out var first)) Note(xml, file, $"There is a view '{name}' already, at {first.Origin}.");
        else
        {
            var view = siblings[name] = new ViewDefinition(name, xml, file, outer);
            foreach (var inner in xml.Descendants(ViewDefinition.Tag).Where(inner => inner.Ancestors(ViewDefinition.Tag).First() == xml))
                Define(inner, file, view);
        }
    }

    void Note(XObject xml, string file, string message) => mistakes.Add(new ViewMistake(Origin.Of(xml, file), message));
}
