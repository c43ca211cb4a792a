namespace Quillmoor.Server;

/// <summary>The seasons of ranked matches, and what winning a match pays.</summary>
public sealed class MatchTables(TableFolder tables)
{
    public Table<SeasonPlan> Seasons { get; } = tables.Read<SeasonPlan>("Season");
    public Table<RewardBand> RewardBands { get; } = tables.Read<RewardBand>("MatchReward");

    /// <summary>From the lowest rates up.</summary>
    public IEnumerable<RewardBand> BandsOf(string contest) =>
        RewardBands.Where(band => band.contest == contest).OrderBy(band => band.maxRate);
}

/// <summary>A line of Season.csv.</summary>
public sealed class SeasonPlan
{
    [Inline] public ActivePvpBattleSeasonModel row = new();
    public int maxEnergy;

    /// <summary>In seconds, the shortest first. A rated win adds a point to the rate for each that it has stayed below.</summary>
    public int[] timeBonuses = [];

    /// <summary>The calendar's event whose runs are the season's weeks.</summary>
    public string weeks = "";
}

/// <summary>A line of MatchReward.csv. The last band of a contest holds all higher rates too.</summary>
public sealed class RewardBand
{
    public string contest = "";
    public int maxRate;
    public Drop[] rewards = [];
}
