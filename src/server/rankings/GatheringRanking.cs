namespace Quillmoor.Server;

/// <summary>How many of an evolution item each player has won in an event's dungeon. Every game day has a ranking of its own.</summary>
sealed class GatheringRanking(Player player, DungeonEvolutionItemRankingModel row)
{
    readonly Run whole = Run.Of(row.startAt, row.endAt);

    public int ItemId => row.evolutionItemId;

    /// <summary>The game day that is being counted, or else the nearest that is.</summary>
    public int PresentDay => Nearest(GameDay.Of(player.Now));

    int FirstDay => GameDay.Of(whole.Opens);

    int LastDay => GameDay.Of(whole.Closes.AddTicks(-1));

    // The window marks those who are in line for the day's prize, not all who will get something.
    int? PlacesForTheTopPrize => player.Content.Others.PrizesOf(ContestOf(row)).FirstOrDefault()?.lastPlace;

    public static string ContestOf(DungeonEvolutionItemRankingModel row) => $"gathering:{row.evolutionItemId}";

    public static GatheringRanking? In(Player player, int dungeonId) =>
        player.Content.Others.Gatherings.FirstOrDefault(row => row.dungeonId == dungeonId) is { } row ? new(player, row) : null;

    public void Count(IEnumerable<Reward> won)
    {
        int amount = won.Where(reward => reward.Kind == GameObjectType.EvolutionItem && reward.Id == ItemId).Sum(reward => reward.Amount);
        if (amount > 0 && whole.IsOpen(player.Now)) RankingOf(PresentDay).Add(player.AsPerson, amount);
    }

    public DungeonEvolutionItemRankingModel Describe()
    {
        var described = WireJson.Copy(row);
        described.endAt = WireTime.LastSecondBefore(row.endAt);
        described.rewardRankingStartDate = GameDay.Write(FirstDay);
        described.rewardRankingEndDate = GameDay.Write(LastDay);
        return described;
    }

    public int PageCount(int day) => RankingOf(day).PageCount;

    public EvolutionItemRankingListModel OwnPage() => Page(PresentDay, number: 1, isOwn: true);

    public EvolutionItemRankingListModel Page(int day, int number, bool isOwn)
    {
        var page = RankingOf(day).Page(player.AsPerson, number, isOwn);
        return new EvolutionItemRankingListModel
        {
            evolutionItemId = ItemId,
            date = GameDay.Write(Nearest(day)),
            pageNum = page.Number,
            pageSize = Ranking.PageSize,
            userRankings = Array.ConvertAll(page.Rows, Row),
        };
    }

    int Nearest(int day) => Math.Clamp(day, FirstDay, LastDay);

    Ranking RankingOf(int day)
    {
        day = Nearest(day);
        var closes = GameDay.StartOf(day + 1);
        return new Ranking(player.Transaction, ContestOf(row), new Run(GameDay.StartOf(day), closes, closes));
    }

    EvolutionItemRankingModel Row(Standing standing) => new()
    {
        ranking = standing.Place,
        username = standing.Person.NameFor(player),
        amount = standing.Score,
        leaderMonsterId = standing.Person.LeaderSpecies,
        isOwn = standing.Person.Id == player.Id,
        isRewardReserved = standing.Place >= 1 && standing.Place <= PlacesForTheTopPrize,
    };
}
