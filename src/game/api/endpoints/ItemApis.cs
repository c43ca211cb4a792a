/*
 * Uses items and lists them, and writes what the answers bring into the User, Pvp and Master
 * caches. One item can affect quite different things, so the answer to its use is spread over all
 * three.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Uses an item.</summary>
[ApiPath("/item/consume", HttpMethod.POST)]
public sealed class ItemConsumeApi : ApiBase<ItemConsumeRequest, ItemConsumeResponse>
{
    protected override void OnSuccess(ItemConsumeResponse answer)
    {
        User.UpdateUser(answer.user);
        // The updater takes a list, so a single season is wrapped in one; without a season, the
        // cached ones stay untouched.
        if (answer.userPvpBattleSeason is { } season) Pvp.UpdateUserPvpBattleSeasons([season]);
        User.UpdateUserMonster(answer.userMonster);
        if (answer.userItem is { } item) User.UpdateUserItems([item]);
        if (answer.egg is { } egg) Master.UpdateEggs([egg]);
        Pvp.SetActiveUserEventArenaEvent(answer.userPvpBattleEvents);
        User.UpdateUserStars(answer.userStarEvolutionMonsters);
        // Runs last, so its changes land on top of the updates above.
        answer.changedUserDataList?.Apply();
    }
}

/// <summary>Lists the player's items that act on one target.</summary>
[UnusedByGame]
[ApiPath("/item/list", HttpMethod.GET)]
public sealed class ItemListApi : ApiBase<ItemListRequest, ItemListResponse>
{
    protected override void OnSuccess(ItemListResponse answer) => User.UpdateUserItems(answer.userItems);
}
