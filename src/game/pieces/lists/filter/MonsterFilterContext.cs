/*
 * Gathers the player's choices in switches and groups and turns them into a MonsterFilter when
 * asked. Configure loads a filter into the switches, and Filter reads them back on top of
 * Unfiltered. Switching reports nothing: the decide command closes the dialog and hands this
 * context to the SelectDecide callback, while going back only closes it.
 */
namespace Quillmoor.Screens;

/// <summary>
/// The filter dialog, whose choices count only once the player decides. It has the switches of every list; the view of a subclass
/// shows those that mean something there.
/// </summary>
public partial class MonsterFilterContext : Context
{
    /// <summary>
    /// Receives the context and not a finished filter, so the receiver has to read Filter to learn
    /// the choices.
    /// </summary>
    public Action<MonsterFilterContext>? SelectDecide;

    [PropertyName] public partial FilterTargetsContext Guts { get; set; } = new();
    [PropertyName] public partial FilterStatUpContext SpeedUp { get; set; } = new(AmountType.SpeedUp);
    [PropertyName] public partial FilterStatUpContext PhysicalAtk { get; set; } = new(AmountType.PhysicalAtk);
    [PropertyName] public partial FilterStatUpContext MagicAtk { get; set; } = new(AmountType.MagicAtk);
    [PropertyName] public partial FilterStatUpContext PhysicalDef { get; set; } = new(AmountType.PhysicalDef);
    [PropertyName] public partial FilterStatUpContext MagicDef { get; set; } = new(AmountType.MagicDef);

    /// <summary>What the switches say now.</summary>
    public virtual MonsterFilter Filter => Unfiltered with
    {
        FilterRarity = Rarity,
        FilterCt = CT,
        FilterElement = Element,
        FilterAttackType = AttackType,
        FilterIsRareMonster = IsRareMonster,
        FilterIsLock = IsLock,
        FilterResistance = Resistance,
        FilterGuts = Guts.Targets,
        FilterSpeedUp = SpeedUp.Targets,
        FilterSpeedUpAmountNum = SpeedUp.AmountNum,
        FilterPhysicalAtk = PhysicalAtk.Targets,
        FilterPhysicalAtkAmountNum = PhysicalAtk.AmountNum,
        FilterMagicAtk = MagicAtk.Targets,
        FilterMagicAtkAmountNum = MagicAtk.AmountNum,
        FilterPhysicalDef = PhysicalDef.Targets,
        FilterPhysicalDefAmountNum = PhysicalDef.AmountNum,
        FilterMagicDef = MagicDef.Targets,
        FilterMagicDefAmountNum = MagicDef.AmountNum,
    };

    /// <summary>
    /// The base that Filter builds on and that a reset returns to. A subclass can set a field here
    /// that has no switch, such as BarsRareMonsters, and Filter carries it along because its with
    /// expression leaves that field alone.
    /// </summary>
    protected virtual MonsterFilter Unfiltered => new();

    /// <summary>
    /// The counterpart of Filter: a field with a switch has to appear in both, or a loaded choice
    /// would be lost when it is read back. FilterSelling and BarsRareMonsters are not taken from
    /// the argument; in Filter they come from Unfiltered.
    /// </summary>
    public virtual void Configure(MonsterFilter info)
    {
        Rarity = info.FilterRarity;
        CT = info.FilterCt;
        Element = info.FilterElement;
        AttackType = info.FilterAttackType;
        IsRareMonster = info.FilterIsRareMonster;
        IsLock = info.FilterIsLock;
        Resistance = info.FilterResistance;
        Guts.Targets = info.FilterGuts;
        SpeedUp.Configure(info.FilterSpeedUp, info.FilterSpeedUpAmountNum);
        PhysicalAtk.Configure(info.FilterPhysicalAtk, info.FilterPhysicalAtkAmountNum);
        MagicAtk.Configure(info.FilterMagicAtk, info.FilterMagicAtkAmountNum);
        PhysicalDef.Configure(info.FilterPhysicalDef, info.FilterPhysicalDefAmountNum);
        MagicDef.Configure(info.FilterMagicDef, info.FilterMagicDefAmountNum);
    }

    /// <summary>
    /// Changes the switches only. The dialog stays open, and the reset counts once the player
    /// decides.
    /// </summary>
    [EventMethod("SelectReset")] void ClearAll() => Configure(Unfiltered);

    [EventMethod] void SelectBack() => Close();

    [EventMethod("SelectDecide")]
    void OnSelectDecide()
    {
        // Closing comes first, so the callback must not count on the dialog still being open.
        Close();
        SelectDecide.SafeInvoke(this);
    }
}
