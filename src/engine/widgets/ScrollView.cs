namespace Quillmoor.Engine;

/// <summary>Shows a part of its child, which the player drags, flings or turns the wheel over. The ends give way and spring back.</summary>
public sealed class ScrollView : Component, IDrag, IWheel
{
    const float UnitsPerNotch = 120;
    const float Fade = 28;
    const float ScreenMargin = 25;

    // Slower than this, in units a second, a list looks as if it stood: a tap on it means the cell.
    const float FlyingSpeed = 150;

    readonly ScrollAxis across = new(), down = new();
    Vector2 lastNormalized = Vector2.UnitY;
    bool keepsNormalized;
    ScrollMark? mark;

    /// <summary>Once a frame, when the position for that frame is settled.</summary>
    internal event Action? Stepped;

    /// <summary>Where <see cref="Rewind"/> goes, as for a log that grows downwards.</summary>
    public bool StartsAtBottom { get; set; }

    public SceneObject? Content => Object.Children.Count > 0 ? Object.Children[0] : null;

    /// <summary>How far the content reaches beyond the view: the largest <see cref="Position"/>.</summary>
    public Vector2 Range => Object.Layout is ScrollLayout layout ? Vector2.Max(Vector2.Zero, layout.ContentSize - Object.Size) : default;

    /// <summary>In units from the content's top left corner.</summary>
    public Vector2 Position
    {
        get => Object.ScrollOffset;
        set
        {
            keepsNormalized = false;
            Catch();
            JumpTo(value);
        }
    }

