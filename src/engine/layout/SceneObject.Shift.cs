namespace Quillmoor.Engine;

// What motions change: the finished picture, not the layout. And the ways between an object's own points and the canvas's.
public sealed partial class SceneObject
{
    /// <summary>Shifts the picture to the right.</summary>
    public float X { get; set => ChangeLook(ref field, value); }

    /// <summary>Shifts the picture down.</summary>
    public float Y { get; set => ChangeLook(ref field, value); }

    /// <summary><see cref="X"/> and <see cref="Y"/> as one.</summary>
    public Vector2 Shift
    {
        get => new(X, Y);
        set => (X, Y) = (value.X, value.Y);
    }

    public Vector2 Scale { get; set => ChangeLook(ref field, value); } = Vector2.One;

    /// <summary>
    /// Makes the object larger or smaller for good: its pictures are made for that size, and stay sharp and quick to draw.
    /// For what changes there is <see cref="Scale"/>.
    /// </summary>
    public float Zoom { get; set => ChangeLook(ref field, value); } = 1;

    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; set => ChangeLook(ref field, value); }

    /// <summary>Bends the pictures on the object and inside it, each as a whole. Set it again whenever knots were pushed.</summary>
    public Bend? Bend
    {
        get;
        set
        {
            field = value;
            long version = Repaint();
            if (value is not null) value.Version = version;
        }
    }

    /// <summary>Of the object and all inside it.</summary>
    public float Alpha { get; set => ChangeLook(ref field, value); } = 1;

    /// <summary>Less than 1 pales the object while something else matters, whatever its own motions do with <see cref="Alpha"/>.</summary>
    public float Emphasis { get; set => ChangeLook(ref field, value); } = 1;

    internal float Opacity => Alpha * Emphasis;

    /// <summary>Mirrors left and right.</summary>
    public bool Flip { get; set => ChangeLook(ref field, value); }

    /// <summary>How far the children are scrolled to the left and up.</summary>
    public Vector2 ScrollOffset { get; set => ChangeLook(ref field, value); }

    /// <summary>Children show, and can be touched, only inside the object's rectangle.</summary>
    public bool Clips { get; set => ChangeLook(ref field, value); }

    /// <summary>Rounds the clip into a mask.</summary>
    public Corners ClipCorners { get; set => ChangeLook(ref field, value); }

    /// <summary>Over how many units the children fade away towards the clip's top and its bottom.</summary>
    public (float Top, float Bottom) ClipFade { get; set => ChangeLook(ref field, value); }

    /// <summary>Drawn above all else of its root and outside any clip, like something that is carried. Its place stays its own.</summary>
    public bool IsLifted { get; set => ChangeLook(ref field, value); }

    /// <summary>Among roots, the higher one lies on top.</summary>
    public int SortOrder { get; set => ChangePlace(ref field, value); }

    /// <summary>The offset of <see cref="At"/> in the game's own numbers, which count y upwards.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(At.Offset.X, -At.Offset.Y);
        set => At = At with { Offset = new Vector2(value.X, -value.Y) };
    }

    /// <summary>Where the pivot shows, counted from the canvas's bottom left corner, y upwards.</summary>
    public Vector2 WorldPosition
    {
        get => canvas.FlipY(ToCanvas(PivotPoint(Size)));
        set
        {
            var from = canvas.FlipY(WorldPosition);
            var to = canvas.FlipY(value);
            var way = Parent is null ? to - from : Parent.FromCanvas(to) - Parent.FromCanvas(from);
            if (Floats || Parent is not { IsBox: false }) At = At with { Offset = At.Offset + way };
            else Shift += way;
        }
    }

    /// <summary>The upright rectangle around the object as it shows on the canvas.</summary>
    public Rect CanvasRect => new Rect(Vector2.Zero, Size).Transformed(LocalToCanvas());

    /// <summary>From the object's own points, whose zero is its top left corner, to its parent's.</summary>
    internal Matrix3x2 LocalToParent() => LocalToParent(Shift, Turn);

    /// <summary>The same if it neither hopped nor turned.</summary>
    internal Matrix3x2 LocalToParentOnGround() => LocalToParent(new Vector2(X, 0), turn: 0);

    Matrix3x2 LocalToParent(Vector2 shift, float turn)
    {
        var corner = PlacedRect.Corner + shift - (Parent?.ScrollOffset ?? Vector2.Zero);
        var scale = Scale * Zoom;
        if (scale == Vector2.One && turn == 0 && !Flip) return Matrix3x2.CreateTranslation(corner);

        var pivot = PivotPoint(PlacedRect.Size);
        var matrix = Matrix3x2.CreateScale(Flip ? -scale.X : scale.X, scale.Y, pivot);
        if (turn != 0) matrix *= Matrix3x2.CreateRotation(float.DegreesToRadians(turn), pivot);
        matrix.Translation += corner;
        return matrix;
    }

    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, LocalToCanvas());

    /// <summary>An object that is scaled to nothing has all points at its corner.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(LocalToCanvas(), out var back) ? Vector2.Transform(point, back) : Vector2.Zero;

    /// <summary>Whether a point of the canvas lies on the object, and is not clipped away.</summary>
    public bool Contains(Vector2 point)
    {
        if (!Spans(point)) return false;
        for (var outer = Parent; outer is not null; outer = outer.Parent)
            if (outer.Clips && !outer.Spans(point)) return false;
        return true;
    }

    internal long Repaint() => canvas.LookChanged();

    bool Spans(Vector2 point) =>
        Matrix3x2.Invert(LocalToCanvas(), out var back) && new Rect(Vector2.Zero, PlacedRect.Size).Contains(Vector2.Transform(point, back));

    Matrix3x2 LocalToCanvas()
    {
        EnsurePlaced();
        var matrix = LocalToParent();
        for (var outer = Parent; outer is not null; outer = outer.Parent) matrix *= outer.LocalToParent();
        return matrix;
    }

    Vector2 PivotPoint(Vector2 size) => size * (Pivot ?? new Vector2(0.5f));

    void ChangeLook<T>(ref T setting, T value)
    {
        if (Settings.Change(ref setting, value)) Repaint();
    }
}
