using BoardPlace = Quillmoor.Screens.InteractiveTutorialTextBoardRectTransformCreator;
using FingerPlace = Quillmoor.Screens.InteractiveTutorialFingerSimpleRectTransformCreator;

namespace Quillmoor.Screens;

/// <summary>Keeps light, opening and finger on what they point at, wherever that goes, and the guide's board out of their way.</summary>
public sealed class Spotlight : Component, IUpdate
{
    /// <summary>How far the light stands off, so that it also surrounds the toy on a capsule and the thickness of a button.</summary>
    const float Gap = 12;

    const float LeafRadius = 20;
    const float Paleness = 0.5f;

    const float GlidePerSecond = 14, ReturnSeconds = 0.2f;

    /// <summary>Below the header and the home's upper row of buttons.</summary>
    const float ExitTop = 204;

    /// <summary>What the board would cut in two. It fades away while the guide speaks there and points at nothing in it.</summary>
    static readonly TourSpot GivesWay = TourSpot.Anywhere("GivesWay");

    Followed hole = new(null), finger = new(null);
    SceneObject[] givingWay = [];

    /// <summary>The buttons that don't answer while the guide asks for another tap. Scenery and monsters keep their colours.</summary>
    SceneObject[] quiet = [];

    bool hasToQuieten;

    /// <summary>The light around the spot.</summary>
    public Rim? Rim { get; set; }

    /// <summary>The opening for taps: exactly the spot, so that no neighbour can be reached.</summary>
    public HoleMask? Gate { get; set; }

    /// <summary>A point: the fingertip.</summary>
    public SceneObject? Finger { get; set; }

    public SceneObject? Board { get; set; }

    /// <summary>The button that ends the tour.</summary>
    public SceneObject? Exit { get; set; }

    public void Aim(TourStep step)
    {
        if (step.Hole != hole.Spot) Rim?.Object.Alpha = 0;
        hole = new(step.Hole);
        finger = new(step.Finger);
        givingWay = GivesWay.Find();
        hasToQuieten = step.AsksForAction;
        EndQuiet();
        Gate?.Hole = default;
        Finger?.SetActive(false);
    }

    public void Update()
    {
        var spot = hole.Locate();
        Gate?.Hole = spot ?? default;
        bool isLit = spot is not null && !IsUnderDialog;
        if (hasToQuieten && isLit && spot is { } opening)
        {
            hasToQuieten = false;
            quiet = [.. ButtonsOutside(opening)];
        }
        if (Rim is not null) Light(Rim, isLit);
        if (Exit is not null) KeepClear(Exit, spot?.Grown(Gap) ?? default);

        var hand = PlaceFinger(IsUnderDialog ? null : finger.Locate());
        if (Board is null) return;
        var taken = spot is { } pointedAt ? pointedAt.Union(hand ?? pointedAt) : hand;
        PlaceBoard(Board, taken);
        MakeRoom(Board, spot);
    }

    /// <summary>The guide has finished: what has given way comes back.</summary>
    public void GiveBack()
    {
        foreach (var element in givingWay)
            if (!element.IsDestroyed) element.TweenAlpha(1, ReturnSeconds);
        givingWay = [];
    }

    protected override void OnDisable()
    {
        GiveBack();
        EndQuiet();
    }

    // A question or an error lies over the tour. Meanwhile the finger would point at what can't be tapped.
    static bool IsUnderDialog => Hub.DialogContentParent.Children.Any(dialog => dialog.IsActive);

    static float Ease => Math.Min(1, GlidePerSecond * Time.UnscaledDeltaTime);

    void Light(Rim rim, bool isLit)
    {
        rim.Shapes = isLit ? hole.Outlines() : [];
        float light = Glide(rim.Object.Alpha, isLit ? 1 : 0, closeEnough: 0.01f);
        rim.Object.Alpha = light;
        foreach (var button in quiet) button.Emphasis = 1 - light * Paleness;
    }

    void EndQuiet()
    {
        foreach (var button in quiet) button.Emphasis = 1;
        quiet = [];
    }

    /// <summary>A button may stand in a larger one, together with its name.</summary>
    IEnumerable<SceneObject> ButtonsOutside(Rect opening) =>
        Canvas.Current.Layers.SelectMany(layer => layer.AllInChildren<ButtonFace>())
            .Select(face => face.Object.Parent is { } larger && larger.Get<Button>() is { IsPlace: false } ? larger : face.Object)
            .Where(button => button.IsActive && !button.IsInside(Object) && button.CanvasRect.Intersect(opening).IsEmpty);

