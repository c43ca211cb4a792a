/*
 * Holds how each passive effect looks: icon, name key and visual effects, in one table of rows.
 * Lookups by state go through a frozen dictionary built once from that table, and lookups by a
 * skill's effect type search the rows themselves. Both give EffectAssetData.None when nothing
 * matches, so callers get an object and can ask HasIcon instead of testing for null. NameAll uses
 * the lookup by state to put several effects into one line of rich text.
 */
using System.Collections.Frozen;
using static Quillmoor.Battle.PassiveEffectType;

namespace Quillmoor.Battle;

/// <summary>The table of how each passive effect is shown.</summary>
public static class PassiveEffectUtility
{
    /// <summary>
    /// The visual effect on entering for the rows that have none of their own. Many rows name it,
    /// so a new value here changes them all. It covers entry only: Regeneration enters with it but
    /// acts with VFXCure.
    /// </summary>
    const string Buff = "VFXBuff";
    /// <summary>
    /// The counterpart for lowered stats and for some states, such as Confusion and HealReverse.
    /// The choice between the two is made by hand in each row and does not follow from the state's
    /// name.
    /// </summary>
    const string Debuff = "VFXDeBuff";

    /// <summary>
    /// Ties a state to the skill effect that stands for it, because the two enums are separate and
    /// their names may differ: Stun goes with EffectType.Stan. Icon and Key are separate as well,
    /// since neither can be worked out from the other: ElectricShock has the icon electricshock but
    /// the key ELECTRIC_SHOCK. Leaving out Execute means nothing is shown when the state acts.
    /// </summary>
    sealed record Row(
        PassiveEffectType Type, EffectType EffectType, [PictureName("status/")] string Icon, string Key, string Enter, string Execute = "")
    {
        /// <summary>
        /// Puts the common prefix before the key, so the row for Poison, with POISON, asks for the
        /// text PASSIVE_EFFECT_POISON. Rows must therefore hold the key without its prefix. A new
        /// record is made on each read: the dictionary keeps one for each state, while the lookup
        /// by effect type makes one each time it finds a row.
        /// </summary>
        public EffectAssetData Assets => new(Icon, "PASSIVE_EFFECT_" + Key, Enter, Execute);
    }

