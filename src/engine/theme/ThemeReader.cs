/*
 * Turns the XML of a theme into colours, finished styles and the untouched elements for motions
 * and windows. Read goes over the children twice: Sort takes in the colours and only remembers the
 * styles, then Find builds each of these, going into others as they are named. Finished styles are
 * kept in Styles, so each is built once. Value readers throw a FormatException, and Try turns it
 * into an entry in Problems, so that reading goes on.
 */
using System.Xml;
using System.Xml.Linq;

namespace Quillmoor.Engine;

/// <summary>Reads a theme strictly. A mistake is noted with its line and costs only the attribute or element that it stands in.</summary>
sealed class ThemeReader(string file)
{
    /// <summary>
    /// Holds no two entries of the same kind and name, case ignored, because Declare turns the
    /// second one away.
    /// </summary>
    readonly List<(StyleKind Kind, string Name, XElement Element)> declared = [];

    // Styles may name later ones, so each is built when it is first asked for.
    readonly HashSet<XElement> underWay = [];

    public string File => file;
    public List<string> Problems { get; } = [];
    public List<XElement> Motions { get; } = [];
    public List<XElement> Windows { get; } = [];
    public Dictionary<string, Color> Colors { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Each kind has its dictionary from the start, so looking up a kind works even before anything
    /// is read.
    /// </summary>
    public Dictionary<StyleKind, Dictionary<string, Style>> Styles { get; } =
        Enum.GetValues<StyleKind>().ToDictionary(kind => kind, _ => new Dictionary<string, Style>(StringComparer.OrdinalIgnoreCase));

    /// <summary>
    /// A wrong root is noted, but its children are read all the same.
    /// </summary>
    public void Read(XElement theme)
    {
        if (theme.Name != "Theme") Note(theme, $"the file must hold a <Theme>, not a <{theme.Name}>");
        foreach (var element in theme.Elements()) Sort(element);
        // Nothing catches exceptions here, and none of Find's own is due: each name is declared,
        // and a loop is caught further in, by the Try around the attribute that closes it.
        foreach (var (kind, name, _) in declared) Find(kind, name);
    }

    /// <summary>A colour by its name or its value.</summary>
    public Color ReadColor(string word) => Colors.TryGetValue(word, out var color) ? color
        : word.StartsWith('#') ? Color.Parse(word)
        : throw new FormatException($"there is no colour '{word}'. There are: {string.Join(", ", Colors.Keys)}");

    /// <summary>
    /// Styles must be asked first. An element stays in underWay after it is built, so the other way
    /// round a finished style would pass for a loop.
    /// </summary>
    public Style Find(StyleKind kind, string name)
    {
        if (Styles[kind].TryGetValue(name, out var style)) return style;
        var element = Declaration(kind, name) ?? throw new FormatException($"there is no {kind} style '{name}'");
        // If A is like B and B is like A, building A starts B, which asks for A again and fails
        // here. The note falls on B's "like"; B is finished without it, and A then copies B.
        if (!underWay.Add(element)) throw new FormatException($"'{name}' leads back to itself");
        return Styles[kind][name] = Build(kind, name, element);
    }

    /// <summary>
    /// An element for a style is called exactly like its StyleKind, case included.
    /// </summary>
    void Sort(XElement element)
    {
        switch (element.Name.LocalName)
        {
            case "Motion": Motions.Add(element); break;
            case "Window": Windows.Add(element); break;
            case "Colors": ReadColors(element); break;
            case var other when Enum.TryParse(other, out StyleKind kind): Declare(kind, element); break;
            case var other:
                Note(element, $"a theme has no <{other}>. It has: Colors, {string.Join(", ", Enum.GetNames<StyleKind>())}, Window, Motion");
                break;
        }
    }

    void ReadColors(XElement colors)
    {
        // Colours are added one by one, so a value may name a colour that stands before it, but
        // not one that comes later.
        foreach (var color in colors.Attributes())
        {
            if (Colors.ContainsKey(color.Name.LocalName)) Note(color, $"there is already a colour '{color.Name}'");
            else Try(color, () => Colors[color.Name.LocalName] = ReadColor(color.Value));
        }
    }

    void Declare(StyleKind kind, XElement element)
    {
        if (element.Attribute("name")?.Value is not { Length: > 0 } name) Note(element, $"this <{kind}> needs a name");
        else if (Declaration(kind, name) is not null) Note(element, $"there is already a {kind} style '{name}'");
        else declared.Add((kind, name, element));
    }

    /// <summary>
    /// Without a match, List.Find gives a default tuple, whose Element is null.
    /// </summary>
    XElement? Declaration(StyleKind kind, string name) =>
        declared.Find(style => style.Kind == kind && style.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Element;

    Style Build(StyleKind kind, string name, XElement element)
    {
        var style = new Style(kind, name);
        // "like" is read before the rest, wherever it stands, or its copy would wipe out the
        // element's own attributes. If it fails, they are applied to a plain style.
        if (element.Attribute("like") is { } like) Try(like, () => style = Find(kind, like.Value) with { Name = name });
        var attributes = new StyleAttributes(this);
        foreach (var attribute in element.Attributes().Where(attribute => attribute.Name.LocalName is not ("name" or "like")))
            Try(attribute, () => style = attributes.Apply(style, attribute.Name.LocalName, attribute.Value));
        return kind == StyleKind.Tabs ? SettleTabs(style) : style;
    }

    /// <summary>The open tab is a button in the tab's own form, and the line runs around the page.</summary>
    static Style SettleTabs(Style tabs)
    {
        var corners = tabs.Surface.Corners;
        var on = tabs.On is { } button ? button with { Lettering = button.Lettering with { Size = tabs.Lettering.Size } } : null;
        // Without an open tab or a page there is nowhere to move the line, so it stays on the
        // surface.
        if (on is null || tabs.Page is not { } page) return tabs with { On = on };

        // Tabs that are "like" others inherit a surface whose line has already moved to the page,
        // so it is looked for there too.
        var line = tabs.Surface.Line.Shows ? tabs.Surface.Line : page.Surface.Line;
        // The open tab keeps only the button's fill. These are copies, so the button style itself
        // stays as it was for others.
        return tabs with
        {
            Surface = tabs.Surface with { Line = default },
            On = on with { Surface = new Surface { Fill = on.Surface.Fill, Corners = corners } },
            Page = page with { Surface = page.Surface with { Line = line, Corners = Corners.Leaf(corners.TopLeft) with { TopLeft = 0 } } },
        };
    }

    /// <summary>
    /// The action assigns its result last, so a value that fails leaves the style or the colours as
    /// they were.
    /// </summary>
    void Try(XAttribute attribute, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException mistake)
        {
            Note(attribute, $"{attribute.Name}: {mistake.Message}");
        }
    }

    /// <summary>
    /// The line is 0 for elements that were loaded without LoadOptions.SetLineInfo or made in code.
    /// </summary>
    void Note(IXmlLineInfo place, string mistake) => Problems.Add($"{file}({place.LineNumber}): {mistake}");
}
