using static Quillmoor.Screens.InteractiveTutorialContextCreator;
using static Quillmoor.Screens.InteractiveTutorialFingerSimpleRectTransformCreator;
using static Quillmoor.Screens.InteractiveTutorialHighLightSimpleRectTransformCreator;
using static Quillmoor.Screens.TourCue;
using Chapter = Quillmoor.Screens.InteractiveTutorialSubType;

namespace Quillmoor.Screens;

/// <summary>The script of the first-play tour: eggs, the world tree, a quest and its battle, a mission, and the first draw.</summary>
static class FirstPlayTour
{
    public static TourStep[] Steps() => [.. Eggs(), .. WayToQuest(), .. Battle(), .. Rewards()];

    /// <summary>Without the win there is no mission to collect, and so no gems to draw with: the guide says how to get there.</summary>
    public static TourStep[] AfterDefeat() => [CreateTextContext("_DEFEAT"), Finish("_DEFEAT_2")];

    /// <summary>The tour broke off on an earlier visit: the guide says why it doesn't go on, and hands over the pages.</summary>
    /// <param name="canDraw">Not before the first mission is collected, nor if it broke off at the draw itself.</param>
    public static TourStep[] AfterParting(bool canDraw) => [CreateTextContext("_PARTING"), Finish(canDraw ? "_PARTING_2" : "_PARTING_3")];

    static TourStep[] Eggs() =>
    [
        Glad(CreateTextContext("1")),
        .. Say("2", "3", "4"),
        Announce("5"),
        .. In(Chapter.HatchFirstEgg,
            CreateTextAndTappableHighlightContext("5", FirstHatch, until: HatchSeen),
            Glad(CreateTextContext("6")),
            Announce("7")),
        .. In(Chapter.HatchSecondEgg,
            CreateTextAndTappableHighlightContext("7", SecondHatch, until: EggCracked),
            CreateTextAndHighlightContext("8", Exp) with { Lull = 1.2f, Finger = ExpGauge },
            Announce("9")),
        .. In(Chapter.HatchUntilRankUp, CreateTextAndTappableHighlightContext("9", HatchAll, until: RankRisen, fingerOn: false)),
        .. In(Chapter.HatchDuringRankUp, Glad(CreateTextAndHighlightContext("10", ExpAndEnergy) with { Finger = EnergyGauge })),
        .. In(Chapter.HatchAllEggs,
            CreateTextAndTappableHighlightContext("11", HatchAll, until: EnoughEggs, fingerOn: false),

            // Whoever was cracking briskly taps on: those taps must not take the words away unread.
            Glad(CreateTextContext("12")) with { Lull = 1.2f }),
        .. In(Chapter.HatchRaremonInfo,
            CreateTextContext("13"),
            CreateTextAndTappableHighlightContext("13_2", RaremonInfoButton, until: WorldTreeOpened),
            CreateTextAndHighlightContext("14", RaremonCountdown, fingerOn: false),
            CreateTextAndHighlightContext("14_2", RaremonCountdown, fingerOn: false),
            CreateTextAndHighlightContext("15", RaremonOdds, fingerOn: false),
            CreateTextAndHighlightContext("16", RaremonOdds, fingerOn: false),
            CreateTextContext("17"),
            CreateTextAndTappableHighlightContext("18", BackFromRaremonInfo, until: WorldTreeClosed)),
    ];

    static IEnumerable<TourStep> WayToQuest() => In(Chapter.Quest,
        CreateTappableHighlightContext(QuestButton, until: DungeonsListed) with { LeadsTo = SceneType.Quest },
        CreateTextAndTappableHighlightContext("19", DungeonList, until: QuestsListed),
        CreateTappableHighlightContext(QuestList, until: QuestDetailOpened),
        CreateTappableHighlightContext(QuestDetail, until: PartyChoiceOpened),
        CreateTextAndHighlightContext("20", QuestPartySelect, fingerOn: false),
        CreateTextAndHighlightContext("21", QuestPartySelect) with { Finger = QuestPartyFront },
        CreateTextAndHighlightContext("22", QuestPartySelect, fingerOn: false),

        // The last question belongs to this step: after a no, or a start that fails, the finger is still where it must be.
        CreateTappableHighlightContext(QuestPartySelectBattleStart, until: BattleBegun) with { LeadsTo = SceneType.Ingame });

