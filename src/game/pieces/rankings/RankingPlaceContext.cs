namespace Quillmoor.Screens;

/// <summary>A place in a ranking with its score: a medal for the first three, a number for all others, a dash for none.</summary>
public partial class RankingPlaceContext : Context
{
    const int Medals = 3;

    /// <param name="place">From 1; 0 for none.</param>
    /// <param name="score">What the ranking is ordered by.</param>
    public RankingPlaceContext(int place, int score)
    {
        Place = place;
        InTopThree = place is >= 1 and <= Medals;
        IsUnranked = place == 0;
        RankingBase = InTopThree ? place : Medals + 1;
        Ranking = InTopThree ? "" : IsUnranked ? "－" : $"{place}";
        Score = score;
    }

    public int Place { get; }

    [PropertyName] public partial bool InTopThree { get; set; }
    [PropertyName] public partial bool IsUnranked { get; set; }

    /// <summary>The number of the medal; 4 without one.</summary>
    [PropertyName] public partial int RankingBase { get; set; }

    /// <summary>What is written in place of a medal.</summary>
    [PropertyName] public partial string Ranking { get; set; }
    [PropertyName] public partial int Score { get; set; }
}
