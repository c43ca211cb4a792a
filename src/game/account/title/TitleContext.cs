namespace Quillmoor.Screens;

/// <summary>The title screen: the way in, and what can be done with the saved account without logging in.</summary>
public partial class TitleContext : EntranceContext
{
    [EventMethod] public Action? SelectStart;
    public Action? SelectLogout;
    public Action? SelectProfile;

    /// <summary>Nothing of the splash lies over it any more.</summary>
    [PropertyName] public partial bool IsUncovered { get; set; } = true;

    [PropertyName] public partial bool IsInitialized { get; set; }
    [PropertyName] public partial bool IsShowProfile { get; set; }
    [PropertyName] public partial bool ShowStartButton { get; set; }

    [EventMethod("SelectLogout")] void OnSelectLogout() => LeaveMenuFor(SelectLogout);
    [EventMethod("SelectProfile")] void OnSelectProfile() => LeaveMenuFor(SelectProfile);

    void LeaveMenuFor(Action? entry)
    {
        IsMenuOpen = false;
        entry.SafeInvoke();
    }
}
