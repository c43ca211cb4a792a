namespace Quillmoor.Screens;

// The single switches. A command turns one bit of its group, and the group lights its buttons.
public partial class MonsterFilterContext
{
    [PropertyName("KindSelected")] public partial bool IsRareMonster { get; set; }
    [PropertyName("LockSelected")] public partial bool IsLock { get; set; }

    [PropertyName] public partial bool Rarity1Selected { get; set; }
    [PropertyName] public partial bool Rarity2Selected { get; set; }
    [PropertyName] public partial bool Rarity3Selected { get; set; }
    [PropertyName] public partial bool Rarity4Selected { get; set; }
    [PropertyName] public partial bool Rarity5Selected { get; set; }
    [PropertyName] public partial bool Rarity6Selected { get; set; }

    [PropertyName] public partial bool CT1Selected { get; set; }
    [PropertyName] public partial bool CT2Selected { get; set; }
    [PropertyName] public partial bool CT3Selected { get; set; }
    [PropertyName] public partial bool CT4Selected { get; set; }
    [PropertyName] public partial bool CT5Selected { get; set; }
    [PropertyName] public partial bool CT6Selected { get; set; }

    [PropertyName] public partial bool FireSelected { get; set; }
    [PropertyName] public partial bool WaterSelected { get; set; }
    [PropertyName] public partial bool LightSelected { get; set; }
    [PropertyName] public partial bool DarkSelected { get; set; }
    [PropertyName] public partial bool GrassSelected { get; set; }

    [PropertyName] public partial bool PhysicalSelected { get; set; }
    [PropertyName] public partial bool MagicSelected { get; set; }

    [PropertyName] public partial bool PoisonSelected { get; set; }
    [PropertyName] public partial bool BurnSelected { get; set; }
    [PropertyName] public partial bool BleedingSelected { get; set; }
    [PropertyName] public partial bool StunSelected { get; set; }
    [PropertyName] public partial bool ElectricShockSelected { get; set; }
    [PropertyName] public partial bool ParalysisSelected { get; set; }
    [PropertyName] public partial bool MineralizationSelected { get; set; }
    [PropertyName] public partial bool FreezingSelected { get; set; }
    [PropertyName] public partial bool BlindSelected { get; set; }
    [PropertyName] public partial bool SilenceSelected { get; set; }
    [PropertyName] public partial bool DeathSelected { get; set; }
    [PropertyName] public partial bool ConfusionSelected { get; set; }

    protected RarityFlag Rarity
    {
        get;
        set
        {
            field = value;
            Rarity1Selected = value.HasFlag(RarityFlag.One);
            Rarity2Selected = value.HasFlag(RarityFlag.Two);
            Rarity3Selected = value.HasFlag(RarityFlag.Three);
            Rarity4Selected = value.HasFlag(RarityFlag.Four);
            Rarity5Selected = value.HasFlag(RarityFlag.Five);
            Rarity6Selected = value.HasFlag(RarityFlag.Six);
        }
    }

    protected CTFlag CT
    {
        get;
        set
        {
            field = value;
            CT1Selected = value.HasFlag(CTFlag.One);
            CT2Selected = value.HasFlag(CTFlag.Two);
            CT3Selected = value.HasFlag(CTFlag.Three);
            CT4Selected = value.HasFlag(CTFlag.Four);
            CT5Selected = value.HasFlag(CTFlag.Five);
            CT6Selected = value.HasFlag(CTFlag.Six);
        }
    }

    protected ElementFlag Element
    {
        get;
        set
        {
            field = value;
            FireSelected = value.HasFlag(ElementFlag.Fire);
            WaterSelected = value.HasFlag(ElementFlag.Water);
            LightSelected = value.HasFlag(ElementFlag.Light);
            DarkSelected = value.HasFlag(ElementFlag.Dark);
            GrassSelected = value.HasFlag(ElementFlag.Grass);
        }
    }

    protected AttackTypeFlag AttackType
    {
        get;
        set
        {
            field = value;
            PhysicalSelected = value.HasFlag(AttackTypeFlag.Physical);
            MagicSelected = value.HasFlag(AttackTypeFlag.Magic);
        }
    }

