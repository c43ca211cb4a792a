using static Quillmoor.Screens.TourCue;
using static Quillmoor.Screens.TourSpot;
using Chapter = Quillmoor.Screens.InteractiveTutorialSubType;

namespace Quillmoor.Screens;

/// <summary>The script of the first-play tour: eggs, the world tree, a quest and its battle, a mission, and the first draw.</summary>
static class FirstPlayTour
{
    public static TourStep[] Steps() => [.. Eggs(), .. WayToQuest(), .. Battle(), .. Rewards()];

    /// <summary>Without the win there is no mission to collect, and so no gems to draw with: the guide says how to get there.</summary>
    public static TourStep[] AfterDefeat() => [Say("_DEFEAT"), Say("_DEFEAT_2") with { Button = TourButton.Finish }];

    static TourStep[] Eggs() =>
    [
        Say("1"), Say("2"), Say("3"), Say("4"), Announce("5"),
        .. In(Chapter.HatchFirstEgg,
            Tap(FirstHatch, until: HatchSeen, "5"),
            Say("6"), Announce("7")),
        .. In(Chapter.HatchSecondEgg,
            Tap(SecondHatch, until: EggCracked, "7"),
            PointAt(Exp, "8") with { Lull = 1.2f }, Announce("9")),
        .. In(Chapter.HatchUntilRankUp, Tap(HatchAll, until: RankRisen, "9") with { Finger = null }),
        .. In(Chapter.HatchDuringRankUp, PointAt(ExpAndEnergy, "10")),
        .. In(Chapter.HatchAllEggs,
            Tap(HatchAll, until: EnoughEggs, "11") with { Finger = null },
            Say("12")),
        .. In(Chapter.HatchRaremonInfo,
            Say("13"),
            Tap(RaremonInfoButton, until: WorldTreeOpened, "13_2"),
            Say("14", RaremonCountdown), Say("14_2", RaremonCountdown), Say("15", RaremonOdds), Say("16", RaremonOdds), Say("17"),
            Tap(BackFromRaremonInfo, until: WorldTreeClosed, "18")),
    ];

    static IEnumerable<TourStep> WayToQuest() => In(Chapter.Quest,
        Tap(QuestButton, until: DungeonsListed) with { LeadsTo = SceneType.Quest },
        Tap(DungeonList, until: QuestsListed, "19"),
        Tap(QuestList, until: QuestDetailOpened),
        Tap(QuestDetail, until: PartyChoiceOpened),
        Say("20", QuestPartySelect), PointAt(QuestPartySelect, "21"), Say("22", QuestPartySelect),

        // The last question belongs to this step: after a no, or a start that fails, the finger is still where it must be.
        Tap(QuestPartySelectBattleStart, until: BattleBegun) with { LeadsTo = SceneType.Ingame });

    static TourStep[] Battle() =>
    [
        .. In(Chapter.IngamePassive, Say("23", IngameMonsters)),
        .. In(Chapter.IngameAfterPassive, PointAt(IngameBp, "24"), PointAt(IngameAutoButton, "25"), Say("26", IngameMonsters)),
        .. In(Chapter.IngameFirstWave, Watch(until: WaveWon), Say("27", IngameMonsters)),
        .. In(Chapter.IngameBossWave,
            Watch(until: LastWaveBegun),
            Say("28", IngameMonsters), PointAtCharge("29"), PointAtCharge("30")),
        .. In(Chapter.IngameActiveSkillCharge, PointAtCharge("30_2")),
        .. In(Chapter.IngameActiveSkill, Watch(until: SkillUsed), Say("31", IngameMonsters), Say("32", IngameMonsters)),
        .. In(Chapter.IngameResult,
            Watch(until: WinShown),
            TurnPage("33", until: ExperienceShown) with { Lull = 1.8f }, TurnPage("34", until: RewardsShown),
            OnResult("35"), OnResult("36"), GoHome("37")),
    ];

    static TourStep[] Rewards() =>
    [
        .. In(Chapter.Mission,
            Tap(MissionButton, until: MissionsListed, "38") with { LeadsTo = SceneType.Mission },
            Tap(MainMission, until: MainMissionsChosen),
            Tap(MissionReceive, until: ReceiptOpened, "39") with { Finger = MissionClaim },
            Tap(MissionReceiveConfirmation, until: MissionsListed) with { IsInDialog = true },
            PointAt(Gem, "40"), Say("41"),
            Tap(MissionBack, until: HomeEntered) with { LeadsTo = SceneType.MainMenu }),
        .. In(Chapter.Gacha,
            Say("42"),
            Tap(GachaButton, until: FirstDrawShown) with { LeadsTo = SceneType.Gacha },
            Say("43", DrawnMonster), GoHome("44")),
        .. In(Chapter.AfterGacha,
            Say("45"), Say("46"), Say("47"), PointAt(PresentButton, "48"), PointAt(PartyButton, "49"), PointAt(MonsterBoxButton, "50"),
            Say("51") with { Button = TourButton.Finish }),
    ];

    static IEnumerable<TourStep> In(Chapter chapter, params TourStep[] steps) => steps.Select(step => step with { Chapter = chapter });

    static TourStep Say(string text, TourSpot? about = null) => new() { TextKey = KeyOf(text), Hole = about, Button = TourButton.Next };

    static TourStep Announce(string text) => Say(text) with { Button = TourButton.NextWithoutPlay };

    static TourStep PointAt(TourSpot spot, string text) => Say(text, spot) with { Finger = spot };

    static TourStep PointAtCharge(string text) => Say(text, IngameMonsters) with { Finger = IngameSkillTurn };

    static TourStep Tap(TourSpot spot, TourCue until, string? text = null) =>
        new() { TextKey = text is null ? "" : KeyOf(text), Hole = spot, Finger = spot, Until = until };

    static TourStep Watch(TourCue until) => new() { Hole = IngameMonsters, Until = until, IsWatched = true };

    static TourStep OnResult(string text) => Say(text, ResultSheet) with { IsBoardAtFoot = true };

    static TourStep TurnPage(string text, TourCue until) => OnResult(text) with { Button = TourButton.TurnPage, Until = until };

    static TourStep GoHome(string text) => Say(text) with { Button = TourButton.GoHome, Until = HomeEntered, LeadsTo = SceneType.MainMenu };

    static string KeyOf(string text) => $"INTERACTIVE_TUTORIAL_TEXT{text}";
}