    static void KeepClear(SceneObject exit, Rect opening)
    {
        var usual = exit.CanvasRect.Moved(0, ExitTop - exit.Y);
        bool isInTheWay = opening.Top > usual.Top && !usual.Intersect(opening).IsEmpty;
        exit.Y = isInTheWay ? ExitTop - (usual.Bottom - opening.Top) : ExitTop;
    }

    static float Glide(float from, float to, float closeEnough = 1) => Math.Abs(to - from) < closeEnough ? to : float.Lerp(from, to, Ease);

    /// <summary>Gives the room that it takes.</summary>
    Rect? PlaceFinger(Rect? target)
    {
        Finger?.SetActive(target is not null);
        if (Finger is null || target is not { } spot) return null;

        var (room, isFromBelow) = FingerPlace.PointingAt(spot, finger.Way);
        Finger.X = room.X;
        Finger.Y = isFromBelow ? room.Top : room.Bottom;
        Finger.Turn = isFromBelow ? 0 : 180;
        return room;
    }

    void PlaceBoard(SceneObject board, Rect? taken)
    {
        float goal = BoardPlace.Default(board.Size.Y, taken);
        board.Y = board.IsActive && board.Y != 0 ? Glide(board.Y, goal) : goal;
    }

    void MakeRoom(SceneObject board, Rect? pointedAt)
    {
        foreach (var element in givingWay)
        {
            if (element.IsDestroyed) continue;
            var area = element.CanvasRect;
            bool isInTheWay = board.IsActive && !area.Intersect(board.CanvasRect).IsEmpty && area.Intersect(pointedAt ?? default).IsEmpty;
            element.Alpha = Glide(element.Alpha, isInTheWay ? 0 : 1, closeEnough: 0.01f);
        }
    }

    /// <summary>A spot's elements are looked for until they are there, and again when they have gone.</summary>
    sealed class Followed(TourSpot? spot)
    {
        SceneObject[] elements = [];

        public TourSpot? Spot => spot;

        public FingerWay Way => spot?.Way ?? default;

        public Rect? Locate()
        {
            if (spot is null) return null;
            if (elements is not [{ IsDestroyed: false, IsActive: true }, ..] || elements.Length < spot.PartCount) elements = spot.Find();
            if (elements is not [var first, ..]) return null;

            // A list can be dragged through the hole, and would carry the hole out of reach.
            first.GetInParents<ScrollView>()?.ScrollIntoView(first);
            var area = first.CanvasRect;
            foreach (var element in elements) area = area.Union(element.CanvasRect);
            return area;
        }

        /// <summary>The line around each element, in its own shape. None leaves the screen.</summary>
        public Outline[] Outlines() => spot is { IsInTheOpen: true } ? [] : [.. elements.Select(OutlineOf)];

        static Outline OutlineOf(SceneObject element)
        {
            var area = AreaAround(element).Intersect(new(default, Canvas.Current.Size));
            if (CornersOf(element) is { } corners) return new(area, corners.Shrunk(-Gap));

            // Around its middle, even where the screen leaves less room on one side.
            var middle = element.CanvasRect.Center;
            float radius = Math.Min(Math.Min(middle.X - area.Left, area.Right - middle.X), Math.Min(middle.Y - area.Top, area.Bottom - middle.Y));
            return new(Rect.Around(middle, new Vector2(2 * radius)), Corners.Round(radius));
        }

        /// <summary>A little larger than the element, but not over what stands beside it: in a row of tools, their names all but touch.</summary>
        static Rect AreaAround(SceneObject element)
        {
            var area = element.CanvasRect;
            float side = Gap;
            foreach (var neighbour in element.Parent?.Children ?? [])
            {
                var other = neighbour.CanvasRect;
                if (!neighbour.IsActive || other.Top > area.Bottom || other.Bottom < area.Top) continue;
                float gap = Math.Max(other.Left - area.Right, area.Left - other.Right);
                if (gap > -1) side = Math.Clamp(gap, 0, side);
            }
            return Rect.FromEdges(area.Left - side, area.Top - Gap, area.Right + side, area.Bottom + Gap);
        }

        /// <summary>Those of the surface that fills most of it. Null for a circle: without a surface, what is square is something round.</summary>
        static Corners? CornersOf(SceneObject element)
        {
            var size = element.Size;
            var surface = element.AllInChildren<StyledGraphic>().FirstOrDefault(graphic =>
                graphic.Object.IsActive && graphic.Style.Surface.Shows && graphic.Object.Size.X * graphic.Object.Size.Y > size.X * size.Y / 2);
            return surface is not null ? surface.Style.Surface.Corners : size.X == size.Y ? null : Corners.Leaf(LeafRadius);
        }
    }
}
