using System.Xml.Linq;

namespace Quillmoor.DataBind;

sealed record ViewParameter(string Name, string? Default)
{
    /// <param name="text">A name, with or without "=default".</param>
    public static ViewParameter Parse(string text) =>
        text.Split('=', 2) is [var name, var fallback] ? new(name, fallback) : new(text, null);
}

/// <summary>One <c>&lt;View&gt;</c> as it is written, with the views that are private to it.</summary>
sealed class ViewDefinition
{
    public const string Tag = "View";

    /// <summary>The attributes that describe the view itself instead of its element.</summary>
    public static readonly IReadOnlyList<string> OwnAttributes = ["name", "takes", "as"];

    public ViewDefinition(string name, XElement xml, string file, ViewDefinition? outer)
    {
        Name = name;
        Xml = xml;
        File = file;
        Outer = outer;
        Parameters = [.. Words.Split((string?)xml.Attribute("takes") ?? "").Select(ViewParameter.Parse)];
        HasSlot = xml.Descendants("Slot").Any(slot => slot.Ancestors(Tag).First() == xml);
    }

    public string Name { get; }
    public XElement Xml { get; }
    public string File { get; }
    public ViewDefinition? Outer { get; }
    public IReadOnlyList<ViewParameter> Parameters { get; }
    public bool HasSlot { get; }
    public Dictionary<string, ViewDefinition> PrivateViews { get; } = [];

    public Origin Origin => Origin.Of(Xml, File);
    public string? ModelName => (string?)Xml.Attribute("model");

    /// <summary>The private views that may be used inside this one, the nearest first.</summary>
    public IEnumerable<ViewDefinition> ViewsInSight => PrivateViews.Values.Concat(Outer?.ViewsInSight ?? []);
}
