namespace Quillmoor.Screens;

/// <summary>Where the present stands against the days that are rewarded.</summary>
public enum RewardPeriodState { Before, Doing, End }

/// <summary>Tells what the daily ranking of an evolution item wins, and on which days.</summary>
public sealed partial class DailyRankingRewardDialogContext : Context
{
    // The two dates are whole days in Japan.
    static readonly TimeSpan ToFirstSecond = TimeSpan.FromHours(-9), ToLastSecond = new(14, 59, 59);

    public DailyRankingRewardDialogContext(DungeonEvolutionItemRankingModel ranking, DateTime now)
    {
        var start = WireTime.Parse(ranking.rewardRankingStartDate) + ToFirstSecond;
        var end = WireTime.Parse(ranking.rewardRankingEndDate) + ToLastSecond;
        (State, StateText) = now < start ? (RewardPeriodState.Before, Texts.Get("DAILY_RANKING_STATE_BEFORE"))
            : now <= end ? (RewardPeriodState.Doing, Texts.Get("DAILY_RANKING_STATE_DOING"))
            : (RewardPeriodState.End, Texts.Get("DAILY_RANKING_STATE_END"));
        Text = Texts.Format("DAILY_RANKING_REWARD_TEXT", Write(start), Write(end), ranking.GetRewardName());
    }

    [PropertyName] public partial RewardPeriodState State { get; set; }
    [PropertyName] public partial string StateText { get; set; }
    [PropertyName] public partial string Text { get; set; }

    static string Write(DateTime? time) => time?.ToLanguageTime().ToDisplayShortTime() ?? "";

    [EventMethod] void SelectOK() => Close();
}