    /// <summary>
    /// A new passive effect needs one row here to be shown. Without it the lookups give None, and
    /// NameAll passes over the effect without an error. Each state may stand here once, as it
    /// becomes a dictionary key. AddHitRate repeats the icon, key and visual effect of HitRateUp,
    /// and the other Add and Sub rates do likewise. Their assets are equal records, so Distinct in
    /// NameAll shows a unit with both states a single entry. Giving one of the pair a different
    /// value would make it two.
    /// </summary>
    static readonly Row[] Rows =
    [
        new(AttackUp, EffectType.AttackUp, "attackUp", "ATTACK_UP", Buff),
        new(DefenseUp, EffectType.DefenseUp, "defenseUp", "DEFENSE_UP", Buff),
        new(MagicAttackUp, EffectType.MagicAttackUp, "magicAttackUp", "MAGIC_ATTACK_UP", Buff),
        new(MagicDefenseUp, EffectType.MagicDefenseUp, "magicDefenseUp", "MAGIC_DEFENSE_UP", Buff),
        new(SpeedUp, EffectType.SpeedUp, "speedUp", "SPEED_UP", Buff),
        new(HitRateUp, EffectType.HitRateUp, "hitRateUp", "HIT_RATE_UP", Buff),
        new(CriticalRateUp, EffectType.CriticalRateUp, "criticalRateUp", "CRITICAL_RATE_UP", Buff),
        new(BlockingRateUp, EffectType.BlockingRateUp, "blockingRateUp", "BLOCKING_RATE_UP", Buff),
        new(AttackDown, EffectType.AttackDown, "attackDown", "ATTACK_DOWN", Debuff),
        new(DefenseDown, EffectType.DefenseDown, "defenseDown", "DEFENSE_DOWN", Debuff),
        new(MagicAttackDown, EffectType.MagicAttackDown, "magicAttackDown", "MAGIC_ATTACK_DOWN", Debuff),
        new(MagicDefenseDown, EffectType.MagicDefenseDown, "magicDefenseDown", "MAGIC_DEFENSE_DOWN", Debuff),
        new(SpeedDown, EffectType.SpeedDown, "speedDown", "SPEED_DOWN", Debuff),
        new(HitRateDown, EffectType.HitRateDown, "hitRateDown", "HIT_RATE_DOWN", Debuff),
        new(CriticalRateDown, EffectType.CriticalRateDown, "criticalRateDown", "CRITICAL_RATE_DOWN", Debuff),
        new(BlockingRateDown, EffectType.BlockingRateDown, "blockingRateDown", "BLOCKING_RATE_DOWN", Debuff),
        new(Poison, EffectType.Poison, "poison", "POISON", "VFXPoisonEnter", "VFXPoisonExecute"),
        new(Stun, EffectType.Stan, "stun", "STUN", "VFXStunEnter", "VFXStunExecute"),
        new(Mineralization, EffectType.Mineralization,
            "mineralization", "MINERALIZATION", "VFXMineralizationEnter", "VFXMineralizationExecute"),
        new(Freezing, EffectType.Freezing, "freezing", "FREEZING", "VFXFreezingEnter", "VFXFreezingExecute"),
        new(ElectricShock, EffectType.ElectricShock, "electricshock", "ELECTRIC_SHOCK", "VFXElectricshockEnter", "VFXElectricshockExecute"),
        new(Paralysis, EffectType.Paralysis, "paralysis", "PARALYSIS", "VFXParalysisEnter", "VFXParalysisExecute"),
        new(Death, EffectType.Death, "death", "DEATH", "VFXDeathEnter", "VFXDeathExecute"),
        new(Bledding, EffectType.Bledding, "bledding", "BLEDDING", "VFXBleddingEnter", "VFXBleddingExecute"),
        new(Burn, EffectType.Burn, "burn", "BURN", "VFXBurnEnter", "VFXBurnExecute"),
        new(Blind, EffectType.Blind, "blind", "BLIND", "VFXBlindEnter", "VFXBlindExecute"),
        new(Silence, EffectType.Silence, "silence", "SILENCE", "VFXSilenceEnter", "VFXSilenceExecute"),
        new(RegisterPoison, EffectType.RegisterPoison, "registerPoison", "REGISTER_POISON", Buff),
        new(RegisterStun, EffectType.RegisterStun, "registerStun", "REGISTER_STUN", Buff),
        new(RegisterMineralization, EffectType.RegisterMineralization, "registerMineralization", "REGISTER_MINERALIZATION", Buff),
        new(RegisterFreezing, EffectType.RegisterFreezing, "registerFreezing", "REGISTER_FREEZING", Buff),
        new(RegisterElectricShock, EffectType.RegisterElectricShock, "registerElectricshock", "REGISTER_ELECTRIC_SHOCK", Buff),
        new(RegisterParalysis, EffectType.RegisterParalysis, "registerParalysis", "REGISTER_PARALYSIS", Buff),
        new(RegisterDeath, EffectType.RegisterDeath, "registerDeath", "REGISTER_DEATH", Buff),
        new(RegisterBledding, EffectType.RegisterBledding, "registerBledding", "REGISTER_BLEDDING", Buff),
        new(RegisterBurn, EffectType.RegisterBurn, "registerBurn", "REGISTER_BURN", Buff),
        new(RegisterBlind, EffectType.RegisterBlind, "registerBlind", "REGISTER_BLIND", Buff),
        new(RegisterSilence, EffectType.RegisterSilence, "registerSilence", "REGISTER_SILENCE", Buff),
        new(RegisterPhysicalDamage, EffectType.RegisterPhysicalDamage, "registerPhysicalDamage", "REGISTER_PHYSICAL_DAMAGE", Buff),
        new(RegisterMagicDamage, EffectType.RegisterMagicDamage, "registerMagicDamage", "REGISTER_MAGIC_DAMAGE", Buff),
        new(AddHitRate, EffectType.AddHitRate, "hitRateUp", "HIT_RATE_UP", Buff),
        new(AddCriticalRate, EffectType.AddCriticalRate, "criticalRateUp", "CRITICAL_RATE_UP", Buff),
        new(AddBlockingRate, EffectType.AddBlockingRate, "blockingRateUp", "BLOCKING_RATE_UP", Buff),
        new(SubHitRate, EffectType.SubHitRate, "hitRateDown", "HIT_RATE_DOWN", Debuff),
        new(SubCriticalRate, EffectType.SubCriticalRate, "criticalRateDown", "CRITICAL_RATE_DOWN", Debuff),
        new(SubBlockingRate, EffectType.SubBlockingRate, "blockingRateDown", "BLOCKING_RATE_DOWN", Debuff),
        new(BackwardAttack, EffectType.BackwardAttack, "backwardAttack", "BACKWARD_ATTACK", Buff, "VFXBackwardAttackExecute"),
        new(Reflection, EffectType.Reflection, "reflection", "REFLECTION", Buff),
        new(Confusion, EffectType.Confusion, "confusion", "CONFUSION", Debuff),
        new(RegisterConfusion, EffectType.RegisterConfusion, "registerConfusion", "REGISTER_CONFUSION", Buff),
        new(Regeneration, EffectType.Regeneration, "regeneration", "REGENERATION", Buff, "VFXCure"),
        new(Guts, EffectType.Guts, "guts", "GUTS", Buff),
        new(SwapAttackParams, EffectType.SwapAttackParams, "swapAttackParams", "SWAP_ATTACK_PARAMS", Debuff),
        new(RegisterSwapAttackParams, EffectType.RegisterSwapAttackParams, "registerSwapAttackParams", "REGISTER_SWAP_ATTACK_PARAMS", Buff),
        new(SwapDefenseParams, EffectType.SwapDefenseParams, "swapDefenseParams", "SWAP_DEFENSE_PARAMS", Debuff),
        new(RegisterSwapDefenseParams, EffectType.RegisterSwapDefenseParams,
            "registerSwapDefenseParams", "REGISTER_SWAP_DEFENSE_PARAMS", Buff),
        new(Undead, EffectType.Undead, "undead", "UNDEAD", Buff, "VFXCure"),
        new(Substitute, EffectType.Substitute, "substitute", "SUBSTITUTE", Buff),
        new(StateReflection, EffectType.StateReflection, "statereflection", "STATE_REFLECTION", Buff),
        new(PiercingState, EffectType.PiercingState, "piercingState", "PIERCING_STATE", Buff),
        new(HealReverse, EffectType.HealReverse, "healReverse", "HEAL_REVERSE", Debuff),
        new(UntiPoison, EffectType.UntiPoison, "untiPoison", "UNTI_POISON", Buff),
        new(AttackBoost, EffectType.AttackBoost, "attackBoost", "ATTACK_BOOST", Buff),
        new(DefenseBoost, EffectType.DefenseBoost, "defenseBoost", "DEFENSE_BOOST", Buff),
        new(MagicAttackBoost, EffectType.MagicAttackBoost, "magicAttackBoost", "MAGIC_ATTACK_BOOST", Buff),
        new(MagicDefenseBoost, EffectType.MagicDefenseBoost, "magicDefenseBoost", "MAGIC_DEFENSE_BOOST", Buff),
        new(SpeedBoost, EffectType.SpeedBoost, "speedBoost", "SPEED_BOOST", Buff),
        new(Stealth, EffectType.Stealth, "stealth", "STEALTH", Buff),
        new(Copy, EffectType.Copy, "copy", "COPY", Buff),
        new(SwapAttackDefense, EffectType.SwapAttackDefense, "swapAttackDefense", "SWAP_ATTACK_DEFENSE", Buff),
        new(RegisterSwapAttackDefense, EffectType.RegisterSwapAttackDefense,
            "registerSwapAttackDefense", "REGISTER_SWAP_ATTACK_DEFENSE", Buff),
        new(SkillHaste, EffectType.SkillHaste, "skillHaste", "SKILL_HASTE", Buff),
        new(SkillDelay, EffectType.SkillDelay, "skillDelay", "SKILL_DELAY", Debuff),
    ];

