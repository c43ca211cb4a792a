namespace Quillmoor.Engine;

// A double-click must not answer the question that its first half has opened.
public sealed partial class Pointer
{
    /// <summary>How far apart, in canvas units, the two halves of a double-click may fall, also those of a finger.</summary>
    const float DoubleClickRadius = 55;

    /// <summary>
    /// Nobody has read a window that has been open for less. Whoever presses again sooner clicks on and on, as people do when nothing
    /// seems to happen, and reads nothing meanwhile.
    /// </summary>
    const double SecondsToNotice = 0.5;

    /// <summary>Between clicks on pages, less is enough: they spend nothing without a question, and players come to know their way.</summary>
    const double SecondsBetweenPages = 0.3;

    /// <summary>When a press has last reached nothing.</summary>
    double vainPress = double.NegativeInfinity;

    /// <summary>
    /// Whether a press here falls where the last tap was, on a window that has opened since and that nobody can have read. A button with a
    /// <see cref="ButtonKey"/> takes it all the same: it spends nothing, and players tap their way through several of them.
    /// </summary>
    bool IsUnread(SceneObject? target, Vector2 point)
    {
        if (target?.Get<Button>() is not { Key: ButtonKey.None } button) return false;
        if (Vector2.Distance(point, LastTap.Place) > DoubleClickRadius) return false;

        var window = Outwards(target).MaxBy(each => each.OpenedAt)!;
        if (window.OpenedAt < LastTap.Time) return false;

        // A page covers what lies below it; a question only dims it.
        double pause = window.Get<Cover>() is null ? SecondsToNotice : SecondsBetweenPages;
        // A show, which any tap hurries, goes on however fast they come.
        bool clicksOnAndOn = !button.IsPlace && Time.UnscaledElapsed < vainPress + pause;
        return clicksOnAndOn || Time.UnscaledElapsed < window.OpenedAt + SecondsToNotice;
    }
}
