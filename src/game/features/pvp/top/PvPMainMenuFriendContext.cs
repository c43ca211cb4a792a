namespace Quillmoor.Screens;

/// <summary>The friends whose three defending parties the player can try.</summary>
public sealed class PvPMainMenuFriendContext(Component host) : LeagueFriendsContext(host, VersusParties.Pvp, "tourney")
{
    protected override IEnumerator UpdateFriend(PageCalls calls) => calls.Ask(
        new PvpFriendListApi { Request = { pvpBattleSeasonId = Caches.Pvp.GetMatchingUserPvpBattleSeasonId() } },
        answer => Show(answer.userData, answer.friendList));
}