    /// <summary>
    /// Must stay below Rows: static fields are set in the order they are written, and above it this
    /// would read a null table. A state listed twice throws while the dictionary is built, which
    /// shows up as a failed type initializer at the first use of the class, not at the row at
    /// fault.
    /// </summary>
    static readonly FrozenDictionary<PassiveEffectType, EffectAssetData> ByType =
        Rows.ToFrozenDictionary(row => row.Type, row => row.Assets);

    /// <summary>
    /// A state without a row gives the shared None, whose HasIcon is false; NameAll relies on this
    /// to drop it. NameAll also passes this method by its bare name, and the element type
    /// PassiveEffectType is what selects this overload over the one for EffectType.
    /// </summary>
    public static EffectAssetData GetAssetData(PassiveEffectType type) => ByType.GetValueOrDefault(type, EffectAssetData.None);

    /// <summary>Icons and names of all that have one, each once.</summary>
    public static string NameAll(IEnumerable<PassiveEffectType> types, Func<string, string> text) => string.Join("   ", types
        .Select(GetAssetData)
        .Where(assets => assets.HasIcon)
        .Distinct()
        .Select(assets => $"<nobr>{assets.Sprite} {text(assets.TextTag)}</nobr>"));

    /// <summary>By the type of a skill's effect, for pages that tell what a skill will do.</summary>
    public static EffectAssetData GetAssetData(EffectType type) =>
        Array.Find(Rows, row => row.EffectType == type)?.Assets ?? EffectAssetData.None;
}
