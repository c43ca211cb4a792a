namespace Quillmoor.DataBind;

/// <summary>A member of a view model as seen from an element: its name, and one step outwards for each <c>../</c> before it.</summary>
public sealed record ModelPath(int Up, string Name)
{
    const string Outwards = "../";

    public static ModelPath Parse(string text)
    {
        int up = 0;
        while (text.AsSpan(up * Outwards.Length).StartsWith(Outwards)) up++;
        return new ModelPath(up, text[(up * Outwards.Length)..]);
    }

    /// <summary>The holder that this path speaks to, when it is used on the given element.</summary>
    public ContextBehaviour? HolderFrom(SceneObject? element) => HolderFrom(element?.GetInParents<ContextBehaviour>());

    /// <summary>The holder that this path speaks to, given the nearest one.</summary>
    public ContextBehaviour? HolderFrom(ContextBehaviour? holder)
    {
        for (int i = 0; i < Up; i++) holder = holder?.Parent as ContextBehaviour;
        return holder;
    }

    public override string ToString() => string.Concat(Enumerable.Repeat(Outwards, Up)) + Name;
}
