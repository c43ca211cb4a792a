/*
 * Moves a unit's numbers up or down while an effect sits on it, and puts them back when it goes.
 * PassiveEffectBase.Enter leads to OnEnter, which adds a signed amount to a total on the owner,
 * and Exit leads to OnExit, which takes the same amount off again. The three abstract classes
 * differ in what they touch: a stat's percentage, a rate's flat addition, or the charge of the
 * owner's skills. The totals are shared with other effects, so each one may undo only its own
 * part, and an exit must follow exactly one enter.
 */
namespace Quillmoor.Battle;

/// <summary>
/// The values are signs that the effects multiply by their amount, so they must stay -1 and 1; any
/// other number would scale the change.
/// </summary>
enum Direction { Down = -1, Up = 1 }

/// <summary>Moves a stat by a percentage while it lasts.</summary>
abstract class PassiveEffectMagnification(PassiveGrant grant, BattleStat stat, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;

    /// <summary>
    /// Drops any fraction before the sign is applied: an Amount of 12.9 gives 12 going up and -12
    /// going down. Amount has no setter, so OnExit computes the same number that OnEnter added.
    /// </summary>
    int AddMagnification => (int)direction * (int)Amount;

    protected override void OnEnter(BattleContext context) => Owner.CorrectionParameter.Magnification(stat) += AddMagnification;

    /// <summary>
    /// Subtracts its own share instead of resetting the total, which may hold other effects: with
    /// +20 and -30 the stat stands at -10, and when the +20 leaves, -30 remains.
    /// </summary>
    protected override void OnExit() => Owner.CorrectionParameter.Magnification(stat) -= AddMagnification;
}

/// <summary>Raises a stat.</summary>
abstract class PassiveEffectUp(PassiveGrant grant, BattleStat stat) : PassiveEffectMagnification(grant, stat, Direction.Up);

sealed class PassiveEffectAttackUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.Attack);
sealed class PassiveEffectDefenseUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.Defense);
sealed class PassiveEffectMagicAttackUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.MagicAttack);
sealed class PassiveEffectMagicDefenseUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.MagicDefense);
sealed class PassiveEffectSpeedUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.Speed);
sealed class PassiveEffectHitRateUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.HitRate);
sealed class PassiveEffectCriticalRateUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.CriticalRate);
sealed class PassiveEffectBlockingRateUp(PassiveGrant grant) : PassiveEffectUp(grant, BattleStat.BlockingRate);

/// <summary>Lowers a stat.</summary>
abstract class PassiveEffectDown(PassiveGrant grant, BattleStat stat) : PassiveEffectMagnification(grant, stat, Direction.Down);

sealed class PassiveEffectAttackDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.Attack);
sealed class PassiveEffectDefenseDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.Defense);
sealed class PassiveEffectMagicAttackDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.MagicAttack);
sealed class PassiveEffectMagicDefenseDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.MagicDefense);
sealed class PassiveEffectSpeedDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.Speed);
/// <summary>
/// Works on the same total as PassiveEffectBlind, which also derives from PassiveEffectDown with
/// HitRate, so the two add up when a unit has both.
/// </summary>
sealed class PassiveEffectHitRateDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.HitRate);
sealed class PassiveEffectCriticalRateDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.CriticalRate);
sealed class PassiveEffectBlockingRateDown(PassiveGrant grant) : PassiveEffectDown(grant, BattleStat.BlockingRate);

/// <summary>Adds to or takes from a rate while it lasts.</summary>
abstract class PassiveEffectOffset(PassiveGrant grant, BattleStat rate, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;
    /// <summary>
    /// These types aren't ailments, so the base class would let PassiveEffectCopy take them from a
    /// fallen unit; this override prevents that.
    /// </summary>
    public override bool CanBeCopied => false;

    protected override void OnEnter(BattleContext context) => Owner.AddParameter.Shift(rate, (int)direction * Amount);

    /// <summary>
    /// The minus flips the sign before the multiplication: a Down effect of 5 shifts by -5 on
    /// entering and by +5 here. Unlike the percentages, the amount keeps its fraction.
    /// </summary>
    protected override void OnExit() => Owner.AddParameter.Shift(rate, -(int)direction * Amount);
}

sealed class PassiveEffectAddHitRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.HitRate, Direction.Up);
sealed class PassiveEffectAddCriticalRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.CriticalRate, Direction.Up);
sealed class PassiveEffectAddBlockingRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.BlockingRate, Direction.Up);
sealed class PassiveEffectSubHitRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.HitRate, Direction.Down);
sealed class PassiveEffectSubCriticalRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.CriticalRate, Direction.Down);
sealed class PassiveEffectSubBlockingRate(PassiveGrant grant) : PassiveEffectOffset(grant, BattleStat.BlockingRate, Direction.Down);

/// <summary>Changes the charge that all skills of the owner need. It is spent as soon as one of them is used.</summary>
abstract class PassiveEffectCastTurn(PassiveGrant grant, Direction direction) : PassiveEffectBase(grant)
{
    public override bool CanDuplicated => true;

    protected override void OnEnter(BattleContext context) => Shift((int)Amount);

    protected override void OnExit() => Shift(-(int)Amount);

    /// <summary>
    /// Takes the amount without its direction, which is applied inside: for haste, 2 turns become
    /// -2 on every skill when it enters, and the -2 passed by OnExit becomes +2.
    /// </summary>
    void Shift(int turns)
    {
        foreach (var skill in Owner.Skills) skill.CastTurnMagnification += (int)direction * turns;
    }
}

sealed class PassiveEffectSkillHaste(PassiveGrant grant) : PassiveEffectCastTurn(grant, Direction.Down);
sealed class PassiveEffectSkillDelay(PassiveGrant grant) : PassiveEffectCastTurn(grant, Direction.Up);
