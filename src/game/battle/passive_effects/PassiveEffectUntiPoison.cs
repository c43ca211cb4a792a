namespace Quillmoor.Battle;

/// <summary>Feeds on a poison that arrives after it: both are spent, and the owner gains speed and regeneration.</summary>
sealed class PassiveEffectUntiPoison(PassiveGrant grant) : PassiveEffectBase(grant)
{
    const int SpeedPercent = 15;
    const float HealRate = 0.2f;

    /// <summary>Runs after every step, so the poison never gets to hurt. True if there was one to feed on.</summary>
    public static bool QueueEffect(BattleContext context, BattleCharacter owner)
    {
        if (owner.Find(PassiveEffectType.UntiPoison) is not { } antidote) return false;
        if (owner.Find(PassiveEffectType.Poison) is not { } poison) return false;
        if (owner.PassiveEffects.IndexOf(poison) < owner.PassiveEffects.IndexOf(antidote)) return false;

        context.Announce(owner, antidote.Type);
        context.ReserveExit(poison);
        context.ReserveExit(antidote);
        context.ReserveEnter(Gain(owner, PassiveEffectType.SpeedUp, SpeedPercent));
        context.ReserveEnter(Gain(owner, PassiveEffectType.Regeneration, HealRate));
        return true;
    }

    static PassiveEffectBase Gain(BattleCharacter owner, PassiveEffectType type, float amount) =>
        PassiveEffectFactory.Create(new PassiveGrant(type, owner, owner, PassiveGrant.WholeBattle, amount));
}
