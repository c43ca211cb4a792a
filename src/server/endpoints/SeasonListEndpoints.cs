namespace Quillmoor.Server;

/// <summary>The panels of the page of ranked matches: three rankings, past matches, friends to fight, and the rewards.</summary>
sealed class SeasonListEndpoints(Player player)
{
    [Get("/pvpBattle/getRankingInfo")]
    public PvpBattleGetRankingInfoResponse LadderInfo(PvpBattleGetRankingInfoRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        return new() { pvpBattleSeason = season.Describe(), maxPageNum = season.Ladder.PageCount };
    }

    [Get("/pvpBattle/getRanking")]
    public PvpBattleGetRankingResponse Ladder(PvpBattleGetRankingRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        var page = season.Ladder.Page(player.AsPerson, request.pageNum, request.isOwn);
        return new() { pageNum = page.Number, rankingList = season.Lists.Rows(page) };
    }

    [Get("/pvpBattle/getRookieRankingInfo")]
    public PvpBattleGetRookieRankingInfoResponse RookieInfo(PvpBattleGetRookieRankingInfoRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        return new()
        {
            pvpBattleSeason = season.Describe(),
            maxPageNum = season.Rookies.PageCount,
            rookieRankingUser = season.IsRookie(player.AsPerson),
        };
    }

    [Get("/pvpBattle/getRookieRanking")]
    public PvpBattleGetRookieRankingResponse Rookies(PvpBattleGetRookieRankingRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        var page = season.Rookies.Page(player.AsPerson, request.pageNum, request.isOwn);
        return new() { pageNum = page.Number, rankingList = season.Lists.Rows(page) };
    }

    [Get("/pvpBattle/getRankingWeeklyInfo")]
    public PvpBattleGetWeeklyRankingInfoResponse WeekInfo(PvpBattleGetWeeklyRankingInfoRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        return new() { maxPageNum = season.WinsOf(request.weekId).PageCount, pvpBattleSeason = season.DescribeWeek(request.weekId) };
    }

    [Get("/pvpBattle/getRankingWeekly")]
    public PvpBattleGetWeeklyRankingResponse Week(PvpBattleGetWeeklyRankingRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        var page = season.WinsOf(request.weekId).Page(player.AsPerson, request.pageNum, request.isOwn);
        return new()
        {
            pageNum = page.Number,
            rankingList = Array.ConvertAll(page.Rows, standing => new WeeklyRankingModel
            {
                ranking = standing.Place,
                userName = standing.Person.NameFor(player),
                wins = standing.Score,
                partyList = season.Lists.PartiesOf(standing.Person),
                isOwn = standing.Person.Id == player.Id,
            }),
        };
    }

    [Get("/pvpBattle/getBattleSeasonLog")]
    public GetBattleSeasonLogApiResponse Log(GetBattleSeasonLogApiRequest request) =>
        new() { userPvpBattleSeasonLogList = Season.Of(player, request.pvpBattleSeasonId).Lists.Log(ofAttacks: request.isAttack != 0) };

    [Get("/pvpBattle/getFriendList")]
    public PvpFriendListResponse Friends(PvpFriendListRequest request)
    {
        var lists = Season.Of(player, request.pvpBattleSeasonId).Lists;
        return new() { friendList = lists.Friends(), userData = lists.FriendRow(player.AsPerson) };
    }

    [Get("/pvpBattle/getRewardInfo")]
    public PvpGetRewardInfoResponse Rewards(PvpGetRewardInfoRequest request)
    {
        var season = Season.Of(player, request.pvpBattleSeasonId);
        return season.Lists.RewardsInto(new PvpGetRewardInfoResponse { pvpBattleSeason = season.Describe() });
    }
}
