using BoardPlace = Quillmoor.Screens.InteractiveTutorialTextBoardRectTransformCreator;
using FingerPlace = Quillmoor.Screens.InteractiveTutorialFingerSimpleRectTransformCreator;

namespace Quillmoor.Screens;

/// <summary>Keeps the hole and the finger on what they point at, wherever that goes, and the guide's board out of their way.</summary>
public sealed class Spotlight : Component, IUpdate
{
    const float Halo = 8;

    /// <summary>The part of a soft opening that is fully lit.</summary>
    const float LitShare = 0.76f;

    const float GlidePerSecond = 14, ReturnSeconds = 0.2f;

    /// <summary>Below the header and the home's upper row of buttons.</summary>
    const float ExitTop = 204;

    /// <summary>What the board would cut in two. It fades away while the guide speaks there and points at nothing in it.</summary>
    static readonly TourSpot GivesWay = TourSpot.Anywhere("GivesWay");

    Followed hole = new(null), finger = new(null);
    SceneObject[] givingWay = [];
    bool isInDialog;

    /// <summary>The opening that is seen: a little larger than its spot.</summary>
    public HoleMask? Veil { get; set; }

    /// <summary>The line around that opening.</summary>
    public SceneObject? Rim { get; set; }

    /// <summary>The same around a round one.</summary>
    public SceneObject? Ring { get; set; }

    /// <summary>The opening for taps: exactly the spot, so that no neighbour can be reached.</summary>
    public HoleMask? Gate { get; set; }

    /// <summary>A point: the fingertip.</summary>
    public SceneObject? Finger { get; set; }

    public SceneObject? Board { get; set; }

    /// <summary>The button that ends the tour.</summary>
    public SceneObject? Exit { get; set; }

    public void Aim(TourStep step)
    {
        hole = new(step.Hole);
        finger = new(step.Finger);
        isInDialog = step.IsInDialog;
        givingWay = GivesWay.Find();
        if (step.Hole is not null)
        {
            Veil?.IsRound = step.Hole.IsRound;
            Veil?.IsSoft = step.Hole.IsInTheOpen;
        }

        Gate?.Hole = default;
        Finger?.SetActive(false);
    }

    public void Update()
    {
        var spot = hole.Locate();
        Gate?.Hole = spot ?? default;
        if (Veil is not null) Light(Veil, spot, isDimAlready: isInDialog || IsUnderDialog);
        if (Veil is not null) Surround(Veil);
        if (Exit is not null) KeepClear(Exit, spot is { } lit ? hole.OpeningFor(lit) : default);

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

    protected override void OnDisable() => GiveBack();

    // A question or an error lies over the tour. Meanwhile the finger would point at what can't be tapped.
    static bool IsUnderDialog => Hub.DialogContentParent.Children.Any(dialog => dialog.IsActive);

    static float Ease => Math.Min(1, GlidePerSecond * Time.UnscaledDeltaTime);

    void Light(HoleMask veil, Rect? spot, bool isDimAlready)
    {
        var opening = spot is { } lit ? hole.OpeningFor(lit) : default;
        if (veil.IsSoft) opening = Rect.Around(opening.Center, opening.Size / LitShare);
        veil.Hole = spot is null ? default : Glide(veil.Hole, opening);
        // Words alone are about a screen that the newcomer sees for the first time, in all its colours.
        veil.Object.Alpha = Glide(veil.Object.Alpha, spot is null || isDimAlready ? 0 : 1, closeEnough: 0.01f);
    }

    void Surround(HoleMask veil)
    {
        var opening = veil.IsSoft ? Rect.Around(veil.Hole.Center, veil.Hole.Size * LitShare) : veil.Hole;
        Rim?.SetActive(!opening.IsEmpty && !veil.IsRound && !veil.IsSoft);
        Ring?.SetActive(!opening.IsEmpty && veil.IsRound);
        if ((veil.IsRound ? Ring : Rim) is not { } rim) return;
        rim.X = opening.X;
        rim.Y = opening.Y;
        rim.Width = opening.Width;
        rim.Height = opening.Height;
    }

    static void KeepClear(SceneObject exit, Rect opening)
    {
        var usual = exit.CanvasRect.Moved(0, ExitTop - exit.Y);
        bool isInTheWay = opening.Top > usual.Top && !usual.Intersect(opening).IsEmpty;
        exit.Y = isInTheWay ? ExitTop - (usual.Bottom - opening.Top) : ExitTop;
    }

    static float Glide(float from, float to, float closeEnough = 1) => Math.Abs(to - from) < closeEnough ? to : float.Lerp(from, to, Ease);

    static Rect Glide(Rect from, Rect to)
    {
        if (from.IsEmpty) from = Rect.Around(to.Center, to.Size * 0.6f);
        return new Rect(Glide(from.X, to.X), Glide(from.Y, to.Y), Glide(from.Width, to.Width), Glide(from.Height, to.Height));
    }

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

        /// <summary>A little larger than the spot, but not over what stands beside it: in a row of tools, their names all but touch.</summary>
        public Rect OpeningFor(Rect area)
        {
            float side = Halo;
            if (elements is [{ Parent: { } row }, ..])
                foreach (var neighbour in row.Children)
                {
                    if (!neighbour.IsActive) continue;
                    var other = neighbour.CanvasRect;
                    float gap = Math.Max(other.Left - area.Right, area.Left - other.Right);
                    if (gap > -1) side = Math.Clamp(gap, 0, side);
                }
            if (spot is { IsRound: true }) return Rect.Around(area.Center, new Vector2(MathF.Max(area.Width, area.Height) + 4 * Halo));
            return Rect.FromEdges(area.Left - side, area.Top - Halo, area.Right + side, area.Bottom + Halo);
        }
    }
}
