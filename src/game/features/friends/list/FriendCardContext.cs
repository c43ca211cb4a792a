/*
 * Turns a player record from the server into the values of one card: name, rank, rate, crown, time
 * last seen and the leader's picture. The constructor does all of it once. Friends and requests
 * derive from the card and add only their own buttons, while a search result uses it as it is. The
 * note at the end is a row without a player, placed among the requests.
 */
namespace Quillmoor.Screens;

/// <summary>Another player, with their leader monster.</summary>
public partial class FriendCardContext : Context
{
    /// <summary>
    /// From here on days are no longer counted: 29 days and 23 hours gives 29 days, exactly 30 days
    /// gives the LongAgo text.
    /// </summary>
    const int DaysInAMonth = 30;

    [EventMethod] public Action? SelectShow;

    public FriendCardContext(FriendListUserModel user)
    {
        UserId = user.id;
        Name = user.name;
        RankNum = user.rank;
        Rate = user.rate;
        CrownColor = (int)CrownColorHelper.ConvertRateToCrownColor(user.rate);
        // A time that can't be parsed leaves the text empty.
        if (WireTime.Parse(user.lastAccessAt) is { } seenAt) FRIEND_TEXT11 = Texts.Format(FriendTexts.LastSeen, Ago(Time.UtcNow - seenAt));

        // Ends the constructor if the leader isn't in the tables, leaving HasMonster false;
        // whatever applies to every player must be set above this line.
        if (Caches.Master.GetMonster(user.leaderMonsterId) is not { } leader) return;
        HasMonster = true;
        AssetName = leader.iconAssetName;
        ElementType = leader.elementType;
    }

    /// <summary>
    /// Lets FriendListContext.Drop find the rows of a player in both lists.
    /// </summary>
    public string UserId { get; }

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int RankNum { get; set; }
    [PropertyName] public partial int Rate { get; set; }
    [PropertyName] public partial int CrownColor { get; set; }
    [PropertyName] public partial bool HasMonster { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }

    /// <summary>When they were last seen.</summary>
    [PropertyName] public partial string FRIEND_TEXT11 { get; set; } = "";

    // A device whose clock is behind the server's would otherwise count backwards.
    static string Ago(TimeSpan elapsed) => elapsed switch
    {
        { TotalMinutes: < 1 } => Texts.Format(FriendTexts.SecondsAgo, Math.Max(0, elapsed.Seconds)),
        { TotalHours: < 1 } => Texts.Format(FriendTexts.MinutesAgo, elapsed.Minutes),
        { TotalDays: < 1 } => Texts.Format(FriendTexts.HoursAgo, elapsed.Hours),
        { TotalDays: < DaysInAMonth } => Texts.Format(FriendTexts.DaysAgo, elapsed.Days),
        _ => Texts.Get(FriendTexts.LongAgo),
    };
}

/// <summary>A friend.</summary>
public sealed partial class FriendContentContext(FriendListUserModel user) : FriendCardContext(user)
{
    [EventMethod] public Action? SelectDelete;
}

/// <summary>Somebody who waits for the player's answer.</summary>
public sealed partial class FriendRequestContentContext(FriendListUserModel user) : FriendCardContext(user)
{
    [EventMethod] public Action? SelectAccept;
    [EventMethod] public Action? SelectReject;
}

/// <summary>Heads a list of requests that has no room for another.</summary>
public sealed class FriendRequestNoteContentContext : Context;
