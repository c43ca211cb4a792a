namespace Quillmoor.Screens;

public enum InteractiveTutorialType { None, CreateAcount }

/// <summary>The chapters of the first-play tour, in their order.</summary>
public enum InteractiveTutorialSubType
{
    None,
    HatchFirstEgg,
    HatchSecondEgg,
    HatchUntilRankUp,
    HatchDuringRankUp,
    HatchAllEggs,
    HatchRaremonInfo,
    Quest,
    IngamePassive,
    IngameAfterPassive,
    IngameFirstWave,
    IngameBossWave,
    IngameActiveSkillCharge,
    IngameActiveSkill,
    IngameResult,
    Mission,
    Gacha,
    AfterGacha,
}
