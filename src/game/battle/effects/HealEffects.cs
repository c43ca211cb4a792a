namespace Quillmoor.Battle;

/// <summary>Heals up to a multiple of the maximum HP. Option: the share of the maximum that it heals.</summary>
abstract class EffectHeal(EffectModel row, ArgumentReader option, int ceiling) : EffectBase(row)
{
    readonly float share = option.ReadAmount();

    protected override EffectTargetResult OnExecute(in EffectArgument argument, BattleCharacter target) =>
        Heal(target, target.IsUndying ? 0 : BattleCalculator.Healing(target.MaxHp, share), ceiling);

    /// <summary>What healing by an amount would do to a unit: it hurts one whose healing is reversed.</summary>
    public static EffectTargetResult Heal(BattleCharacter target, int amount, int ceiling = 1) =>
        target.Has(PassiveEffectType.HealReverse)
            ? new(target.BattleId, EffectResultType.HealReverseDamage, Math.Min(amount, target.Hp))
            : new(target.BattleId, EffectResultType.Heal, Math.Max(0, Math.Min(amount, ceiling * target.MaxHp - target.Hp)));
}

sealed class EffectCommonHeal(EffectModel row, ArgumentReader option) : EffectHeal(row, option, ceiling: 1);
sealed class EffectOverHeal(EffectModel row, ArgumentReader option) : EffectHeal(row, option, ceiling: 2);

/// <summary>Brings a fallen unit back. Option: the share of its maximum HP that it comes back with.</summary>
sealed class EffectCommonRevive(EffectModel row, ArgumentReader option) : EffectBase(row)
{
    readonly float share = option.ReadAmount();

    public override bool CanExecute(BattleCharacter target) => target.IsDead;

    protected override EffectTargetResult OnExecute(in EffectArgument argument, BattleCharacter target) =>
        new(target.BattleId, EffectResultType.Revive, BattleCalculator.Share(target.MaxHp, Math.Min(1f, share)));
}
