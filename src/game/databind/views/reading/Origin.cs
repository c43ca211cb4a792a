using System.Xml;
using System.Xml.Linq;

namespace Quillmoor.DataBind;

/// <summary>Where something is written; inside a shared view, also where that view is used.</summary>
public sealed record Origin(string File, int Line, Origin? UsedAt = null)
{
    internal int Nesting => UsedAt is null ? 0 : UsedAt.Nesting + 1;

    internal static Origin Of(XObject xml, string file, Origin? usedAt = null) => new(file, ((IXmlLineInfo)xml).LineNumber, usedAt);

    public string Say(string message) => UsedAt is null ? $"{File}({Line}): {message}" : $"{File}({Line}): {message} Used at {UsedAt}.";

    public override string ToString() => UsedAt is null ? $"{File}({Line})" : $"{File}({Line}), at {UsedAt}";
}

/// <summary>A mistake in a view file.</summary>
/// <param name="LacksSurroundings">No mistake if the view stands inside another, which gives it a view model or parameters.</param>
public sealed record ViewMistake(Origin Origin, string Message, bool LacksSurroundings = false)
{
    public override string ToString() => Origin.Say(Message.EndsWith('.') || Message.EndsWith('?') ? Message : Message + ".");
}

/// <summary>A view asks for something that only another view around it could give.</summary>
sealed class NoSurroundingsException(string message) : FormatException(message);
