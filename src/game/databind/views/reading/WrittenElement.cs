using System.Collections.Immutable;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quillmoor.DataBind;

/// <summary>Everything that gives meaning to what is written at one place of one use of a view.</summary>
/// <param name="Slot">The children that were given where the view is used.</param>
sealed partial record UseSite(
    ViewDefinition View, ImmutableDictionary<string, string> Parameters, ModelScope? Model,
    NameScope Names, IReadOnlyList<WrittenElement> Slot, Origin? UsedAt)
{
    public Origin OriginOf(XObject xml) => Origin.Of(xml, View.File, UsedAt);

    /// <summary>Replaces each <c>[parameter]</c>.</summary>
    public string Fill(string text) => !text.Contains('[') ? text : Bracket().Replace(text, found =>
        Parameters.GetValueOrDefault(found.Groups[1].Value)
        ?? throw new FormatException($"There is no parameter {found}. {Spelling.Help(found.Groups[1].Value, Parameters.Keys)}"));

    [GeneratedRegex(@"\[(\w+)\]")]
    private static partial Regex Bracket();
}

/// <summary>An element as it is written, at its site.</summary>
sealed record WrittenElement(XElement Xml, UseSite Site)
{
    public string Tag => Xml.Name.LocalName;
    public Origin Origin => Site.OriginOf(Xml);

    /// <summary>All but private views, which only describe.</summary>
    public IEnumerable<WrittenElement> Children
    {
        get
        {
            var site = Site;
            return Xml.Elements().Where(child => child.Name != ViewDefinition.Tag).Select(child => new WrittenElement(child, site));
        }
    }
}

/// <summary>An attribute with its parameters filled in. It speaks to the view model of the site where it is written.</summary>
sealed record WrittenAttribute(string Name, string Text, UseSite Site, Origin Origin);
