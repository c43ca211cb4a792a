namespace Quillmoor.Screens;

/// <summary>The title screen: the way in, and what can be done with the saved account without logging in.</summary>
public partial class TitleContext : EntranceContext
{
    public Action? OnStart;
    public Action? OnDeleteData;
    public Action? OnProfile;

    [PropertyName] public partial bool IsInitialized { get; set; }
    [PropertyName] public partial bool IsShowProfile { get; set; }
    [PropertyName] public partial bool ShowStartButton { get; set; }

    [EventMethod] void SelectStart() => OnStart.SafeInvoke();
    [EventMethod] void SelectLogout() => LeaveMenuFor(OnDeleteData);
    [EventMethod] void SelectProfile() => LeaveMenuFor(OnProfile);

    void LeaveMenuFor(Action? entry)
    {
        IsMenuOpen = false;
        entry.SafeInvoke();
    }
}
