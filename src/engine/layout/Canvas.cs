namespace Quillmoor.Engine;

/// <summary>The room that all roots share: 750 by 1334 units, and more along one axis in a window of another shape.</summary>
public sealed class Canvas : IFrameSystem
{
    public static readonly Vector2 ReferenceSize = new(750, 1334);

    readonly List<SceneObject> layers = [];

    public static Canvas Current => Stage.Service<Canvas>();

    public Phase Phase => Phase.Layout;

    public Vector2 Size { get; private set; } = ReferenceSize;
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The part of the canvas that no notch or system bar covers.</summary>
    public Rect SafeArea { get; private set; } = new(Vector2.Zero, ReferenceSize);

    /// <summary>The shown roots from back to front.</summary>
    public IReadOnlyList<SceneObject> Layers
    {
        get
        {
            LayOut();
            return layers;
        }
    }

    /// <summary>Counts everything that may show. While it stands still there is nothing to draw.</summary>
    internal long Changes { get; private set; }

    internal bool NeedsLayout { get; private set; } = true;
    internal bool IsLayingOut { get; private set; }

    /// <summary>Size or safe area have changed.</summary>
    public event Action? Resized;

    /// <summary>Fits the canvas to a window, so that its usual size has room in the safe area; all in pixels.</summary>
    public void Resize(int width, int height, Insets unsafeEdges = default)
    {
        var pixels = new Vector2(Math.Max(1, width), Math.Max(1, height));
        var uncovered = new Rect(Vector2.Zero, pixels).Inside(unsafeEdges);
        var room = Vector2.Max(uncovered.Size, Vector2.One);
        float scale = Math.Min(room.X / ReferenceSize.X, room.Y / ReferenceSize.Y);
        var safe = uncovered.Transformed(Matrix3x2.CreateScale(1 / scale));
        if ((pixels / scale, scale, safe) == (Size, PixelsPerUnit, SafeArea)) return;

        Size = pixels / scale;
        PixelsPerUnit = scale;
        SafeArea = safe;
        LayoutChanged();
        Resized?.Invoke();
    }

    /// <summary>Turns a point of the canvas into the game's own numbers, which count y upwards from the bottom; and back.</summary>
    public Vector2 FlipY(Vector2 point) => new(point.X, Size.Y - point.Y);

    public void Step() => LayOut();

    /// <summary>Lays out what has changed, now instead of before the next drawing.</summary>
    public void LayOut()
    {
        if (!NeedsLayout || IsLayingOut) return;
        NeedsLayout = false;
        SortLayers();
        foreach (var root in layers) LayOutAlone(root);
    }

    /// <summary>Places an object that no parent's layout places: a root, or a hidden one.</summary>
    internal void LayOutAlone(SceneObject alone)
    {
        IsLayingOut = true;
        try
        {
            if (IsWholeScreen(alone)) alone.PlaceAt(new Rect(alone.At.Offset, Size));
            else BoxLayout.PlaceFreely(alone, alone.Parent?.PlacedRect.Size ?? Size);
        }
        finally
        {
            IsLayingOut = false;
        }
    }

    internal void LayoutChanged()
    {
        NeedsLayout = true;
        LookChanged();
    }

    internal long LookChanged() => ++Changes;

    static bool IsWholeScreen(SceneObject root) =>
        root is { Parent: null, Width.Kind: LengthKind.Unset, Height.Kind: LengthKind.Unset, Content: null, Layout: BoxLayout };

    // An insertion sort: roots of one order keep the order of their making.
    void SortLayers()
    {
        layers.Clear();
        var roots = Scenes.Roots;
        for (int i = 0; i < roots.Count; i++)
        {
            if (!roots[i].ActiveSelf) continue;
            int place = layers.Count;
            while (place > 0 && layers[place - 1].SortOrder > roots[i].SortOrder) place--;
            layers.Insert(place, roots[i]);
        }
    }
}
