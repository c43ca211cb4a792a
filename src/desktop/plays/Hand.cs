using System.Numerics;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Touches the screen as a player does: through the pointer, and only what is neither covered nor disabled.</summary>
sealed class Hand(TestGame game)
{
    const int DragFrames = 8;
    const int FramesBetweenTaps = 6;

    /// <summary>Where on a thing a finger tries, as shares of its size: a badge or the rim of a hole may lie over the middle.</summary>
    static readonly Vector2[] Spots = [new(0.5f, 0.5f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f)];

    static Pointer Pointer => Stage.Service<Pointer>();

    /// <summary>Just before each tap, press or key.</summary>
    public event Action? Touching;

    /// <summary>A point at which a tap would reach the thing.</summary>
    public static Vector2? Reach(SceneObject thing) =>
        Spots.Select(spot => thing.ToCanvas(thing.Size * spot))
            .Where(point => new Rect(Vector2.Zero, Canvas.Current.Size).Contains(point) && Hits(thing, point))
            .Cast<Vector2?>()
            .FirstOrDefault();

    public void Tap(Target target) => TapAt(WaitToReach(target));

    public void TapAt(Vector2 point)
    {
        Begin();
        Pointer.Press(point);
        Lift(point);
    }

    /// <summary>Rests the mouse on the thing, which must show that it has noticed.</summary>
    public void PointAt(Target target)
    {
        Pointer.Move(WaitToReach(target));
        game.Steps(2);
        if (Pointer.PointedAt is null) throw new PlayFailure($"{target} does not answer the pointer.");
    }

    public void PointAt(Vector2 point)
    {
        Pointer.Move(point);
        game.Steps(2);
    }

    public void TapIfThere(Target target)
    {
        if (Find(target) is { } point) TapAt(point);
    }

    /// <summary>Taps through a story or a show: whenever the target is there, until the goal is seen.</summary>
    public void TapUntil(Target target, Target goal) => KeepTapping(target, $"{goal} to show", () => Eyes.See(goal));

    /// <summary>Taps through however many windows have the target, if any.</summary>
    public void TapAway(Target target) => KeepTapping(target, $"{target} to go", () => !Eyes.See(target));

    void KeepTapping(Target target, string goal, Func<bool> isReached) =>
        game.WaitUntil($"{goal} while tapping {target}", () =>
        {
            if (isReached()) return true;
            TapIfThere(target);
            game.Steps(FramesBetweenTaps);
            return false;
        });

    public void Hold(Target target, TimeSpan time) => HoldAt(WaitToReach(target), time);

    public void HoldAt(Vector2 point, TimeSpan time)
    {
        Begin();
        Pointer.Press(point);
        game.Wait(time);
        Lift(point);
    }

    public void Drag(Target target, Vector2 way, TimeSpan held = default)
    {
        var from = Middle(target);
        Begin();
        Pointer.Press(from);
        game.Steps();
        game.Wait(held);
        for (int frame = 1; frame <= DragFrames; frame++)
        {
            Pointer.Move(from + way * frame / DragFrames);
            game.Steps();
        }

        // The finger rests before it lets go, so that a list stays where it was put.
        game.Steps(DragFrames);
        Lift(from + way);
    }

    public void Drag(Target target, Target onto, TimeSpan held = default) => Drag(target, Middle(onto) - Middle(target), held);

    public void Wheel(Target over, int notches)
    {
        Pointer.Wheel(Middle(over), new Vector2(0, notches));
        game.Wait(TimeSpan.FromSeconds(0.5));
    }

    public void Type(string text)
    {
        Focused().Type(text);
        game.Steps(2);
    }

    public void Press(Key key)
    {
        Begin();
        (key is Key.Enter or Key.Space or Key.Escape ? Stage.Service<Keyboard>() : Focused()).Press(key);
        game.Steps(2);
    }

    public bool CanTap(Target target) => Find(target) is not null;

    /// <summary>Whether a step could touch the thing at once. Looking moves nothing.</summary>
    public static bool IsWithinReach(Target target) => FindNear(target) is not null;

    /// <summary>The button that the thing is a part of, or one that is a part of the thing.</summary>
    static bool Hits(SceneObject thing, Vector2 point) => Pointer.Reaches(thing, point) || Pointer.TargetAt(point)?.IsInside(thing) == true;

    static Keyboard Focused() =>
        Stage.Service<Keyboard>() is { Focus: not null } keyboard
            ? keyboard
            : throw new PlayFailure("No field has the focus: tap one first.");

    void Begin()
    {
        Touching?.Invoke();
        if (game.IsWatched) game.PriceTags.NoteTap();
    }

    void Lift(Vector2 point)
    {
        Pointer.Release(point);
        Pointer.Leave();
        game.Steps(2);
    }

    Vector2 Middle(Target target)
    {
        game.WaitFor(target);
        return Eyes.Choose(target, Renderer.Current.Shows)?.CanvasRect.Center ?? default;
    }

    Vector2 WaitToReach(Target target)
    {
        Vector2? point = null;
        game.WaitUntil($"a tap to reach {target}", () => (point = Find(target)) is not null);
        return point.GetValueOrDefault();
    }

    static Vector2? Find(Target target)
    {
        if (FindNear(target) is not { } chosen) return null;
        if (Reach(chosen) is null) chosen.GetInParents<ScrollView>()?.ScrollIntoView(chosen);
        return Reach(chosen);
    }

    static SceneObject? FindNear(Target target) => Eyes.Choose(target, thing => Reach(thing) is not null || CanScrollTo(thing));

    /// <summary>Whether the thing is out of sight in a list that the player can get at.</summary>
    static bool CanScrollTo(SceneObject thing) =>
        thing.IsInteractable
        && thing.GetInParents<ScrollView>()?.Object is { } list
        && !list.Contains(thing.CanvasRect.Center)
        && Pointer.HitAt(list.CanvasRect.Center)?.IsInside(list) == true;
}
