namespace Quillmoor.Screens;

/// <summary>Writes the names of the components in a sample, so that no caption can differ from what it stands under.</summary>
public sealed class GalleryCaption : Component
{
    const int LettersInALine = 26;

    public SceneObject? Of { get; set; }

    protected override void Start()
    {
        var types = Of?.SelfAndDescendants().SelectMany(element => element.Components).Select(component => component.GetType()) ?? [];
        Object.Get<Label>()?.Text = string.Join('\n', types.Where(IsWritten).Select(type => InLines(type.Name)).Distinct());
    }

    /// <summary>A long name is broken before a capital letter.</summary>
    static string InLines(string name)
    {
        if (name.Length <= LettersInALine) return name;
        int cut = name.AsSpan(0, LettersInALine + 1).LastIndexOfAnyInRange('A', 'Z');
        return cut > 0 ? $"{name[..cut]}\n{InLines(name[cut..])}" : name;
    }

    static bool IsWritten(Type type) => type is { IsPublic: true, Namespace: "Quillmoor.UI" or "Quillmoor.DataBind" }
        && type != typeof(ContextBehaviour) && type != typeof(PictureLoader);
}
