using System.Globalization;

namespace Quillmoor.Screens;

/// <summary>Where the player stands in a ranking: a medal for the first three, a number for all others.</summary>
public sealed partial class OwnRankingContext : Context
{
    const int Medals = 3;

    OwnRankingContext(int rank, int score)
    {
        bool hasMedal = rank is >= 1 and <= Medals;
        RankingBase = hasMedal ? rank : Medals + 1;
        Ranking = hasMedal ? "" : rank == 0 ? "－" : rank.ToString(CultureInfo.InvariantCulture);
        Score = score;
    }

    [PropertyName] public partial string Ranking { get; set; }
    [PropertyName] public partial int RankingBase { get; set; }

    /// <summary>The damage dealt, or the items gathered.</summary>
    [PropertyName] public partial int Score { get; set; }

    public static OwnRankingContext In(DamageRankingListModel? list) =>
        list?.userRankings.FirstOrDefault(row => row.isOwn) is { } own ? new(own.ranking, own.totalDamage) : new(0, 0);

    public static OwnRankingContext In(EvolutionItemRankingListModel? list) =>
        list?.userRankings.FirstOrDefault(row => row.isOwn) is { } own ? new(own.ranking, own.amount) : new(0, 0);
}
