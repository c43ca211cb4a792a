/*
 * Skill effects that rid a unit of passive effects, either of all ailments or of a single type.
 * The subclasses only supply the types; the shared base admits living units that bear at least one
 * of them, then reserves the exit of each match through the battle context.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>Takes all passive effects of some types off a unit, type by type. It reaches frozen and petrified units too.</summary>
abstract class EffectCure(EffectModel row, params PassiveEffectType[] passiveTypes) : EffectBase(row)
{
    public override bool CanExecute(BattleCharacter target) => !target.IsDead && target.HasAny(passiveTypes);

    protected override EffectTargetResult OnExecute(in EffectArgument argument, BattleCharacter target)
    {
        // Going by type first makes the exits follow the order of the given types, not that of the
        // unit's effects. Duplicates all go: with Poison, Burn, Poison, a cure of Poison reserves
        // two exits and leaves Burn.
        foreach (var type in passiveTypes)
            foreach (var effect in target.PassiveEffects)
                if (effect.Type == type) argument.Context.ReserveExit(effect);
        // One result for the unit, however many exits were reserved.
        return new EffectTargetResult(target.BattleId, EffectResultType.Status);
    }
}

/// <summary>Cures every ailment.</summary>
sealed class EffectStateRecovery(EffectModel row) : EffectCure(row, [.. PassiveEffectTypeExtensions.Ailments]);

/// <summary>Cures one ailment.</summary>
abstract class EffectCurePassiveBase(EffectModel row, PassiveEffectType passiveType) : EffectCure(row, passiveType);

/// <summary>
/// The single type becomes a list of one, so the outer loop in OnExecute runs once.
/// </summary>
sealed class EffectCureStun(EffectModel row) : EffectCurePassiveBase(row, Stun);
sealed class EffectCureMineralization(EffectModel row) : EffectCurePassiveBase(row, Mineralization);
sealed class EffectCureFreezing(EffectModel row) : EffectCurePassiveBase(row, Freezing);
sealed class EffectCureElectricShock(EffectModel row) : EffectCurePassiveBase(row, ElectricShock);
sealed class EffectCureParalysis(EffectModel row) : EffectCurePassiveBase(row, Paralysis);
sealed class EffectCureDeath(EffectModel row) : EffectCurePassiveBase(row, Death);
sealed class EffectCurePoison(EffectModel row) : EffectCurePassiveBase(row, Poison);
sealed class EffectCureBledding(EffectModel row) : EffectCurePassiveBase(row, Bledding);
sealed class EffectCureBurn(EffectModel row) : EffectCurePassiveBase(row, Burn);
sealed class EffectCureBlind(EffectModel row) : EffectCurePassiveBase(row, Blind);
sealed class EffectCureSilence(EffectModel row) : EffectCurePassiveBase(row, Silence);
