/*
 * Turns a PassiveGrant into the effect object that carries out its type's behaviour. The type
 * alone picks the class; invoker, owner, turns and amount pass through unread. Types that behave
 * alike share an arm and stay distinct because the object keeps the grant's Type, while types that
 * differ only in stat, direction or copying share a class and get that difference as an argument.
 * Nothing happens to the owner here: the effect starts to work once its Enter is called.
 * PassiveEffectBase.CopyFor comes through here as well, with a grant made for the heir.
 */
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>The table of all passive effects: which class gives each type its behaviour.</summary>
public static class PassiveEffectFactory
{
    /// <summary>
    /// A grant of AttackUp with an Amount of 20 becomes an effect that adds 20 to the owner's
    /// Attack percentage when it enters. For plain states the flag settles whether
    /// PassiveEffectCopy may take them from a fallen unit: Stealth can be taken, HealReverse can't.
    /// The boost arms must go on returning a PassiveEffectBoost, since CopyFor in that class casts
    /// the result to it. The last arm accepts every value at compile time, so a type added to the
    /// enum without an arm shows up only as an ArgumentException when such an effect is first
    /// created.
    /// </summary>
    public static PassiveEffectBase Create(PassiveGrant grant) => grant.Type switch
    {
        Stun or ElectricShock or Paralysis => new PassiveEffectStun(grant),
        Mineralization or Freezing => new PassiveEffectEncasement(grant),
        Silence => new PassiveEffectSilence(grant),
        Confusion => new PassiveEffectConfusion(grant),
        Blind => new PassiveEffectBlind(grant),
        Death => new PassiveEffectDeath(grant),
        Poison => new PassiveEffectPoison(grant),
        Bledding or Burn => new PassiveEffectWound(grant),

        AttackUp => new PassiveEffectMagnification(grant, BattleStat.Attack, Direction.Up),
        DefenseUp => new PassiveEffectMagnification(grant, BattleStat.Defense, Direction.Up),
        MagicAttackUp => new PassiveEffectMagnification(grant, BattleStat.MagicAttack, Direction.Up),
        MagicDefenseUp => new PassiveEffectMagnification(grant, BattleStat.MagicDefense, Direction.Up),
        SpeedUp => new PassiveEffectMagnification(grant, BattleStat.Speed, Direction.Up),
        HitRateUp => new PassiveEffectMagnification(grant, BattleStat.HitRate, Direction.Up),
        CriticalRateUp => new PassiveEffectMagnification(grant, BattleStat.CriticalRate, Direction.Up),
        BlockingRateUp => new PassiveEffectMagnification(grant, BattleStat.BlockingRate, Direction.Up),
        AttackDown => new PassiveEffectMagnification(grant, BattleStat.Attack, Direction.Down),
        DefenseDown => new PassiveEffectMagnification(grant, BattleStat.Defense, Direction.Down),
        MagicAttackDown => new PassiveEffectMagnification(grant, BattleStat.MagicAttack, Direction.Down),
        MagicDefenseDown => new PassiveEffectMagnification(grant, BattleStat.MagicDefense, Direction.Down),
        SpeedDown => new PassiveEffectMagnification(grant, BattleStat.Speed, Direction.Down),
        HitRateDown => new PassiveEffectMagnification(grant, BattleStat.HitRate, Direction.Down),
        CriticalRateDown => new PassiveEffectMagnification(grant, BattleStat.CriticalRate, Direction.Down),
        BlockingRateDown => new PassiveEffectMagnification(grant, BattleStat.BlockingRate, Direction.Down),
        AttackBoost => new PassiveEffectBoost(grant, BattleStat.Attack),
        DefenseBoost => new PassiveEffectBoost(grant, BattleStat.Defense),
        MagicAttackBoost => new PassiveEffectBoost(grant, BattleStat.MagicAttack),
        MagicDefenseBoost => new PassiveEffectBoost(grant, BattleStat.MagicDefense),
        SpeedBoost => new PassiveEffectBoost(grant, BattleStat.Speed),
        AddHitRate => new PassiveEffectOffset(grant, BattleStat.HitRate, Direction.Up),
        AddCriticalRate => new PassiveEffectOffset(grant, BattleStat.CriticalRate, Direction.Up),
        AddBlockingRate => new PassiveEffectOffset(grant, BattleStat.BlockingRate, Direction.Up),
        SubHitRate => new PassiveEffectOffset(grant, BattleStat.HitRate, Direction.Down),
        SubCriticalRate => new PassiveEffectOffset(grant, BattleStat.CriticalRate, Direction.Down),
        SubBlockingRate => new PassiveEffectOffset(grant, BattleStat.BlockingRate, Direction.Down),
        SkillHaste => new PassiveEffectCastTurn(grant, Direction.Down),
        SkillDelay => new PassiveEffectCastTurn(grant, Direction.Up),

        Reflection => new PassiveEffectReflection(grant),
        Regeneration => new PassiveEffectRegeneration(grant),
        Guts => new PassiveEffectGuts(grant),
        Undead => new PassiveEffectUndead(grant),
        UntiPoison => new PassiveEffectUntiPoison(grant),
        Copy => new PassiveEffectCopy(grant),

        BackwardAttack or Substitute or StateReflection or Stealth => new PassiveEffectState(grant, canBeCopied: true),
        SwapAttackParams or SwapDefenseParams or SwapAttackDefense or PiercingState or HealReverse
            => new PassiveEffectState(grant, canBeCopied: false),
        RegisterStun or RegisterMineralization or RegisterFreezing or RegisterElectricShock or RegisterParalysis
            or RegisterDeath or RegisterPoison or RegisterBledding or RegisterBurn or RegisterBlind or RegisterSilence
            or RegisterPhysicalDamage or RegisterMagicDamage or RegisterConfusion or RegisterSwapAttackParams
            or RegisterSwapDefenseParams or RegisterSwapAttackDefense => new PassiveEffectState(grant, canBeCopied: true),

        _ => throw new ArgumentException($"The passive effect {grant.Type} needs a line in {nameof(PassiveEffectFactory)}."),
    };
}
