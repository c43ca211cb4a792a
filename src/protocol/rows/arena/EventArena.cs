namespace Quillmoor.Protocol;

/// <summary>An event of the event arena, with its rules.</summary>
public sealed class EventArenaEventModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public string bannerAssetName = "";
    public string bannerMissionAssetName = "";
    public string newsContentId = "";
    public int requiredSecondsForRecoveryEnergy;
    public string startAt = "";
    public string endAt = "";
    public string displayStartAt = "";
    public string displayEndAt = "";
    public int battleEndBufferForApi;
    public int battleEndBufferForBatch;
    public int maxTurn;
    public int taskKillDecreaseRate;
    public int taskKillCountLimit;
    public int primaryCt;
    public int onlyRaremon; // 0: no rule, 1: only rare monsters, else none of them
    public string rarity = "";
    public int partySkillId;
    public string ruleTextJa = "";
    public string ruleTextEn = "";
    public string ruleTextShortJa = "";
    public string ruleTextShortEn = "";
    public int allowSameMonster;
    public string elementType = "";
    public string attackType = "";

    public bool IsDurationSeason(DateTime now) => Period.Of(displayStartAt, displayEndAt).Contains(now);

    public bool IsDurationBattle(DateTime now) => Period.Of(startAt, endAt).Contains(now);

    /// <summary>The event is announced, but its battles have not begun.</summary>
    public bool IsReady(DateTime now) => Period.Of(displayStartAt, startAt).Contains(now);

    public bool IsEndBattle(DateTime now) => WireTime.Parse(endAt) < now;

    public TimeSpan GetSeasonRemainingTime(DateTime now) => WireTime.Until(endAt, now);
}

/// <summary>The player's standing and energy in an event.</summary>
[Updatable]
public sealed partial class UserEventArenaEventModel
{
    public int pvpBattleEventId;
    public int maxEnergy;
    public int currentEnergy;
    public int rankOrder;
    public int rate;
    public string endRecoveryEnergyAt = "";
    public int color;
    public int winStreakCount;

    public void UpdateWithoutRate(UserEventArenaEventModel other)
    {
        int heldRate = rate;
        Update(other);
        rate = heldRate;
    }
}
