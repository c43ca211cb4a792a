namespace Quillmoor.Screens;

/// <summary>One past match: against whom, how it ended, and what it did to the rate.</summary>
public abstract partial class LeagueLogRowContext : OpponentRowContext
{
    protected LeagueLogRowContext(BattleSeasonLogModel match)
        : base(match.targetUserName, match.targetRate, match.color, match.partyMonsterIdList)
    {
        IsWin = match.result == PvPResultType.WON;
        IsAddRate = match.diffRate > 0;
        ChangeRateText = match.diffRate.ToString("+0;-0;-0");
        DateText = WireTime.Parse(match.createdAt)?.ToLanguageTime().ToString("yyyy/MM/dd HH:mm:ss") ?? "";
        ResultText = Texts.Get(IsWin ? "PVP_BATTLELOG_WON" : "PVP_BATTLELOG_LOST");
    }

    [PropertyName] public partial bool IsWin { get; set; }

    /// <summary>Empty for a match without a result, which then has no mark either.</summary>
    [PropertyName] public partial string ResultText { get; set; }
    [PropertyName] public partial bool IsAddRate { get; set; }
    [PropertyName] public partial string ChangeRateText { get; set; }
    [PropertyName] public partial string DateText { get; set; }

    /// <summary>Empty where the length of a match is not told.</summary>
    [PropertyName] public partial string BattleTimeText { get; set; } = "";
}
