namespace Quillmoor.Screens;

/// <summary>What a won duel has brought: finds, gold and experience, and the rate with its bonus.</summary>
public abstract partial class DuelRewardContext : RateContext
{
    const float PauseAfterCount = 0.2f, PauseBeforeBonus = 0.5f;

    [PropertyName] public partial bool IsShowRateDiff { get; set; }

    // Each part of the change, to be read when its count is over.
    [PropertyName] public partial int CountedChange { get; set; }
    [PropertyName] public partial int CountedBonus { get; set; }

    [PropertyName] public partial FindsContext Finds { get; set; } = new();
    [PropertyName] public partial bool HasFinds { get; set; }

    /// <summary>Gold and experience.</summary>
    [PropertyName] public partial Collection<QuestRewardContext> Rewards { get; }

    public void Fill(DuelRewards rewards, PvpPlayerContext winner)
    {
        MyPlayer = winner;
        Finds.Fill(rewards.Finds);
        HasFinds = !Finds.IsEmpty;
        Rewards.Refill(rewards.Earnings);
    }

    /// <summary>Counts the change, then the bonus. Without a change, the bonus is not shown either.</summary>
    public IEnumerator CountRate(int rate, int change, int bonus)
    {
        PLAYER_RATE_TEXT = $"{rate}";
        RateDiff = change;
        if (change == 0) yield break;

        // The page before has counted it already. Once it has risen again, what stands there is the rate itself.
        string title = RateTitle;
        RateTitle = Texts.Get("DUEL_RATE_RISE");
        IsShowRateDiff = true;
        yield return new WaitForSecondsRealtime(PauseBeforeCount);
        yield return Count(rate, change, rest => RateDiff = rest);
        yield return new WaitForSecondsRealtime(PauseAfterCount);
        IsShowRateDiff = false;
        CountedChange = change;
        if (bonus != 0)
        {
            ShowBonus(bonus);
            yield return new WaitForSecondsRealtime(PauseBeforeBonus);
            yield return Count(rate + change, bonus, rest => ShowBonus(rest));
            yield return new WaitForSecondsRealtime(PauseAfterCount);
            ShowBonus(null);
            CountedBonus = bonus;
        }

        RateTitle = title;
    }

    /// <param name="rest">What is left of the bonus; null hides it.</param>
    protected abstract void ShowBonus(int? rest);
}
