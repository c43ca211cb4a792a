namespace Quillmoor.Server;

/// <summary>Ranked matches: their page, and a match from the search to its result.</summary>
sealed class MatchEndpoints(Player player)
{
    [Post("/pvpBattle/showTop")]
    public PvpBattleShowTopResponse Top(PvpBattleShowTopRequest request)
    {
        var season = Season.Of(player);
        season.Matches.DropUnstarted();
        int defenceGain = season.Defences.UntoldGain(request.read);
        var standing = season.DescribeStanding();
        int week = season.PresentWeek;
        var arena = Arena.Opening(player);
        return new()
        {
            activePvpBattleSeasons = [season.Describe()],
            userPvpBattleSeasons = [standing],
            activePvpBattleWeeklys = [season.DescribeWeek(week), season.DescribeWeek(week + 1)],
            userPvpBattleWeeklys = [season.DescribeWins(week)],
            color = standing.color,
            defenceRate = defenceGain,
            eventArenaOpenFlag = (int)arena.Phase,
            eventArenaPeriod = arena.TurningPoint,
            masterDataList = new MasterDataListModel { eggs = [.. player.Content.Items.EggsByRarity] },
        };
    }

    [Get("/pvpBattle/getTaskKillInfo")]
    public PvpBattleGetTaskKillInfoResponse Leaving(PvpBattleGetTaskKillInfoRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        var (hasLeft, times) = season.Matches.TellOfLeaving(request.read);
        return new() { pvpBattleSeason = season.Describe(), isTaskKilled = hasLeft ? 1 : 0, taskKillCount = times };
    }

    [Post("/pvpBattle/searchBattleTargets")]
    public PvpBattleMatchingResponse Search(PvpBattleMatchingRequest request)
    {
        var matches = Season.Of(player, request.pvpBattleSeasonId).Matches;
        var found = matches.Find(KindOf(request.battleType), request.targetUserId, request.endsBattle != false);
        return found.Into(new PvpBattleMatchingResponse
        {
            user = found.UserFor(player),
            userType = found.Opponent.IsMadeUp ? MatchingUserType.NonPlayerCharacter : MatchingUserType.Player,
            userPvpBattleSeason = found.Standing,
        });
    }

    // From here on the kind is the open match's, whatever the request says of it.
    [Post("/pvpBattle/consumePvpStamina")]
    public PvpConsumeStaminaResponse Pay(PvpConsumeStaminaRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        season.Matches.Pay(request.userPvpBattleLogId, request.targetUserId);
        return new() { userPvpBattleSeason = season.DescribeStanding() };
    }

    [Post("/pvpBattle/startBattle")]
    public PvpBattleStartBattleResponse Start(PvpBattleStartBattleRequest request)
    {
        var matches = Season.Of(player, request.pvpBattleSeasonId).Matches;
        return matches.Start(request.attackPartyType, request.targetUserId, new PvpBattleStartBattleResponse());
    }

    /// <summary>A season that has begun during the match has no such match open, which makes it a forced loss.</summary>
    [Post("/pvpBattle/endBattle")]
    public PvpBattleEndBattleResponse End(PvpBattleEndBattleRequest request)
    {
        var season = Season.Of(player);
        var answer = new PvpBattleEndBattleResponse();
        answer.timeBonus = season.Matches.End(request.result, request.targetUserId, answer)?.Bonus ?? 0;
        answer.userPvpBattleSeason = season.DescribeStanding();
        return answer;
    }

    static MatchKind KindOf(PvPBattleType battleType) => battleType switch
    {
        PvPBattleType.RATE => MatchKind.Rated,
        PvPBattleType.FREE => MatchKind.Free,
        PvPBattleType.FRIEND => MatchKind.Friendly,
        _ => throw Refusal.Invalid("There is no such kind of match."),
    };
}
