namespace Quillmoor.Server;

/// <summary>The made-up players, and what all players are ranked in.</summary>
public sealed class OtherPlayerTables
{
    readonly Dictionary<string, Contest> contestsByName;

    public OtherPlayerTables(TableFolder tables)
    {
        Rivals = tables.Read<Rival>("Rival", rival => rival.id);
        Contests = tables.Read<Contest>("Contest");
        Prizes = tables.Read<ContestPrize>("ContestPrize");
        Gatherings = tables.Read<DungeonEvolutionItemRankingModel>("DungeonEvolutionItemRanking");
        contestsByName = Contests.By(contest => contest.name);
    }

    public Catalog<Rival> Rivals { get; }
    public Table<Contest> Contests { get; }
    public Table<ContestPrize> Prizes { get; }
    public Table<DungeonEvolutionItemRankingModel> Gatherings { get; }

    public Contest? FindContest(string name) => contestsByName.GetValueOrDefault(name);

    public Contest Contest(string name) => FindContest(name) ?? throw Contests.Mistake($"there is no contest '{name}'.");

    /// <summary>The best first.</summary>
    public IEnumerable<ContestPrize> PrizesOf(string contest) =>
        Prizes.Where(prize => prize.contest == contest).OrderBy(prize => prize.lastPlace);

    public Reward[] PrizeFor(string contest, int place) =>
        PrizesOf(contest).FirstOrDefault(prize => place >= 1 && place <= prize.lastPlace)?.rewards ?? [];
}

/// <summary>A line of ContestPrize.csv: what the places down to this one get, unless an earlier line reaches them.</summary>
public sealed class ContestPrize
{
    public const int AllOthers = int.MaxValue;

    public string contest = "";
    public int lastPlace = AllOthers;
    public Reward[] rewards = [];
}
