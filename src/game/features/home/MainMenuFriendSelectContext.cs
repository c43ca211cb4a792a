namespace Quillmoor.Screens;

/// <summary>The home's friend menu: four ways into the friend scene. It stands in place of the header.</summary>
public sealed partial class MainMenuFriendSelectContext : Context
{
    /// <summary>Whether somebody waits for the player's answer.</summary>
    [PropertyName] public partial bool HasRequests { get; set; }

    [EventMethod] void CloseFriendSelect() => Close();
    [EventMethod] void SelectFriendList() => GoTo(FriendInitType.List);
    [EventMethod] void SelectFriendRequestList() => GoTo(FriendInitType.Request);
    [EventMethod] void SelectFriendSearch() => GoTo(FriendInitType.Search);
    [EventMethod] void SelectFriendLeadMonster() => GoTo(FriendInitType.Leader);

    static void GoTo(FriendInitType entry) => Hub.GoTo(SceneType.Friend, entry);
}
