using System.Xml.Linq;

namespace Quillmoor.DataBind;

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
        Parameters = [.. Words.Split((string?)xml.Attribute("takes") ?? "").Select(word => word.Split('=', 2)).Select(Parameter)];
        HasSlot = xml.Descendants("Slot").Any(slot => slot.Ancestors(Tag).First() == xml);
    }

    public string Name { get; }
    public XElement Xml { get; }
    public string File { get; }
    public ViewDefinition? Outer { get; }
    public IReadOnlyList<(string Name, string? Default)> Parameters { get; }
    public bool HasSlot { get; }
    public Dictionary<string, ViewDefinition> PrivateViews { get; } = [];

    public Origin Origin => Origin.Of(Xml, File);
    public string? ModelName => (string?)Xml.Attribute("model");

    /// <summary>The private views that may be used inside this one, the nearest first.</summary>
    public IEnumerable<ViewDefinition> ViewsInSight => PrivateViews.Values.Concat(Outer?.ViewsInSight ?? []);

    static (string, string?) Parameter(string[] nameAndDefault) => (nameAndDefault[0], nameAndDefault.ElementAtOrDefault(1));
}