    protected ResistanceFlag Resistance
    {
        get;
        set
        {
            field = value;
            PoisonSelected = value.HasFlag(ResistanceFlag.RegisterPoison);
            BurnSelected = value.HasFlag(ResistanceFlag.RegisterBurn);
            BleedingSelected = value.HasFlag(ResistanceFlag.RegisterBleeding);
            StunSelected = value.HasFlag(ResistanceFlag.RegisterStun);
            ElectricShockSelected = value.HasFlag(ResistanceFlag.RegisterElectricShock);
            ParalysisSelected = value.HasFlag(ResistanceFlag.RegisterParalysis);
            MineralizationSelected = value.HasFlag(ResistanceFlag.RegisterMineralization);
            FreezingSelected = value.HasFlag(ResistanceFlag.RegisterFreezing);
            BlindSelected = value.HasFlag(ResistanceFlag.RegisterBlind);
            SilenceSelected = value.HasFlag(ResistanceFlag.RegisterSilence);
            DeathSelected = value.HasFlag(ResistanceFlag.RegisterDeath);
            ConfusionSelected = value.HasFlag(ResistanceFlag.RegisterConfusion);
        }
    }

    [EventMethod] void SelectKind() => IsRareMonster = !IsRareMonster;
    [EventMethod] void SelectLock() => IsLock = !IsLock;

    [EventMethod] void SelectRarity1() => Rarity ^= RarityFlag.One;
    [EventMethod] void SelectRarity2() => Rarity ^= RarityFlag.Two;
    [EventMethod] void SelectRarity3() => Rarity ^= RarityFlag.Three;
    [EventMethod] void SelectRarity4() => Rarity ^= RarityFlag.Four;
    [EventMethod] void SelectRarity5() => Rarity ^= RarityFlag.Five;
    [EventMethod] void SelectRarity6() => Rarity ^= RarityFlag.Six;

    [EventMethod] void SelectCT1() => CT ^= CTFlag.One;
    [EventMethod] void SelectCT2() => CT ^= CTFlag.Two;
    [EventMethod] void SelectCT3() => CT ^= CTFlag.Three;
    [EventMethod] void SelectCT4() => CT ^= CTFlag.Four;
    [EventMethod] void SelectCT5() => CT ^= CTFlag.Five;
    [EventMethod] void SelectCT6() => CT ^= CTFlag.Six;

    [EventMethod] void SelectElementFire() => Element ^= ElementFlag.Fire;
    [EventMethod] void SelectElementWater() => Element ^= ElementFlag.Water;
    [EventMethod] void SelectElementLight() => Element ^= ElementFlag.Light;
    [EventMethod] void SelectElementDark() => Element ^= ElementFlag.Dark;
    [EventMethod] void SelectElementGrass() => Element ^= ElementFlag.Grass;

    // One of the two switches the other off.
    [EventMethod] void SelectPhysical() => AttackType = PhysicalSelected ? AttackTypeFlag.None : AttackTypeFlag.Physical;
    [EventMethod] void SelectMagic() => AttackType = MagicSelected ? AttackTypeFlag.None : AttackTypeFlag.Magic;

    [EventMethod] void SelectResistancePoison() => Resistance ^= ResistanceFlag.RegisterPoison;
    [EventMethod] void SelectResistanceBurn() => Resistance ^= ResistanceFlag.RegisterBurn;
    [EventMethod] void SelectResistanceBleeding() => Resistance ^= ResistanceFlag.RegisterBleeding;
    [EventMethod] void SelectResistanceStun() => Resistance ^= ResistanceFlag.RegisterStun;
    [EventMethod] void SelectResistanceElectricShock() => Resistance ^= ResistanceFlag.RegisterElectricShock;
    [EventMethod] void SelectResistanceParalysis() => Resistance ^= ResistanceFlag.RegisterParalysis;
    [EventMethod] void SelectResistanceMineralization() => Resistance ^= ResistanceFlag.RegisterMineralization;
    [EventMethod] void SelectResistanceFreezing() => Resistance ^= ResistanceFlag.RegisterFreezing;
    [EventMethod] void SelectResistanceBlind() => Resistance ^= ResistanceFlag.RegisterBlind;
    [EventMethod] void SelectResistanceSilence() => Resistance ^= ResistanceFlag.RegisterSilence;
    [EventMethod] void SelectResistanceDeath() => Resistance ^= ResistanceFlag.RegisterDeath;
    [EventMethod] void SelectResistanceConfusion() => Resistance ^= ResistanceFlag.RegisterConfusion;
}
