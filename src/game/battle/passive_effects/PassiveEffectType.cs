/*
 * Names every kind of passive effect and answers how the kinds relate: which are ailments, which
 * belong to one family, and which resistance holds one off. The answers depend on the type alone
 * and not on any unit. Family compares ranges of the enum's numbers, so the order of the members
 * is part of the logic, whereas Ailments and ResistedBy name their types one by one. A new type
 * therefore goes at the end with a fresh number, and into each of these lists that it belongs to.
 */
namespace Quillmoor.Battle;

/// <summary>What can sit on a unit. Replays store these numbers. A "register" is a resistance.</summary>
public enum PassiveEffectType
{
    /// <summary>
    /// Being zero, this is also what an unset PassiveEffectType reads as.
    /// </summary>
    Stun = 0,
    Mineralization = 1,
    Freezing = 2,
    ElectricShock = 3,
    Paralysis = 4,
    Death = 5,
    Poison = 6,
    Bledding = 7,
    Burn = 8,
    Blind = 9,
    Silence = 10,
    /// <summary>
    /// Starts the run 11 to 18 that Family treats as one, and stands for that whole family,
    /// together with 40 to 42.
    /// </summary>
    AttackUp = 11,
    DefenseUp = 12,
    MagicAttackUp = 13,
    MagicDefenseUp = 14,
    SpeedUp = 15,
    HitRateUp = 16,
    CriticalRateUp = 17,
    BlockingRateUp = 18,
    /// <summary>
    /// Starts the run 19 to 26, which Family joins with 43 to 45 under this type.
    /// </summary>
    AttackDown = 19,
    DefenseDown = 20,
    MagicAttackDown = 21,
    MagicDefenseDown = 22,
    SpeedDown = 23,
    HitRateDown = 24,
    CriticalRateDown = 25,
    BlockingRateDown = 26,
    /// <summary>
    /// Stands for all resistances in Family. The run from here to RegisterMagicDamage is matched as
    /// a range; resistances with later numbers have to be named there singly.
    /// </summary>
    RegisterStun = 27,
    RegisterMineralization = 28,
    RegisterFreezing = 29,
    RegisterElectricShock = 30,
    RegisterParalysis = 31,
    RegisterDeath = 32,
    RegisterPoison = 33,
    RegisterBledding = 34,
    RegisterBurn = 35,
    RegisterBlind = 36,
    RegisterSilence = 37,
    RegisterPhysicalDamage = 38,
    RegisterMagicDamage = 39,
    AddHitRate = 40,
    AddCriticalRate = 41,
    AddBlockingRate = 42,
    SubHitRate = 43,
    SubCriticalRate = 44,
    SubBlockingRate = 45,
    BackwardAttack = 46,
    Reflection = 47,
    /// <summary>
    /// An ailment that lies apart from the others at 0 to 10, which is why Ailments is a list and
    /// not a range.
    /// </summary>
    Confusion = 48,
    RegisterConfusion = 49,
    Regeneration = 50,
    Guts = 51,
    /// <summary>
    /// Has a resistance in ResistedBy although it isn't listed in Ailments, so IsAilment is false
    /// for it.
    /// </summary>
    SwapAttackParams = 52,
    RegisterSwapAttackParams = 53,
    SwapDefenseParams = 54,
    RegisterSwapDefenseParams = 55,
    Undead = 56,
    Substitute = 57,
    StateReflection = 58,
    PiercingState = 59,
    HealReverse = 60,
    UntiPoison = 61,
    /// <summary>
    /// Starts the run 62 to 66, a family separate from AttackUp, so a boost and a plain raise of
    /// the same stat aren't counted as one kind.
    /// </summary>
    AttackBoost = 62,
    DefenseBoost = 63,
    MagicAttackBoost = 64,
    MagicDefenseBoost = 65,
    SpeedBoost = 66,
    Stealth = 67,
    Copy = 68,
    SwapAttackDefense = 69,
    RegisterSwapAttackDefense = 70,
    /// <summary>
    /// Haste and delay fall in none of Family's ranges, so each is a family of its own.
    /// </summary>
    SkillHaste = 71,
    SkillDelay = 72,
}