    /// <summary>(0, 1) is the top left, (1, 0) the bottom right. Content that fits keeps the value that was last set.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var range = Range;
            if (keepsNormalized) return lastNormalized;
            var share = Vector2.Clamp(Position / Vector2.Max(range, Vector2.One), Vector2.Zero, Vector2.One);
            return new(range.X > 0 ? share.X : lastNormalized.X, range.Y > 0 ? 1 - share.Y : lastNormalized.Y);
        }
        set
        {
            Catch();
            KeepNormalized(value);
        }
    }

    public void Rewind() => NormalizedPosition = new Vector2(0, StartsAtBottom ? 0 : 1);

    /// <summary>Scrolls as little as it takes to show something inside the content.</summary>
    public void ScrollIntoView(SceneObject target) => Position = NearestPositionFor(target);

    /// <summary>The same with a movement that the eye can follow.</summary>
    public void GlideIntoView(SceneObject target)
    {
        keepsNormalized = false;
        var goal = NearestPositionFor(target);
        across.GlideTo(goal.X);
        down.GlideTo(goal.Y);
    }

    // Only a view that stands in another has reason to be choosy about the direction.
    public bool TakesDrag(PointerEvent pointer) =>
        Object.Parent?.GetInParents<IDrag>() is null || (pointer.IsSideways ? MovesAcross : MovesDown);

    public void OnBeginDrag(PointerEvent pointer)
    {
        keepsNormalized = false;
        if (MovesAcross) across.Grab();
        if (MovesDown || !MovesAcross) down.Grab();
    }

    public void OnDrag(PointerEvent pointer)
    {
        var way = Object.FromCanvas(pointer.Position - pointer.Delta) - Object.FromCanvas(pointer.Position);
        across.Drag(way.X);
        down.Drag(way.Y);
    }

    public void OnEndDrag(PointerEvent pointer) => LetGo();

    public bool OnWheel(Vector2 notches)
    {
        keepsNormalized = false;
        if (MovesDown) down.Glide(notches.Y * UnitsPerNotch);
        if (MovesAcross) across.Glide((MovesDown ? notches.X : notches.X + notches.Y) * UnitsPerNotch);
        return MovesDown || MovesAcross;
    }

    /// <summary>Stops the content, and says whether it was flying.</summary>
    internal bool Catch()
    {
        bool wasFlying = new Vector2(across.Speed, down.Speed).Length() > FlyingSpeed;
        across.Stop();
        down.Stop();
        return wasFlying;
    }

    Vector2 NearestPositionFor(SceneObject target)
    {
        var place = PlaceInContent(target);
        return Vector2.Min(place.Corner, Vector2.Max(Position, place.Corner + place.Size - Object.Size));
    }

    /// <summary>Where something lies in the content as laid out, whatever motions do to it meanwhile.</summary>
    internal Rect PlaceInContent(SceneObject target)
    {
        var place = target.Rect;
        for (var outer = target.Parent; outer != null && outer != Object; outer = outer.Parent)
            place = place.Moved(outer.Rect.X - outer.ScrollOffset.X, outer.Rect.Y - outer.ScrollOffset.Y);
        return place;
    }

    /// <summary>Goes to a normalised position without disturbing a drag or a fling.</summary>
    internal void KeepNormalized(Vector2 position)
    {
        // Held until the frame is laid out: the content may still be filled in this very frame.
        lastNormalized = position;
        keepsNormalized = true;
        JumpToNormalized();
    }

    /// <summary>Makes up for content above the view that has grown or shrunk, without disturbing a drag or a fling.</summary>
    internal void Shift(float units)
    {
        if (keepsNormalized) JumpToNormalized();
        else down.Shift(units);
        Show();
    }

    internal void Step()
    {
        if (keepsNormalized) JumpToNormalized();
        var (range, size) = (Range, Object.Size);
        across.Step(Time.UnscaledDeltaTime, range.X, size.X);
        down.Step(Time.UnscaledDeltaTime, range.Y, size.Y);
        Show();
        FadeEnds(range.Y);
        Mark(range.Y);
        Stepped?.Invoke();
        keepsNormalized = false;
    }

    protected override void Awake()
    {
        if (Object.Layout is not ScrollLayout) Object.Layout = new ScrollLayout();
        Object.Clips = true;
    }

    protected override void OnEnable() => Stage.Service<Scrolling>().Add(this);

    protected override void OnDisable()
    {
        Stage.Service<Scrolling>().Remove(this);
        LetGo();
        Catch();
    }

    bool MovesAcross => Range.X >= 1;
    bool MovesDown => Range.Y >= 1;

    void LetGo()
    {
        across.LetGo();
        down.LetGo();
    }

    void JumpToNormalized() => JumpTo(new Vector2(lastNormalized.X, 1 - lastNormalized.Y) * Range);

    void JumpTo(Vector2 position)
    {
        // NaN counts as the start. The axes add to their position, so it would stay NaN for ever.
        position = Vector2.Min(Vector2.MaxNumber(position, Vector2.Zero), Range);
        across.JumpTo(position.X);
        down.JumpTo(position.Y);
        Show();
    }

    void Show() => Object.ScrollOffset = new Vector2(across.Position, down.Position);

    /// <summary>An end behind which there is more is soft: it cuts no letter in half, and says that the list goes on.</summary>
    void FadeEnds(float range) => Object.ClipFade = (Math.Clamp(down.Position, 0, Fade), Math.Clamp(range - down.Position, 0, Fade));

    void Mark(float range)
    {
        // A list that only its padding makes too long has nothing more to show.
        if (range <= (Object.Padding?.Bottom ?? 0) + 1) range = 0;
        if (range > 0) mark ??= Object.Add<ScrollMark>();
        if (mark is null) return;
        mark.ListEdge = Math.Min(Content?.Rect.Right ?? 0, Object.Size.X - (Object.Size.X >= Canvas.ReferenceSize.X ? ScreenMargin : 0));
        mark.Scrolled = (down.Position, range);
    }
}

/// <summary>Moves the scroll views last of all, when their content has its size for this frame.</summary>
sealed class Scrolling : IFrameSystem
{
    readonly List<ScrollView> views = [];

    public Phase Phase => Phase.Layout;

    public void Add(ScrollView view) => views.Add(view);
    public void Remove(ScrollView view) => views.Remove(view);

    public void Step()
    {
        for (int i = 0; i < views.Count; i++) Log.Guard(views[i], static view => view.Step());
    }
}
