namespace Quillmoor.Screens;

/// <summary>Advice after a lost quest, and the ways on from it.</summary>
public sealed partial class IngameLostResultContext : Context
{
    public Action? SelectQuest;
    public Action? SelectRetry;

    [EventMethod("SelectQuest")] void OnSelectQuest() => SelectQuest.SafeInvoke();
    [EventMethod("SelectRetry")] void OnSelectRetry() => SelectRetry.SafeInvoke();
}
