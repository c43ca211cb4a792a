namespace Quillmoor.Screens;

/// <summary>Shows the monsters of a story's picture, which is drawn without them so that they can live.</summary>
public sealed class StoryCast : Binder<string?>
{
    SceneObject? cast;

    /// <summary>Each is named like its picture. Not every picture has one.</summary>
    public List<ViewTemplate> Casts { get; set; } = [];

    protected override void OnValueChanged(string? value)
    {
        cast?.Destroy();
        string picture = System.IO.Path.GetFileNameWithoutExtension(value) ?? "";
        cast = Casts.Find(view => view.Name.Equals(picture, StringComparison.OrdinalIgnoreCase))?.Build(Object);
    }
}
