using static Quillmoor.Screens.TourSpot;

namespace Quillmoor.Screens;

/// <summary>What the tour can mark, and leave open to taps.</summary>
public static class InteractiveTutorialHighLightSimpleRectTransformCreator
{
    public static readonly TourSpot
        FirstHatch = Of<EggPlaceContext>("Nest", nest => nest.UserEggPlaceIndex == 0),
        SecondHatch = Of<EggPlaceContext>("Nest", nest => nest.UserEggPlaceIndex == 1),
        HatchAll = InTheOpen<MainMenuContext>("Nest"),
        Exp = AllOf<GlobalHeaderContext>("RankMedal", "ExpGauge"),
        ExpAndEnergy = AllOf<GlobalHeaderContext>("RankMedal", "StaminaGauge"),
        Gem = Of<GlobalHeaderContext>("Gems"),
        RaremonInfoButton = Of<MainMenuContext>("WorldTree"),
        RaremonCountdown = Of<WorldTreeEggDataContext>("Countdown"),
        RaremonOdds = Of<WorldTreeEggDataContext>("OddsSheet"),
        BackFromRaremonInfo = Of<WorldTreeEggDataContext>("Back"),
        QuestButton = Of<MainMenuContext>("Quest"),
        MissionButton = Of<MainMenuContext>("Missions"),
        GachaButton = Of<MainMenuContext>("Gacha"),
        PresentButton = Of<MainMenuContext>("Presents"),
        PartyButton = Of<MainMenuContext>("Party"),
        MonsterBoxButton = Of<MainMenuContext>("MonsterBox"),
        DungeonList = Of<QuestDungeonListContext>("Dungeon"),
        QuestList = Of<QuestSceneContext>("QuestCell"),
        QuestDetail = Of<QuestDetailContext>("ChooseParty", FingerWay.OnFreeEnd),
        QuestPartySelect = AllOf<QuestPartySelectContext>("Field", "FrontRow", "RearRow", "RecommendedBP"),
        QuestPartySelectBattleStart = Of<QuestPartySelectContext>("Start", FingerWay.OnFreeEnd),
        IngameMonsters = InTheOpen<IngameWaveContext>("Fighters"),
        IngameBp = Of<IngameWaveContext>("OurPower"),
        IngameAutoButton = Of<IngameWaveContext>("Auto"),
        MainMission = AllOf<MissionSceneContext>("Main", "MainReward"),
        MissionReceive = Of<MissionSceneContext>("Mission"),
        MissionReceiveConfirmation = Of<ConfirmationOfReceiptContext>("Yes"),
        MissionBack = Of<MissionSceneContext>("Back"),
        DrawnMonster = InTheOpen<GachaResultContext>("Drawn");
}
