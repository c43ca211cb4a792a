/*
 * Holds a ranked season as the wire sends it, with its dates kept as strings, and the player's
 * standing in it. Each check or countdown reads the date strings anew and measures them against
 * the time the caller passes in, so a changed date counts from the next call. The season, its
 * ranked battles and its free battles have separate windows, and nothing here makes one lie within
 * another. The standing adds its own counts to the energy, rank and rate of LeagueStanding.
 */
namespace Quillmoor.Protocol;

/// <summary>A season of ranked matches.</summary>
public sealed class ActivePvpBattleSeasonModel
{
    public int id;
    public PvPBattleSeasonType type;
    public string nameJP = "";
    public string nameEN = "";
    public string bannerAssetName = "";
    public string bannerSeasonAssetName = "";
    public string bannerMissionAssetName = "";
    public string bannerRookieAssetName = "";
    public int requiredSecondsForRecoveryEnergy;
    public int minMatchingParam;
    public int maxMatchingParam;
    public int initialRate;
    public string startAt = "";
    public string endAt = "";
    public string freeBattleStartAt = "";
    public string freeBattleEndAt = "";
    public string rankingStartAt = "";
    public string rankingEndAt = "";
    public int rankingBattleMaxCount;
    public int maxTurn;
    public int pvpInitialRateGroupId;
    public int targetPvpBattleSeasonId;
    public int taskKillDecreaseRate;
    public int taskKillCountLimit;
    public string newsContentId = "";

    public bool IsDurationSeason(DateTime now) => Period.Of(startAt, endAt).Contains(now);
    public bool IsDurationRateBattle(DateTime now) => Period.Of(rankingStartAt, rankingEndAt).Contains(now);
    /// <summary>
    /// Unlike the two checks above, this one also accepts a window without dates, so a season that
    /// names no free battle times does not shut free battles out.
    /// </summary>
    public bool IsDurationFreeBattle(DateTime now) => Period.Of(freeBattleStartAt, freeBattleEndAt).IsUndatedOrContains(now);

    public TimeSpan GetSeasonRemainingTime(DateTime now) => WireTime.Until(endAt, now);
    public TimeSpan GetRankingBattleRemainingTime(DateTime now) => WireTime.Until(rankingEndAt, now);
    [UnusedByGame] public TimeSpan GetFreeBattleRemainingTime(DateTime now) => WireTime.Until(freeBattleEndAt, now);
}

/// <summary>The player's standing in a season.</summary>
[Updatable]
public sealed partial class UserPvpBattleSeasonModel : LeagueStanding
{
    public int pvpBattleSeasonId;
    public int rankingBattleCurrentCount;
    public int targetRate;
}
