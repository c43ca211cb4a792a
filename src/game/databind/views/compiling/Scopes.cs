namespace Quillmoor.DataBind;

/// <summary>A view model that part of a view speaks to, and with that a holder in the built view.</summary>
/// <param name="Around">The one that <c>../</c> means.</param>
/// <param name="Depth">How many holders stand at or above it when the view is built.</param>
sealed record ModelScope(ModelSchema Schema, ModelScope? Around, int Depth, Origin Origin)
{
    public Type Type => Schema.Type;
}

/// <summary>The names given to elements inside one use of one view.</summary>
sealed class NameScope
{
    readonly List<(string Name, ElementPlan Element)> named = [];

    public void Add(string name, ElementPlan element) => named.Add((name, element));

    /// <summary>Complete only when the whole view has been read: an element may be used above the line that names it.</summary>
    public ElementPlan Find(string name) => named.FindAll(entry => entry.Name == name) switch
    {
        [var only] => only.Element,
        [] => throw Spelling.Unknown("No element of this view is named", name, named.Select(entry => entry.Name)),
        _ => throw new FormatException($"Several elements of this view are named '{name}'."),
    };
}
