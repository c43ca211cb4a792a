using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches the seasons of ranked matches and their weeks, with the player's standing in them.</summary>
[ApiPath("/pvpBattle/showTop", HttpMethod.POST)]
public sealed class PvpBattleShowTopApi : NoticeApi<PvpBattleShowTopRequest, PvpBattleShowTopResponse>
{
    protected override void OnSuccess(PvpBattleShowTopResponse answer)
    {
        if (answer.activePvpBattleSeasons is not null) Pvp.UpdateActivePvpBattleSeasons(answer.activePvpBattleSeasons);
        Pvp.UpdateUserPvpBattleSeasons(answer.userPvpBattleSeasons);
        if (answer.activePvpBattleWeeklys is not null) Pvp.UpdateActivePvpBattleWeeklys(answer.activePvpBattleWeeklys);
        if (answer.userPvpBattleWeeklys is not null) Pvp.UpdateUserPvpBattleWeeklys(answer.userPvpBattleWeeklys);
        answer.masterDataList.Apply();
    }
}

/// <summary>Finds an opponent for a ranked match.</summary>
[ApiPath("/pvpBattle/searchBattleTargets", HttpMethod.POST)]
public sealed class PvpBattleMatchingApi : ApiBase<PvpBattleMatchingRequest, PvpBattleMatchingResponse>
{
    protected override void OnSuccess(PvpBattleMatchingResponse answer)
    {
        Pvp.SetMatchingUser(answer.user);
        Pvp.SetMatchingUserId(answer.userId);
        Pvp.SetOpponentPlayerRate(answer.userPvpBattleSeason.rate);
        Pvp.SetOpponentPlayerCrownColor(answer.userPvpBattleSeason.color);
        Pvp.SetMatchingUserMonsterParties(answer.userMonsterParties);
        Pvp.SetMatchingUserMonsters(answer.userMonsters);
        Pvp.SetMatchingUserStars(answer.targetUserStarEvolutionMonsters);
        Pvp.SetMatchingUserFormations(answer.targetUserFormations);
        Pvp.SetMatchingUserType(answer.userType);
        Pvp.SetUserPvpBattleLogId(answer.userPvpBattleLogId);
    }
}

/// <summary>Pays the energy for a ranked match that has been found.</summary>
[ApiPath("/pvpBattle/consumePvpStamina", HttpMethod.POST)]
public sealed class PvpConsumeStaminaApi : ApiBase<PvpConsumeStaminaRequest, PvpConsumeStaminaResponse>;

/// <summary>Starts a ranked match.</summary>
[ApiPath("/pvpBattle/startBattle", HttpMethod.POST)]
public sealed class PvpBattleStartBattleApi : ApiBase<PvpBattleStartBattleRequest, PvpBattleStartBattleResponse>
{
    protected override void OnSuccess(PvpBattleStartBattleResponse answer) => answer.ApplyParty();
}

/// <summary>Reports how a ranked match ended.</summary>
[ApiPath("/pvpBattle/endBattle", HttpMethod.POST)]
public sealed class PvpBattleEndBattleApi : ApiBase<PvpBattleEndBattleRequest, PvpBattleEndBattleResponse>
{
    protected override void OnSuccess(PvpBattleEndBattleResponse answer)
    {
        answer.ApplyGains();
        if (answer.userPvpBattleSeason is not { } season) return;
        Pvp.SetPlayerCrownColor(season.color);
        // The result counts from the rate before this match. Another device may have fought one since the lobby came.
        Pvp.SetPlayerRate(season.rate - answer.rateDiff - answer.timeBonus);
    }
}

/// <summary>Learns whether the player left a ranked match by closing the game.</summary>
[ApiPath("/pvpBattle/getTaskKillInfo", HttpMethod.GET)]
public sealed class PvpBattleGetTaskKillInfoApi : NoticeApi<PvpBattleGetTaskKillInfoRequest, PvpBattleGetTaskKillInfoResponse>;

/// <summary>Lists the player's attacks or defences of a season.</summary>
[ApiPath("/pvpBattle/getBattleSeasonLog", HttpMethod.GET)]
public sealed class GetBattleSeasonLogApi : ApiBase<GetBattleSeasonLogApiRequest, GetBattleSeasonLogApiResponse>;

/// <summary>Lists the friends who can be challenged to a match.</summary>
[ApiPath("/pvpBattle/getFriendList", HttpMethod.GET)]
public sealed class PvpFriendListApi : ApiBase<PvpFriendListRequest, PvpFriendListResponse>;
