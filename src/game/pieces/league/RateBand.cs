namespace Quillmoor.Screens;

/// <summary>A stretch of rates within which a won match pays the same. The last has no upper end.</summary>
public sealed record RateBand(int LowestRate, PvpRewardInfoModel Pay, bool IsLast)
{
    public string Text => Texts.Format(LeagueTexts.RateBand, LowestRate, IsLast ? "" : Pay.maxRate);

    /// <summary>From the lowest band up; each begins where the one before has ended.</summary>
    public static RateBand[] Of(IEnumerable<PvpRewardInfoModel> rows)
    {
        var sorted = rows.OrderBy(row => row.maxRate).ToList();
        return [.. sorted.Select((row, index) => new RateBand(index == 0 ? 0 : sorted[index - 1].maxRate + 1, row, row == sorted[^1]))];
    }

    public bool Holds(int rate) => LowestRate <= rate && (IsLast || rate <= Pay.maxRate);
}
