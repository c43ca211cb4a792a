namespace Quillmoor.Engine;

/// <summary>How an object places its children. Widths are settled first, because a text's height follows from its width.</summary>
public abstract class Layout
{
    readonly List<SceneObject> members = [];

    /// <summary>The object whose children are placed.</summary>
    protected internal SceneObject? Owner { get; internal set; }

    protected Insets Padding => Owner?.Padding ?? default;

    /// <summary>The children that take place: shown, and not floating.</summary>
    protected List<SceneObject> Members()
    {
        members.Clear();
        for (int i = 0; Owner is not null && i < Owner.Children.Count; i++)
            if (Owner.Children[i] is { ActiveSelf: true, Floats: false } child) members.Add(child);
        return members;
    }

    /// <summary>How wide the content wants to be, padding included.</summary>
    protected internal abstract float MeasureWidth();

    /// <summary>How high the content is at the given width, padding included.</summary>
    protected internal abstract float MeasureHeight(float width);

    /// <summary>Calls <see cref="SceneObject.PlaceAt"/> for each member.</summary>
    protected internal abstract void Arrange(Vector2 size);

    protected void Change<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) Owner?.InvalidateLayout();
    }

    /// <summary>A child's width in a place that it has for itself, such as a grid's cell.</summary>
    protected static float WidthIn(SceneObject child, float place, bool stretch) => child.Width.Kind switch
    {
        LengthKind.Units => child.Width.Value,
        LengthKind.Rest => Math.Max(0, place - child.Width.Spare),
        LengthKind.Unset when stretch && child.Content is not { IsPicture: true } => Math.Min(place, child.MaxWidth),
        LengthKind.Unset or LengthKind.Auto or LengthKind.Fit => Math.Min(place, child.MeasureWidth()),
    };

    protected static float HeightIn(SceneObject child, float place, float width) => child.Height.Kind switch
    {
        LengthKind.Rest => Math.Max(0, place - child.Height.Spare),
        LengthKind.Fit => Math.Min(place, child.MeasureHeight(width)),
        LengthKind.Unset or LengthKind.Units or LengthKind.Auto => child.MeasureHeight(width),
    };
}
