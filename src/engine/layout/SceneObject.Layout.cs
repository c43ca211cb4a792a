namespace Quillmoor.Engine;

// Place and size: what the object asks for, and the rectangle that it gets.
public sealed partial class SceneObject
{
    readonly Canvas canvas = Canvas.Current;

    // Both measures are emptied by InvalidateLayout.
    float? measuredWidth;
    (float Width, float Height)? measuredHeight;
    bool needsArranging = true;
    Layout? layout;

    /// <summary>Counts in a box; rows, columns, grids and scroll views place their children themselves.</summary>
    public Place At { get; set => ChangePlace(ref field, value); }

    public Length Width { get; set => ChangeSize(ref field, value); }
    public Length Height { get; set => ChangeSize(ref field, value); }

    /// <summary>Limits a width that follows the content.</summary>
    public float MaxWidth { get; set => ChangeSize(ref field, value); } = float.PositiveInfinity;

    /// <summary>Limits a height that comes from the content.</summary>
    public float MaxHeight { get; set => ChangeSize(ref field, value); } = float.PositiveInfinity;

    /// <summary>The own point that lands on <see cref="At"/> and that scaling and turning go around: 0 to 1 across and down.</summary>
    public Vector2? Pivot { get; set => ChangePlace(ref field, value); }

    /// <summary>Around the children of a row, column, grid or scroll view, or around a text, in place of its style's.</summary>
    public Insets? Padding { get; set => ChangeSize(ref field, value); }

    /// <summary>Takes no place in the parent's layout and stands where <see cref="At"/> says.</summary>
    public bool Floats { get; set => ChangePlace(ref field, value); }

    public Layout Layout
    {
        get => layout ??= new BoxLayout { Owner = this };
        set
        {
            layout = value;
            value.Owner = this;
            InvalidateLayout();
        }
    }

    /// <summary>The laid-out rectangle, counted from the parent's top left corner. Asking lays out what has changed.</summary>
    public Rect Rect
    {
        get
        {
            EnsurePlaced();
            return PlacedRect;
        }
    }

    public Vector2 Size => Rect.Size;

    internal Rect PlacedRect { get; private set; }

    internal IContent? Content
    {
        get
        {
            for (int i = 0; i < Components.Count; i++)
                if (Components[i] is IContent content) return content;
            return null;
        }
    }

    bool IsBox => layout is null or BoxLayout;

    /// <summary>The width that the object asks for; one that takes the rest asks for its content's.</summary>
    public float MeasureWidth() => Width.Kind == LengthKind.Units ? Width.Value : measuredWidth ??= Math.Min(MaxWidth, ContentWidth());

    public float MeasureHeight(float width)
    {
        if (Height.Kind == LengthKind.Units) return Height.Value;
        if (measuredHeight?.Width != width) measuredHeight = (width, Math.Min(MaxHeight, ContentHeight(width)));
        return measuredHeight.Value.Height;
    }

    /// <summary>For layouts: gives the object its rectangle and lets it place its own children.</summary>
    public void PlaceAt(Rect rect)
    {
        needsArranging |= rect.Size != PlacedRect.Size;
        PlacedRect = rect;
        if (!needsArranging) return;
        needsArranging = false;
        if (Children.Count == 0 && IsBox) return;

        Layout.Arrange(rect.Size);
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is { Floats: true, ActiveSelf: true } floating) BoxLayout.PlaceFreely(floating, rect.Size);
    }

    /// <summary>Says that the content's size may have changed.</summary>
    public void InvalidateLayout()
    {
        for (var changed = this; changed is not null; changed = changed.ActiveSelf ? changed.Parent : null)
        {
            changed.measuredWidth = null;
            changed.measuredHeight = null;
            changed.needsArranging = true;
        }
        canvas.LayoutChanged();
    }

    internal float? BaselineFor(float width) => Height.Kind is LengthKind.Unset or LengthKind.Auto ? Content?.BaselineFor(width) : null;

    internal void EnsurePlaced()
    {
        if (canvas.IsLayingOut || (IsActive && !canvas.NeedsLayout)) return;
        Parent?.EnsurePlaced();
        // Hidden objects take no place, but code that asks where one is wants to know where it would be.
        if (Parent is null || !ActiveSelf) canvas.LayOutAlone(this);
    }

    float ContentWidth()
    {
        if (Content is { } content) return content.NaturalWidth;
        return IsBox && Width.Kind == LengthKind.Unset ? 0 : Layout.MeasureWidth();
    }

    float ContentHeight(float width)
    {
        if (Content is { } content) return content.HeightFor(width);
        return IsBox && Height.Kind == LengthKind.Unset ? 0 : Layout.MeasureHeight(width);
    }

    void ChangeSize<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) InvalidateLayout();
    }

    void ChangePlace<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) InvalidateParent();
    }

    void InvalidateParent()
    {
        Parent?.InvalidateLayout();
        canvas.LayoutChanged();
    }

    partial void HierarchyChanged()
    {
        UnchainChildren();
        InvalidateLayout();
    }

    partial void ActiveChanged()
    {
        Parent?.UnchainChildren();
        InvalidateParent();
    }
}
