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

    /// <summary>Whether a party must consist of rare monsters, or of none; null when the event does not care.</summary>
    public bool? RareMonsterRule => onlyRaremon == 0 ? null : onlyRaremon == 1;

    // These three narrow a choice of the monster filter, a set of bits, to what the event allows.
    public int NarrowRarities(int choice) => Narrow(choice, rarity, firstBit: 1, anyBit: 256);
    public int NarrowElements(int choice) => Narrow(choice, elementType, firstBit: 0, anyBit: 256);
    public int NarrowAttackTypes(int choice) => Narrow(choice, attackType, firstBit: 1, anyBit: 16);

    static int Narrow(int choice, string allowedValues, int firstBit, int anyBit)
    {
        if (allowedValues == "") return choice;
        int allowed = PackedList.Integers(allowedValues).Aggregate(0, (bits, value) => bits | 1 << (value - firstBit));
        // The extra bit keeps an empty overlap from reading as "no choice made", which would let everything through.
        return choice == 0 ? allowed : allowed & choice | anyBit;
    }
}

/// <summary>The player's standing in an event.</summary>
[Updatable]
public sealed partial class UserEventArenaEventModel : LeagueStanding
{
    public int pvpBattleEventId;
    public int winStreakCount;

    public void UpdateWithoutRate(UserEventArenaEventModel other)
    {
        int heldRate = rate;
        Update(other);
        rate = heldRate;
    }
}
