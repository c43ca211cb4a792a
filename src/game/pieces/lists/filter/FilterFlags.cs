namespace Quillmoor.Screens;

// 'Any' stands for no monster. It keeps a choice from counting as switched off when an event's rules have left nothing of it.

[Flags]
public enum RarityFlag { None = 0, One = 1, Two = 2, Three = 4, Four = 8, Five = 16, Six = 32, Any = 256 }

[Flags]
public enum AttackTypeFlag { None = 0, Physical = 1, Magic = 2, Any = 16 }

/// <summary>Whether a token monster is offered for sale.</summary>
[Flags]
public enum SellingFlag { None = 0, Selling = 1, NotSelling = 2 }

/// <summary>The cast time of the first active skill, as the skill level has shortened it.</summary>
[Flags]
public enum CTFlag { None = 0, Two = 1, Three = 2, Four = 4, Five = 8, Six = 16, One = 128 }

/// <summary>A bit's number is the <see cref="ElementType"/>.</summary>
[Flags]
public enum ElementFlag { None = 0, Water = 2, Fire = 4, Grass = 8, Light = 16, Dark = 32, Any = 256 }

[Flags]
public enum ResistanceFlag
{
    None = 0,
    RegisterPoison = 2,
    RegisterStun = 4,
    RegisterMineralization = 8,
    RegisterFreezing = 16,
    RegisterElectricShock = 32,
    RegisterParalysis = 64,
    RegisterDeath = 128,
    RegisterBleeding = 256,
    RegisterBurn = 512,
    RegisterBlind = 1024,
    RegisterSilence = 2048,
    RegisterConfusion = 4096,
}

/// <summary>A bit's number is how many monsters an effect reaches.</summary>
[Flags]
public enum TargetNumFlag { None = 0, One = 2, Two = 4, Three = 8, Four = 16, Five = 32 }

/// <summary>The stats that a passive skill can raise.</summary>
public enum AmountType { SpeedUp, PhysicalAtk, PhysicalDef, MagicAtk, MagicDef }
