using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches the event arena's events and their bonuses.</summary>
[ApiPath("/pvpBattleEvent/showTop", HttpMethod.POST)]
public sealed class EventArenaShowTopApi : NoticeApi<EventArenaShowTopRequest, EventArenaShowTopResponse>
{
    protected override void OnSuccess(EventArenaShowTopResponse answer)
    {
        if (answer.monsterSpecificBuffList.Length > 0) Pvp.SetEventArenaSpecialBuff(answer.monsterSpecificBuffList);
        if (answer.monsterWinResultBuffList.Length > 0) Pvp.SetEventArenaHoldingMonsterBuff(answer.monsterWinResultBuffList);
    }
}

/// <summary>Finds an opponent in the event arena.</summary>
[ApiPath("/pvpBattleEvent/searchBattleTargets", HttpMethod.POST)]
public sealed class EventArenaBattleMatchingApi : ApiBase<EventArenaBattleMatchingRequest, EventArenaBattleMatchingResponse>
{
    protected override void OnSuccess(EventArenaBattleMatchingResponse answer)
    {
        // Unlike for a ranked match, whatever the answer leaves out stays as it was.
        if (answer.user is not null) Pvp.SetMatchingUser(answer.user);
        if (answer.userId != "") Pvp.SetMatchingUserId(answer.userId);
        if (answer.userPvpBattleEvent is { } standing)
        {
            Pvp.SetOpponentPlayerRate(standing.rate);
            Pvp.SetOpponentPlayerCrownColor(standing.color);
        }
        if (answer.userMonsterParties.Length > 0) Pvp.SetMatchingUserMonsterParties(answer.userMonsterParties);
        if (answer.userMonsters.Length > 0) Pvp.SetMatchingUserMonsters(answer.userMonsters);
        if (answer.targetUserStarEvolutionMonsters.Length > 0) Pvp.SetMatchingUserStars(answer.targetUserStarEvolutionMonsters);
        if (answer.targetUserFormations.Length > 0) Pvp.SetMatchingUserFormations(answer.targetUserFormations);
        if (answer.userPvpBattleLogId != 0) Pvp.SetUserPvpBattleLogId(answer.userPvpBattleLogId);
    }
}

/// <summary>Pays the energy for a matched event battle.</summary>
[ApiPath("/pvpBattleEvent/consumePvpStamina", HttpMethod.POST)]
public sealed class EventArenaConsumeStaminaApi : ApiBase<EventArenaConsumeStaminaRequest, EventArenaConsumeStaminaResponse>
{
    protected override void OnSuccess(EventArenaConsumeStaminaResponse answer)
    {
        if (answer.userPvpBattleEvent is { } standing) Pvp.SetActiveUserEventArenaEventWithoutRate(standing);
    }
}

/// <summary>Starts an event battle.</summary>
[ApiPath("/pvpBattleEvent/startBattle", HttpMethod.POST)]
public sealed class EventArenaStartBattleApi : ApiBase<EventArenaStartBattleRequest, EventArenaStartBattleResponse>
{
    protected override void OnSuccess(EventArenaStartBattleResponse answer) => answer.ApplyParty();
}

/// <summary>Reports how an event battle ended.</summary>
[ApiPath("/pvpBattleEvent/endBattle", HttpMethod.POST)]
public sealed class EventArenaEndBattleApi : ApiBase<EventArenaEndBattleRequest, EventArenaEndBattleResponse>
{
    protected override void OnSuccess(EventArenaEndBattleResponse answer)
    {
        answer.ApplyGains();
        if (answer.userPvpBattleEvent is { } standing)
        {
            Pvp.SetActiveUserEventArenaEvent(standing);
            // The result counts from the rate before this battle.
            Pvp.SetActiveUserEventArenaEventRate(standing.rate - answer.rateDiff - answer.winStreakRateBonus);
        }
        User.UpdateComebackFlag(answer.autoQuestPlayFlag);
    }
}

/// <summary>Learns whether the player left an event battle by closing the game.</summary>
[ApiPath("/pvpBattleEvent/getTaskKillInfo", HttpMethod.GET)]
public sealed class EventArenaGetTaskKillInfoApi : NoticeApi<EventArenaGetTaskKillInfoRequest, EventArenaGetTaskKillInfoResponse>;

/// <summary>Lists the player's attacks or defences of an event.</summary>
[ApiPath("/pvpBattleEvent/getBattleEventLog", HttpMethod.GET)]
public sealed class GetBattleEventLogApi : ApiBase<GetBattleEventLogRequest, GetBattleEventLogResponse>;

/// <summary>Lists the friends who can be challenged in the event arena.</summary>
[ApiPath("/pvpBattleEvent/getFriendList", HttpMethod.GET)]
public sealed class EventArenaFriendListApi : ApiBase<EventArenaFriendListRequest, EventArenaFriendListResponse>;
