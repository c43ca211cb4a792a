namespace Quillmoor.Screens;

/// <summary>A win that the server has not taken: the player sends it again, or gives it up.</summary>
public sealed partial class IngameUnsentWinContext : Context
{
    [EventMethod] public Action? SelectSend;
    [EventMethod] public Action? SelectQuest;
}
