namespace Quillmoor.Screens;

/// <summary>
/// Which monsters, stars or species a list shows; <see cref="Facts.Passes"/> applies it. It never changes, so a worker may read it.
/// </summary>
public record MonsterFilter
{
    public RarityFlag FilterRarity { get; init; }
    public CTFlag FilterCt { get; init; }
    public ElementFlag FilterElement { get; init; }
    public AttackTypeFlag FilterAttackType { get; init; }
    public bool FilterIsRareMonster { get; init; }

    /// <summary>Not for the player to choose: an event keeps token monsters out.</summary>
    internal bool BarsRareMonsters { get; init; }
    public bool FilterIsLock { get; init; }
    public ResistanceFlag FilterResistance { get; init; }
    public TargetNumFlag FilterGuts { get; init; }

    // The stats that a passive skill can raise: for how many monsters, and by how many percent (0: by any).
    public TargetNumFlag FilterSpeedUp { get; init; }
    public int FilterSpeedUpAmountNum { get; init; }
    public TargetNumFlag FilterPhysicalAtk { get; init; }
    public int FilterPhysicalAtkAmountNum { get; init; }
    public TargetNumFlag FilterMagicAtk { get; init; }
    public int FilterMagicAtkAmountNum { get; init; }
    public TargetNumFlag FilterPhysicalDef { get; init; }
    public int FilterPhysicalDefAmountNum { get; init; }
    public TargetNumFlag FilterMagicDef { get; init; }
    public int FilterMagicDefAmountNum { get; init; }

    /// <summary>Only the server knows who is on sale.</summary>
    public SellingFlag FilterSelling { get; init; }

    /// <summary>An amount alone asks nothing.</summary>
    public bool IsFilteredByAny =>
        FilterRarity != 0 || FilterCt != 0 || FilterElement != 0 || FilterAttackType != 0 || FilterIsRareMonster || FilterIsLock
        || FilterResistance != 0 || FilterSelling != 0
        || (FilterGuts | FilterSpeedUp | FilterPhysicalAtk | FilterMagicAtk | FilterPhysicalDef | FilterMagicDef) != 0;

    public IEnumerable<EffectType> ChosenResistances =>
        ResistanceCriterion.All.Where(ailment => FilterResistance.HasFlag(ailment.Flag)).Select(ailment => ailment.Effect);
}
