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
}
