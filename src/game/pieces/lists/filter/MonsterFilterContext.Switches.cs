/*
 * Keeps the dialog's single choices as one flags value per group, with two booleans for kind and
 * lock. One word list names both the buttons and the commands of a group, so the two stay in step.
 * A command flips its own bit and leaves the rest of the group alone, except for attack type,
 * where a new choice replaces the old one.
 */
namespace Quillmoor.Screens;

// The single switches. A command turns one choice of its group, and the group lights its buttons.
public partial class MonsterFilterContext
{
    /// <summary>
    /// Left of the equals sign is the word that fills the star in a name, right of it the flag's
    /// member. An entry without the sign uses one word for both, as in Elements.
    /// </summary>
    const string Numbers = "1=One 2=Two 3=Three 4=Four 5=Five 6=Six";
    const string Elements = "Fire Water Light Dark Grass";
    const string Ailments =
        "Poison=RegisterPoison Burn=RegisterBurn Bleeding=RegisterBleeding Stun=RegisterStun ElectricShock=RegisterElectricShock "
        + "Paralysis=RegisterParalysis Mineralization=RegisterMineralization Freezing=RegisterFreezing Blind=RegisterBlind "
        + "Silence=RegisterSilence Death=RegisterDeath Confusion=RegisterConfusion";

    [PropertyName("KindSelected")] public partial bool IsRareMonster { get; set; }
    [PropertyName("LockSelected")] public partial bool IsLock { get; set; }

    [PropertyName("Rarity*Selected", Each = Numbers)] protected partial RarityFlag Rarity { get; set; }
    [PropertyName("CT*Selected", Each = Numbers)] protected partial CTFlag CT { get; set; }
    [PropertyName("*Selected", Each = Elements)] protected partial ElementFlag Element { get; set; }
    /// <summary>
    /// Turn leaves at most one of the two set, but Configure takes over whatever a filter holds.
    /// </summary>
    [PropertyName("*Selected", Each = "Physical Magic")] protected partial AttackTypeFlag AttackType { get; set; }
    [PropertyName("*Selected", Each = Ailments)] protected partial ResistanceFlag Resistance { get; set; }

    [EventMethod] void SelectKind() => IsRareMonster = !IsRareMonster;
    [EventMethod] void SelectLock() => IsLock = !IsLock;

    /// <summary>
    /// XOR flips only the given bit: with One and Three lit, turning Three leaves One, and turning
    /// it again lights both.
    /// </summary>
    [EventMethod("SelectRarity*", Each = Numbers)] void Turn(RarityFlag rarity) => Rarity ^= rarity;
    [EventMethod("SelectCT*", Each = Numbers)] void Turn(CTFlag turns) => CT ^= turns;
    [EventMethod("SelectElement*", Each = Elements)] void Turn(ElementFlag element) => Element ^= element;
    [EventMethod("SelectResistance*", Each = Ailments)] void Turn(ResistanceFlag ailment) => Resistance ^= ailment;

    // One of the two switches the other off.
    [EventMethod("Select*", Each = "Physical Magic")]
    void Turn(AttackTypeFlag type) => AttackType = AttackType.HasFlag(type) ? AttackTypeFlag.None : type;
}
