namespace Quillmoor.Api;

public sealed partial class PvpDataCache
{
    readonly List<EventArenaSpecialBuffModel> specialBuffs = [];
    readonly List<EventArenaHoldingMonsterBuffModel> holdingBuffs = [];

    public EventArenaEventModel? ActiveEventArena { get; set; }
    public UserEventArenaEventModel ActiveUserEventArena { get; } = new();

    /// <summary>Takes the player's standing in the event on show, if it is among these, but not its rate.</summary>
    public void SetActiveUserEventArenaEvent(UserEventArenaEventModel[] records)
    {
        if (Array.Find(records, record => record.pvpBattleEventId == ActiveEventArena?.id) is { } active)
            SetActiveUserEventArenaEventWithoutRate(active);
    }

    public void SetActiveUserEventArenaEvent(UserEventArenaEventModel record) => ActiveUserEventArena.Update(record);

    /// <summary>Leaves the old rate, from which the result screen counts to the new one.</summary>
    public void SetActiveUserEventArenaEventWithoutRate(UserEventArenaEventModel record) => ActiveUserEventArena.UpdateWithoutRate(record);

    public void SetActiveUserEventArenaEventRate(int rate) => ActiveUserEventArena.rate = rate;

    public List<EventArenaSpecialBuffModel> GetEventArenaSpecialBuffList() => specialBuffs;
    public void SetEventArenaSpecialBuff(EventArenaSpecialBuffModel[]? received) => specialBuffs.Refill(received);

    public List<EventArenaHoldingMonsterBuffModel> GetEventArenaHoldingMonsterBuffList() => holdingBuffs;
    public void SetEventArenaHoldingMonsterBuff(EventArenaHoldingMonsterBuffModel[]? received) => holdingBuffs.Refill(received);

    /// <summary>The bonus for fighting with this monster, as a fraction.</summary>
    public float GetEventArenaSpecialBuffValue(int eventId, UserMonsterModel userMonster) =>
        Caches.Master.GetMonster(userMonster.monsterId) is { } monster
            ? GetEventArenaSpecialBuffValue(eventId, monster, monster.LimitOverRule.GetSteps(userMonster.limitOverMonsterCount))
            : 0;

    public float GetEventArenaSpecialBuffValue(int eventId, MonsterModel monster, int limitOverCount)
    {
        if (specialBuffs.Find(buff => buff.pvpBattleEventId == eventId && buff.monsterId == monster.id) is not { } special) return 0;
        if (special.GetPercent(monster.LimitOverRule.GetBonusIndex(limitOverCount)) is { } percent) return percent / 100;
        LogShortBonusList();
        return 0;
    }

    /// <summary>Calls back with the factors on drops and on the rate that the player's monsters earn by being owned.</summary>
    public void GetEventArenaHoldingBuffValue(Action<float, float> callback)
    {
        var total = HoldingBonus.Total(holdingBuffs, GetHoldingBonus, Caches.Master.GetMonsterGroup);
        callback(total.DropPercent / 100f + 1, total.RatePercent / 100f + 1);
    }

    static HoldingBonus GetHoldingBonus(EventArenaHoldingMonsterBuffModel buff)
    {
        var rule = Caches.Master.GetLimitOverOfMonster(buff.monsterId);
        if (buff.EarnedBy(Caches.User.GetUserMonsterList(), rule) is { } bonus) return bonus;
        LogShortBonusList();
        return default;
    }

    static void LogShortBonusList() => Log.Error("valuesの配列数が不足しています");
}
