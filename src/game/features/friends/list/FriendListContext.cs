namespace Quillmoor.Screens;

/// <summary>The three tabs of the friend scene.</summary>
public enum FriendTab { Friends, Requests, Search }

/// <summary>The player's friends, the requests that wait, and the codes by which players find each other.</summary>
public sealed partial class FriendListContext : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;
    [EventMethod("SelectFriendTab")] public Action? OnSelectFriendTabEvent;
    [EventMethod("SelectRequestTab")] public Action? OnSelectRequestTabEvent;
    [EventMethod("SelectSearchTab")] public Action? OnSelectSearchTabEvent;
    [EventMethod("SelectCopy")] public Action? OnSelectCopyEvent;
    [EventMethod("SelectSearch")] public Action? OnSelectSearchEvent;
    [EventMethod("SelectIssue")] public Action? OnSelectIssueEvent;

    [PropertyName] public partial FriendTab Tab { get; set; }

    [PropertyName] public partial Collection<FriendContentContext> Friends { get; }
    [PropertyName] public partial bool IsFriendEmpty { get; set; }

    /// <summary>The requests, under a note if no more can arrive.</summary>
    [PropertyName] public partial Collection<Context> Requests { get; }
    [PropertyName] public partial bool IsFriendRequestEmpty { get; set; }

    /// <summary>The friends against their limit.</summary>
    [PropertyName] public partial string FRIEND_TEXT9 { get; set; } = "";

    /// <summary>The requests against their limit.</summary>
    [PropertyName] public partial string FRIEND_TEXT19 { get; set; } = "";

    [PropertyName] public partial bool HasRequests { get; set; }

    [PropertyName] public partial bool HasCode { get; set; }
    [PropertyName] public partial string MyCode { get; set; } = "";
    [PropertyName] public partial string CodeToSearch { get; set; } = "";

    /// <summary>Until when the own code is good.</summary>
    [PropertyName] public partial string FRIEND_TEXT33 { get; set; } = "";

    public static string CountText(int count, int limit) => Texts.Format(FriendTexts.CountOfLimit, count, limit);

    /// <summary>Turns to a tab whose rows are still to come.</summary>
    public void BeginTab(FriendTab tab)
    {
        Tab = tab;
        Friends.Clear();
        Requests.Clear();
        IsFriendEmpty = false;
        IsFriendRequestEmpty = false;
    }

    /// <summary>Takes somebody off both lists at once: on a slow line, the lists themselves take a minute.</summary>
    public void Drop(string userId)
    {
        Friends.Renew(Friends.Where(friend => friend.UserId != userId));
        Requests.Renew(Requests.Where(row => (row as FriendCardContext)?.UserId != userId));
    }

    public void ShowCounts(FriendsResponse answer)
    {
        FRIEND_TEXT9 = CountText(answer.userFriendCount, answer.friendListLimit);
        FRIEND_TEXT19 = CountText(answer.userFriendRequestCount, answer.friendRequestLimit);
        HasRequests = answer.userFriendRequestCount > 0;
    }

    public void ShowCode(string code, string expireAt)
    {
        HasCode = true;
        MyCode = code;
        FRIEND_TEXT33 = WireTime.Parse(expireAt) is { } expiry
            ? Texts.Format(FriendTexts.CodeValidUntil, expiry.ToLanguageTime().ToDisplayMinute())
            : "";
    }

    [EventMethod] void SelectClear() => CodeToSearch = "";
}
