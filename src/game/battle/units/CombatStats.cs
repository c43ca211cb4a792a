namespace Quillmoor.Battle;

/// <summary>The four stats that a blow is made of, with all buffs and swaps.</summary>
readonly record struct CombatStats(float Attack, float Defense, float MagicAttack, float MagicDefense)
{
    public static CombatStats Of(BattleCharacter unit)
    {
        var plain = unit.CurrentParameter;
        var correction = unit.CorrectionParameter;
        var stats = new CombatStats(
            correction.AttackMagnification / 100f * plain.Attack,
            correction.DefenseMagnification / 100f * plain.Defense,
            correction.MagicAttackMagnification / 100f * plain.MagicAttack,
            correction.MagicDefenseMagnification / 100f * plain.MagicDefense);

        // The order in which the swaps arrived matters.
        foreach (var effect in unit.PassiveEffects) stats = stats.SwappedBy(effect.Type);
        return stats;
    }

    CombatStats SwappedBy(PassiveEffectType type) => type switch
    {
        PassiveEffectType.SwapAttackParams => this with { Attack = MagicAttack, MagicAttack = Attack },
        PassiveEffectType.SwapDefenseParams => this with { Defense = MagicDefense, MagicDefense = Defense },
        PassiveEffectType.SwapAttackDefense => new(Attack: Defense, Defense: Attack, MagicAttack: MagicDefense, MagicDefense: MagicAttack),
        _ => this,
    };
}
