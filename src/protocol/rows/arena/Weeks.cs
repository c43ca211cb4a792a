namespace Quillmoor.Protocol;

/// <summary>A week of a season, with a ranking of its own.</summary>
public sealed class ActivePvpBattleWeeklyModel
{
    public int id;
    public int pvpBattleSeasonId;
    public int weekId;
    public string openAt = "";
    public string closeAt = "";
    public string displayCloseAt = "";

    public bool IsDurationWeekly(DateTime now) => Period.Of(openAt, closeAt).Contains(now);

    /// <summary>The week runs, or its result is still on display.</summary>
    public bool IsDurationWeeklyDisp(DateTime now) => Period.Of(openAt, displayCloseAt).Contains(now);

    /// <summary>The week is over, but its result is still on display.</summary>
    public bool IsDurationWeeklyDispOnly(DateTime now) => Period.Of(closeAt, displayCloseAt).Contains(now);

    public bool IsEndWeekly(DateTime now) => WireTime.Parse(closeAt) is not { } close || close < now;

    public TimeSpan GetRemainingTime(DateTime now) => WireTime.Until(closeAt, now);
}

/// <summary>The player's standing in a week.</summary>
[Updatable]
public sealed partial class UserPvpBattleWeeklyModel
{
    public int id;
    public int userId;
    public int pvpBattleSeasonId;
    public int weekId;
    public int wins;
    public int rankOrder;
}