/// <summary>How the types of passive effects are related.</summary>
public static class PassiveEffectTypeExtensions
{
    /// <summary>What can be sent back, is never copied, and has a cure for all at once, which takes them off in this order.</summary>
    public static ReadOnlySpan<PassiveEffectType> Ailments =>
    [
        PassiveEffectType.Burn, PassiveEffectType.Bledding, PassiveEffectType.Poison, PassiveEffectType.Stun,
        PassiveEffectType.ElectricShock, PassiveEffectType.Paralysis, PassiveEffectType.Mineralization, PassiveEffectType.Freezing,
        PassiveEffectType.Blind, PassiveEffectType.Silence, PassiveEffectType.Death, PassiveEffectType.Confusion,
    ];

    /// <summary>
    /// Lets these read as properties of a value. HitRateUp (16) and AddHitRate (40) both give
    /// AttackUp as their Family, while Guts gives itself. ResistedBy is null for types without a
    /// resistance, such as AttackUp, so callers must handle that case.
    /// </summary>
    extension(PassiveEffectType type)
    {
        // PassiveEffectBase.CanBeCopied is the opposite of this unless a class overrides it, so
        // adding a type to Ailments also keeps it from being copied.
        public bool IsAilment => Ailments.Contains(type);

        /// <summary>Ice or stone, which nothing gets through.</summary>
        public bool IsEncasement => type is PassiveEffectType.Mineralization or PassiveEffectType.Freezing;

        /// <summary>One type for all that do the same to different values, and one for all resistances. Any other is a family of its own.</summary>
        public PassiveEffectType Family => type switch
        {
            (>= PassiveEffectType.AttackUp and <= PassiveEffectType.BlockingRateUp)
                or (>= PassiveEffectType.AddHitRate and <= PassiveEffectType.AddBlockingRate) => PassiveEffectType.AttackUp,
            (>= PassiveEffectType.AttackDown and <= PassiveEffectType.BlockingRateDown)
                or (>= PassiveEffectType.SubHitRate and <= PassiveEffectType.SubBlockingRate) => PassiveEffectType.AttackDown,
            >= PassiveEffectType.AttackBoost and <= PassiveEffectType.SpeedBoost => PassiveEffectType.AttackBoost,
            (>= PassiveEffectType.RegisterStun and <= PassiveEffectType.RegisterMagicDamage) or PassiveEffectType.RegisterConfusion
                or PassiveEffectType.RegisterSwapAttackParams or PassiveEffectType.RegisterSwapDefenseParams
                or PassiveEffectType.RegisterSwapAttackDefense => PassiveEffectType.RegisterStun,
            _ => type,
        };

        /// <summary>The resistance that keeps this type off a unit, if there is one.</summary>
        public PassiveEffectType? ResistedBy => type switch
        {
            PassiveEffectType.Stun => PassiveEffectType.RegisterStun,
            PassiveEffectType.Mineralization => PassiveEffectType.RegisterMineralization,
            PassiveEffectType.Freezing => PassiveEffectType.RegisterFreezing,
            PassiveEffectType.ElectricShock => PassiveEffectType.RegisterElectricShock,
            PassiveEffectType.Paralysis => PassiveEffectType.RegisterParalysis,
            PassiveEffectType.Death => PassiveEffectType.RegisterDeath,
            PassiveEffectType.Poison => PassiveEffectType.RegisterPoison,
            PassiveEffectType.Bledding => PassiveEffectType.RegisterBledding,
            PassiveEffectType.Burn => PassiveEffectType.RegisterBurn,
            PassiveEffectType.Blind => PassiveEffectType.RegisterBlind,
            PassiveEffectType.Silence => PassiveEffectType.RegisterSilence,
            PassiveEffectType.Confusion => PassiveEffectType.RegisterConfusion,
            PassiveEffectType.SwapAttackParams => PassiveEffectType.RegisterSwapAttackParams,
            PassiveEffectType.SwapDefenseParams => PassiveEffectType.RegisterSwapDefenseParams,
            PassiveEffectType.SwapAttackDefense => PassiveEffectType.RegisterSwapAttackDefense,
            _ => null,
        };
    }
}
