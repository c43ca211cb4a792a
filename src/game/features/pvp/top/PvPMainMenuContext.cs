namespace Quillmoor.Screens;

/// <summary>The lobby of ranked matches: which battles are open, how many are left today, and the ways to everything around them.</summary>
public sealed partial class PvPMainMenuContext : LeagueTopContext
{
    // The season's rated matches, whose battles are no event of the calendar.
    [EventMethod] public Action? SelectEventBattle;
    [EventMethod] public Action? SelectDisableEventBattle;
    [EventMethod] public Action? SelectFreeBattle;
    [EventMethod] public Action? SelectFreeBattleEmptyEnergy;
    [EventMethod] public Action? SelectFreeBattleDisable;

    [EventMethod("SelectBeginner")] public Action? SelectBeginnerEvent;
    [EventMethod] public Action? SelectArticle;
    [EventMethod("SelectDictionary")] public Action? SelectDictionaryEvent;
    [EventMethod("SelectMission")] public Action? SelectMissionEvent;
    [EventMethod("SelectNotification")] public Action? SelectNotificationEvent;
    [EventMethod("SelectEventArena")] public Action? SelectEventArenaEvent;

    /// <summary>Set when all that the lobby has to tell on arrival is told.</summary>
    [PropertyName] public partial bool IsInitialized { get; set; }
    [PropertyName] public partial bool IsEndSeason { get; set; }

    [PropertyName] public partial int Season { get; set; }
    [PropertyName] public partial string BannerAssetPath { get; set; } = "";
    [PropertyName] public partial bool IsShowArticle { get; set; }

    [PropertyName] public partial bool IsActivateSeasonBattle { get; set; }
    [PropertyName] public partial bool IsActivateRateBattle { get; set; }
    [PropertyName] public partial bool IsActivateFreeBattle { get; set; }
    [PropertyName] public partial bool IsAnyBattleOpen { get; set; }
    [PropertyName] public partial bool IsEmptyRateBattleCount { get; set; }
    [PropertyName] public partial string RATE_BATTLE_COUNT_TEXT { get; set; } = "";

    [PropertyName] public partial bool IsShowEventArena { get; set; } = Caches.Master.GetOperationConfigBoolValue("EnableEventArena");
    [PropertyName] public partial EventArenaOpening EventArena { get; set; }
    [PropertyName] public partial string EventArenaPeriod { get; set; } = "";

    /// <summary>The figures on either side of the crown. Empty for none.</summary>
    [PropertyName] public partial string LeftCompanion { get; set; } = "";
    [PropertyName] public partial string RightCompanion { get; set; } = "";

    /// <summary>Shows the first two monsters of the chosen quest party.</summary>
    public void ShowCompanions()
    {
        string[] figures = [.. QuestParties.ChosenSpecies.Select(species => species.iconAssetName)];
        LeftCompanion = figures.ElementAtOrDefault(0) ?? "";
        RightCompanion = figures.ElementAtOrDefault(1) ?? "";
    }

    /// <summary>Shows which battles are open at present, and how many rated ones are left.</summary>
    public void ShowBattles(ActivePvpBattleSeasonModel season, UserPvpBattleSeasonModel standing)
    {
        int left = standing.rankingBattleCurrentCount;
        IsActivateRateBattle = season.IsDurationRateBattle();
        IsActivateFreeBattle = season.IsDurationFreeBattle();
        IsAnyBattleOpen = IsActivateRateBattle || IsActivateFreeBattle;
        IsEmptyRateBattleCount = left == 0;
        RATE_BATTLE_COUNT_TEXT =
            IsEmptyRateBattleCount ? Texts.Get(PvpTexts.NoBattlesLeft)
            : !IsActivateRateBattle ? Texts.Get(PvpTexts.Closed)
            : season.rankingBattleMaxCount < 0 ? ""
            : Texts.Format(PvpTexts.BattlesLeft, left, season.rankingBattleMaxCount);
    }

    [EventMethod]
    void TapRateBattle() => (IsActivateRateBattle && !IsEmptyRateBattleCount ? SelectEventBattle : SelectDisableEventBattle).SafeInvoke();

    [EventMethod]
    void TapFreeBattle()
    {
        if (!IsActivateFreeBattle) SelectFreeBattleDisable.SafeInvoke();
        else if (IsEmptyBattleEnergy) SelectFreeBattleEmptyEnergy.SafeInvoke();
        else SelectFreeBattle.SafeInvoke();
    }
}
