namespace Quillmoor.Screens;

/// <summary>How a duel has ended and what it does to the rate, or its whole log.</summary>
public sealed partial class PvpResultContext : RateContext
{
    [PropertyName] public partial PvpPlayerContext OpponentPlayer { get; set; } = new();

    [PropertyName] public partial bool HasOneParty { get; set; }

    /// <summary>The way on leads to rewards, not back to the lobby.</summary>
    [PropertyName] public partial bool ToReward { get; set; }

    /// <summary>Lost with parties still standing.</summary>
    [PropertyName] public partial bool IsOutOfTurns { get; set; }

    [PropertyName] public partial bool IsLogMode { get; set; }

    /// <summary>Oldest first.</summary>
    [PropertyName] public partial Collection<Context> LogContents { get; }

    [PropertyName] public partial bool IsRateDiffAnimationFinished { get; set; }

    /// <summary>The whole change, to be read when the count is over.</summary>
    [PropertyName] public partial int RateChange { get; set; }

    public static PvpResultContext Of(DuelBattle battle, DuelHudContext hud)
    {
        var result = new PvpResultContext
        {
            MyPlayer = hud.MyPlayer,
            OpponentPlayer = hud.OpponentPlayer,
            IsWin = battle.Duel.IsWin,
            IsOutOfTurns = !battle.Duel.IsWin && !battle.Duel.MyParty.IsAllDead(),
        };
        result.MyPlayer.ShowOutcome(battle.Duel.PartyOf(BattleSide.Player), result.IsWin);
        result.OpponentPlayer.ShowOutcome(battle.Duel.PartyOf(BattleSide.Enemy), !result.IsWin);
        result.HasOneParty = result.MyPlayer.HasOneParty;
        result.LogContents.Refill(battle.Log.Whole);
        return result;
    }

    /// <summary>Begins the outcome's tune, and counts from the rate before the duel.</summary>
    public IEnumerator Announce(int rate, int change)
    {
        ResultMusic.Play(IsWin);
        PLAYER_RATE_TEXT = $"{rate}";
        RateDiff = change;
        RateChange = change;
        if (change != 0)
        {
            yield return new WaitForSecondsRealtime(PauseBeforeCount);
            yield return Count(rate, change, rest => RateDiff = rest);
        }

        IsRateDiffAnimationFinished = true;
    }

    [EventMethod("SelectLog")] void OnSelectLog() => IsLogMode = true;
    [EventMethod("SelectResult")] void OnSelectResult() => IsLogMode = false;
}
