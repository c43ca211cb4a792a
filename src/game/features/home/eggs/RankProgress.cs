using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Where the player stands with the eggs that the server has not heard of yet: each is a point of experience.</summary>
readonly record struct RankProgress(PlayerRankModel Rank, int Exp)
{
    public static RankProgress? With(int unreportedEggs)
    {
        if (Master.GetPlayerRank(User.User.rank) is not { } rank) return null;
        int exp = User.User.exp + unreportedEggs;
        while (exp >= rank.requiredExpToNext && Master.GetPlayerRank(rank.rank + 1) is { } next)
            (rank, exp) = (next, exp - rank.requiredExpToNext);
        return new RankProgress(rank, exp);
    }

    /// <summary>The window for a rank that the server has yet to grant.</summary>
    public static RankUpContext Announce(PlayerRankModel rank)
    {
        var header = Hub.Header;
        return new RankUpContext
        {
            BeforeRank = rank.rank - 1,
            AfterRank = rank.rank,
            BeforeCurrentStamina = header.CurrentStamina,
            BeforeMaxStamina = header.MaxStamina,
            AfterCurrentStamina = StaminaCalculator.AfterRankUp(header.CurrentStamina, rank.maxEnergy),
            AfterMaxStamina = rank.maxEnergy,
        };
    }

    public void ShowIn(GlobalHeaderContext header)
    {
        header.Rank = Rank.rank;
        header.CurrentExp = Exp;
        header.NextExp = Rank.requiredExpToNext;
        header.ExpRate = Rank.RateOf(Exp);
    }
}