    static TourStep[] Battle() =>
    [
        .. In(Chapter.IngamePassive, OnField("23") with { Lull = 1.5f }),
        .. In(Chapter.IngameAfterPassive,
            CreateTextAndHighlightContext("24", IngameBp),
            CreateTextAndHighlightContext("25", IngameAutoButton),
            OnField("26")),
        .. In(Chapter.IngameFirstWave, CreateHighlightContext(IngameMonsters, until: WaveWon), OnField("27")),
        .. In(Chapter.IngameBossWave,
            CreateHighlightContext(IngameMonsters, until: LastWaveBegun),
            OnField("28"),
            OnCharge("29"),
            OnCharge("30")),
        .. In(Chapter.IngameActiveSkillCharge, OnCharge("30_2")),
        .. In(Chapter.IngameActiveSkill, CreateHighlightContext(IngameMonsters, until: SkillUsed), Glad(OnField("31")), OnField("32")),
        .. In(Chapter.IngameResult,
            CreateHighlightContext(IngameMonsters, until: WinShown),
            Glad(TurnPage("33", until: ExperienceShown)) with { Lull = 1.8f },
            TurnPage("34", until: RewardsShown),
            CreateTextContext("35"),
            CreateTextContext("36"),
            GoHome("37")),
    ];

    static TourStep[] Rewards() =>
    [
        .. In(Chapter.Mission,
            CreateTextAndTappableHighlightContext("38", MissionButton, until: MissionsListed) with { LeadsTo = SceneType.Mission },
            CreateTappableHighlightContext(MainMission, until: MainMissionsChosen) with { Finger = MissionTab },
            CreateTextAndTappableHighlightContext("39", MissionReceive, until: ReceiptOpened) with { Finger = MissionClaim },
            CreateTappableHighlightContext(MissionReceiveConfirmation, until: MissionsListed),
            Glad(CreateTextAndHighlightContext("40", Gem)),
            CreateTextContext("41"),
            CreateTappableHighlightContext(MissionBack, until: HomeEntered) with { LeadsTo = SceneType.MainMenu }),
        .. In(Chapter.Gacha,
            CreateTextContext("42"),
            CreateTappableHighlightContext(GachaButton, until: FirstDrawShown) with { LeadsTo = SceneType.Gacha },
            Glad(CreateTextAndHighlightContext("43", DrawnMonster, fingerOn: false)),
            GoHome("44")),
        .. In(Chapter.AfterGacha,
        [
            .. Say("45", "46", "47"),
            CreateTextAndHighlightContext("48", PresentButton),
            CreateTextAndHighlightContext("49", PartyButton),
            CreateTextAndHighlightContext("50", MonsterBoxButton),
            Glad(Finish("51")),
        ]),
    ];

    static IEnumerable<TourStep> In(Chapter chapter, params TourStep[] steps) => steps.Select(step => step with { Chapter = chapter });

    static IEnumerable<TourStep> Say(params string[] texts) => texts.Select(CreateTextContext);

    static TourStep Glad(TourStep step) => step with { IsGlad = true };

    static TourStep Announce(string text) => CreateTextContext(text) with { Button = TourButton.NextWithoutPlay };

    static TourStep OnField(string text) => CreateTextAndHighlightContext(text, IngameMonsters, fingerOn: false);

    static TourStep OnCharge(string text) => OnField(text) with { Finger = IngameSkillTurn };

    static TourStep TurnPage(string text, TourCue until) => CreateTextContext(text) with { Button = TourButton.TurnPage, Until = until };

    static TourStep GoHome(string text) =>
        CreateTextContext(text) with { Button = TourButton.GoHome, Until = HomeEntered, LeadsTo = SceneType.MainMenu };

    static TourStep Finish(string text) => CreateTextContext(text) with { Button = TourButton.Finish };
}
