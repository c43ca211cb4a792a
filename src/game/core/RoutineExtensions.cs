namespace Quillmoor.Core;

/// <summary>Small routines that are made of others.</summary>
public static class RoutineExtensions
{
    /// <summary>The routine, and the action in the frame in which it ends. A stopped routine leaves the action undone.</summary>
    public static IEnumerator Then(this IEnumerator routine, Action action)
    {
        yield return routine;
        action();
    }

    /// <summary>The tween as a routine, with which it ends. Merely yielded, it would run on after a stop.</summary>
    public static IEnumerator UntilStopped(this Tween tween)
    {
        try
        {
            yield return tween;
        }
        finally
        {
            tween.Kill();
        }
    }
}
