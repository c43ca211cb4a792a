namespace Quillmoor.Protocol;

/// <summary>The bonus for owning a monster: one percentage for each limit-over step.</summary>
public sealed class EventArenaHoldingMonsterBuffModel
{
    public int monsterId;
    public int pvpBattleEventId;
    public int displayPriority;
    public string dropUpPercent = "";
    public string rateUpPercent = "";

    /// <summary>What the player earns by the best of the monsters; null when either list is too short for it.</summary>
    /// <param name="monsters">All that the player owns.</param>
    /// <param name="rule">By which monsters of this kind pass their limits.</param>
    public HoldingBonus? EarnedBy(IEnumerable<UserMonsterModel> monsters, LimitOverModel rule) =>
        monsters.Where(monster => monster.monsterId == monsterId).MaxBy(monster => monster.limitOverMonsterCount) is { } best
            ? GetBonus(rule.GetBonusIndex(rule.GetSteps(best.limitOverMonsterCount)))
            : default(HoldingBonus);

    HoldingBonus? GetBonus(int index) =>
        PackedList.PieceAt(dropUpPercent, index) is { } drop && PackedList.PieceAt(rateUpPercent, index) is { } rate
            ? new HoldingBonus(WireNumber.Integer(drop) ?? 0, WireNumber.Integer(rate) ?? 0)
            : null;
}

/// <summary>The bonus for fighting with a monster: one percentage for each limit-over step.</summary>
public sealed class EventArenaSpecialBuffModel
{
    public int id;
    public int pvpBattleEventId;
    public int monsterId;
    public string values = "";

    /// <summary>Null when the list is too short.</summary>
    public float? GetPercent(int index) => PackedList.PieceAt(values, index) is { } percent ? WireNumber.Float(percent) ?? 0 : null;
}

/// <summary>An evolution item that a win can drop, with its chance in parts per billion.</summary>
public sealed class EventArenaSpecialDropModel
{
    public int id;
    public int pvpBattleEventRankId;
    public int dropPpb;
    public int evolutionItemId;
}
