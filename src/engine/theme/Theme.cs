using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Linq;

namespace Quillmoor.Engine;

/// <summary>All looks by name, as theme.xml says them. Names ignore case.</summary>
public sealed class Theme
{
    public const string FileName = "theme.xml";

    readonly HashSet<(StyleKind, string)> missed = [];
    ThemeReader read = new("");

    public Theme()
    {
        string shipped = Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "views", FileName);
        if (System.IO.File.Exists(shipped)) Load(shipped);
    }

    public static Theme Current => Stage.Service<Theme>();

    /// <summary>The name of the file that was read, for messages.</summary>
    public string File => read.File;

    /// <summary>The mistakes of the last reading, each with file and line. They have been logged.</summary>
    public IReadOnlyList<string> Problems { get; private set; } = [];

    /// <summary>As they stand in the file, with their lines: the views know what they mean.</summary>
    public IReadOnlyList<XElement> Motions => read.Motions;

    /// <inheritdoc cref="Motions"/>
    public IReadOnlyList<XElement> Windows => read.Windows;

    public IReadOnlyDictionary<string, Color> Colors => read.Colors;

    public IEnumerable<Style> StylesOf(StyleKind kind) => read.Styles[kind].Values;

    /// <summary>Replaces all looks. A file that can't be read at all leaves the old ones.</summary>
    public void Load(string path)
    {
        string name = Path.GetFileName(path);
        try
        {
            Read(System.IO.File.ReadAllText(path), name);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Report([$"{name}: {failure.Message}"]);
        }
    }

    /// <inheritdoc cref="Load"/>
    public void Read(string xml, string file = FileName)
    {
        try
        {
            var reader = new ThemeReader(file);
            reader.Read(XElement.Parse(xml, LoadOptions.SetLineInfo));
            read = reader;
            Report(reader.Problems);
        }
        catch (XmlException broken)
        {
            Report([$"{file}({broken.LineNumber}): {broken.Message}"]);
        }
    }

    /// <summary>Takes these looks if no file could be read, and keeps the file's <see cref="Problems"/>.</summary>
    public void FallBackOn(Func<XElement> spare)
    {
        if (File != "") return;
        if (Problems.Count == 0) Report([$"{FileName}: the file is missing."]);
        read = new ThemeReader(FileName);
        read.Read(spare());
    }

    /// <summary>A style that is missing is logged once, and a plain one stands in.</summary>
    public Style Style(StyleKind kind, string name)
    {
        if (TryFindStyle(kind, name, out var style)) return style;
        if (missed.Add((kind, name))) Log.Error($"The theme has no {kind} style '{name}'.");
        return new Style(kind, name);
    }

    /// <summary>The style of elements that name none: the one that is called like its kind.</summary>
    public Style DefaultStyle(StyleKind kind) => TryFindStyle(kind, kind.ToString(), out var style) ? style : Engine.Style.None;

    public bool TryFindStyle(StyleKind kind, string name, [NotNullWhen(true)] out Style? style) =>
        read.Styles[kind].TryGetValue(name, out style);

    public bool TryFindColor(string name, out Color color) => read.Colors.TryGetValue(name, out color);

    void Report(IReadOnlyList<string> problems)
    {
        Problems = problems;
        foreach (string problem in problems) Log.Error(problem);
    }
}
