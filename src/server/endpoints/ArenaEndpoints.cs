namespace Quillmoor.Server;

/// <summary>The event arena: its page with its panels, and a battle from the search to its result.</summary>
sealed class ArenaEndpoints(Player player)
{
    [Post("/pvpBattleEvent/showTop")]
    public EventArenaShowTopResponse Top(EventArenaShowTopRequest request)
    {
        if (!Arena.IsSwitchedOn(player.Content)) return new();
        var arena = Arena.Of(player);
        arena.Matches.DropUnstarted();
        int defenceGain = arena.Defences.UntoldGain(request.read);
        return new()
        {
            activePvpBattleEvents = [arena.Describe()],
            userPvpBattleEvents = [arena.DescribeStanding()],
            defenceRate = defenceGain,
            monsterSpecificBuffList = arena.Bonuses.ForFighting,
            monsterWinResultBuffList = arena.Bonuses.ForOwning,
        };
    }

    [Get("/pvpBattleEvent/getTaskKillInfo")]
    public EventArenaGetTaskKillInfoResponse Leaving(EventArenaGetTaskKillInfoRequest request)
    {
        var arena = Arena.Of(player, request.pvpBattleEventId);
        var (hasLeft, times) = arena.Matches.TellOfLeaving(request.read);
        return new() { pvpBattleEvent = arena.Describe(), isTaskKilled = hasLeft, taskKillCount = times };
    }

    /// <summary>An answer without a user means that there is nobody to fight.</summary>
    [Post("/pvpBattleEvent/searchBattleTargets")]
    public EventArenaBattleMatchingResponse Search(EventArenaBattleMatchingRequest request)
    {
        var matches = Arena.Of(player, request.pvpBattleEventId).Matches;
        var pairing = matches.TryFind(KindOf(request.battleType), request.targetUserId, request.endsBattle != false);
        if (pairing is not { } found) return new();
        return found.Into(new EventArenaBattleMatchingResponse { user = found.UserFor(player), userPvpBattleEvent = found.Standing });
    }

    [Post("/pvpBattleEvent/consumePvpStamina")]
    public EventArenaConsumeStaminaResponse Pay(EventArenaConsumeStaminaRequest request)
    {
        var arena = Arena.Of(player, request.pvpBattleEventId);
        arena.Matches.Pay(request.userPvpBattleLogId, request.targetUserId);
        return new() { userPvpBattleEvent = arena.DescribeStanding() };
    }

    [Post("/pvpBattleEvent/startBattle")]
    public EventArenaStartBattleResponse Start(EventArenaStartBattleRequest request)
    {
        var matches = Arena.Of(player, request.pvpBattleEventId).Matches;
        return matches.Start(request.attackPartyType, request.targetUserId, new EventArenaStartBattleResponse());
    }

    /// <summary>An event that has come on show during the battle has no such match open, which makes it a forced loss.</summary>
    [Post("/pvpBattleEvent/endBattle")]
    public EventArenaEndBattleResponse End(EventArenaEndBattleRequest request)
    {
        var arena = Arena.Of(player);
        var answer = new EventArenaEndBattleResponse();
        if (arena.Matches.End(request.result, request.targetUserId, answer) is { } result)
        {
            answer.winStreakRateBonus = result.Bonus;
            answer.specialDropList = LeagueLists.SpecialDrops(result.Chances);
        }
        answer.userPvpBattleEvent = arena.DescribeStanding();
        return answer;
    }

    [Get("/pvpBattleEvent/getRankingInfo")]
    public EventArenaGetRankingInfoResponse LadderInfo(EventArenaGetRankingInfoRequest request)
    {
        var arena = Arena.Of(player, request.pvpBattleEventId);
        return new() { pvpBattleEvent = arena.Describe(), maxPageNum = arena.Ladder.PageCount };
    }

    [Get("/pvpBattleEvent/getRanking")]
    public EventArenaGetRankingResponse Ladder(EventArenaGetRankingRequest request)
    {
        var arena = Arena.Of(player, request.pvpBattleEventId);
        var page = arena.Ladder.Page(player.AsPerson, request.pageNum, request.isOwn);
        return new() { pageNum = page.Number, rankingList = arena.Lists.Rows(page) };
    }

    [Get("/pvpBattleEvent/getBattleEventLog")]
    public GetBattleEventLogResponse Log(GetBattleEventLogRequest request) =>
        new() { userPvpBattleEventLogList = Arena.Of(player, request.pvpBattleEventId).Lists.Log(ofAttacks: request.isAttack != 0) };

    [Get("/pvpBattleEvent/getFriendList")]
    public EventArenaFriendListResponse Friends(EventArenaFriendListRequest request)
    {
        var lists = Arena.Of(player, request.pvpBattleEventId).Lists;
        return new() { friendList = lists.Friends(), userData = lists.FriendRow(player.AsPerson) };
    }

    [Get("/pvpBattleEvent/getRewardInfo")]
    public EventArenaGetRewardInfoResponse Rewards(EventArenaGetRewardInfoRequest request)
    {
        var arena = Arena.Of(player, request.pvpBattleEventId);
        return arena.Lists.RewardsInto(new EventArenaGetRewardInfoResponse { pvpBattleEvent = arena.Describe() });
    }

    static MatchKind KindOf(EventArenaBattleType battleType) => battleType switch
    {
        EventArenaBattleType.RATE => MatchKind.Rated,
        EventArenaBattleType.FRIEND => MatchKind.Friendly,
        _ => throw Refusal.Invalid("There is no such kind of battle."),
    };
}
