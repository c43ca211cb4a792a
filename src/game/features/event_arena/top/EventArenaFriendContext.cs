namespace Quillmoor.Screens;

/// <summary>The friends whose arena defence the player can try.</summary>
public sealed class EventArenaFriendContext(Component host) : LeagueFriendsContext(host, VersusParties.EventArena, "festival")
{
    protected override IEnumerator UpdateFriend(PageCalls calls) => calls.Ask(
        new EventArenaFriendListApi { Request = { pvpBattleEventId = Caches.Pvp.GetMatchingUserPvpBattleSeasonId() } },
        answer => Show(answer.userData, answer.friendList));

    protected override PvpMainMenuFriendContentContext MakeOwnRow(PvpFriendListUserModel own) => new EventArenaFriendContentContext(own);
}

/// <summary>The player's own row among them.</summary>
public sealed class EventArenaFriendContentContext(PvpFriendListUserModel own)
    : PvpMainMenuFriendContentContext(own, VersusParties.EventArena, isOwn: true);
