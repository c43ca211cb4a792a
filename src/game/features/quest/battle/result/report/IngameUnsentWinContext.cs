namespace Quillmoor.Screens;

/// <summary>A win that the server has not taken: the player sends it again, or gives it up.</summary>
public sealed partial class IngameUnsentWinContext : Context
{
    public Action? SelectSend;
    public Action? SelectQuest;

    [EventMethod("SelectSend")] void OnSelectSend() => SelectSend.SafeInvoke();
    [EventMethod("SelectQuest")] void OnSelectQuest() => SelectQuest.SafeInvoke();
}
