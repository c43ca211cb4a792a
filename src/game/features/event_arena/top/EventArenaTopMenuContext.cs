using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The arena's page: the event with its rules and bonus monsters, the player's streak, and the phase that it is in.</summary>
public sealed partial class EventArenaTopMenuContext : LeagueTopContext
{
    const int PlacesOnStage = 3;

    [EventMethod] public Action? SelectBattle;
    [EventMethod] public Action? SelectEmpty;
    [EventMethod] public Action? SelectPvp;

    [PropertyName] public partial string EventName { get; set; } = "";
    [PropertyName] public partial string EventPereod { get; set; } = "";
    [PropertyName] public partial string StartAt { get; set; } = "";
    [PropertyName] public partial string RuleBanner { get; set; } = "";
    [PropertyName] public partial string EventRule { get; set; } = "";

    /// <summary>The last form of each monster group that has a bonus for fighting.</summary>
    [PropertyName] public partial Collection<StageMonsterContext> StageMonsters { get; }

    /// <summary>The player's record has come, so there is a standing to show.</summary>
    [PropertyName] public partial bool HasStanding { get; set; }

    /// <summary>The event is announced, and has not begun.</summary>
    [PropertyName] public partial bool IsReady { get; set; }
    [PropertyName] public partial bool IsEndBattle { get; set; }

    [PropertyName] public partial Collection<StreakLanternContext> Lanterns { get; }
    [PropertyName] public partial bool IsShowWinCount { get; set; }
    [PropertyName] public partial string WinCount { get; set; } = "";

    [PropertyName] public partial bool IsShowHoldingBonus { get; set; }
    [PropertyName] public partial string DropBonusRate { get; set; } = "";
    [PropertyName] public partial string RateBonusRate { get; set; } = "";

    public void ShowEvent(EventArenaEventModel arena)
    {
        EventName = PlayerLanguage.PickLines(arena.nameJP, arena.nameEN);
        EventPereod = Texts.Format("EVENT_ARENA_PEREOD", WireTime.Parse(arena.endAt)?.ToLanguageTime().ToDisplayTime() ?? "");
        StartAt = EventArenaOpening.Ready.Describe(WireTime.Parse(arena.startAt));
        RuleBanner = arena.bannerAssetName;
        EventRule = arena.GetRuleText();
        StageMonsters.Refill(EventArenaBonusWindows.SpecialBuffs
            .GroupBy(buff => Master.GetMonsterGroup(buff.monsterId).Min(), (_, line) => Master.GetMonster(line.Last().monsterId))
            .OfType<MonsterModel>()
            .Take(PlacesOnStage)
            .Select(species => new StageMonsterContext { AssetPath = species.iconAssetName }));
    }

    public void ShowRecord(UserEventArenaEventModel standing)
    {
        HasStanding = true;
        ShowStanding(standing);
        ShowStreak(standing.winStreakCount);
        IsShowHoldingBonus = Pvp.GetEventArenaHoldingMonsterBuffList().Count > 0;
        Pvp.GetEventArenaHoldingBuffValue((drops, rate) =>
        {
            DropBonusRate = DescribeFactor(drops);
            RateBonusRate = DescribeFactor(rate);
        });
    }

    public void ShowStreak(int wins)
    {
        IsShowWinCount = wins > 1;
        WinCount = Texts.Format("EVENT_ARENA_NOW_WIN_STREAK", wins);
        Lanterns.Refill(StreakLanternContext.RowFor(wins));
    }

    /// <summary>Energy is shown only while there are battles to spend it on.</summary>
    public void ShowPhase(EventArenaEventModel arena, UserEventArenaEventModel standing)
    {
        IsReady = arena.IsReady();
        IsEndBattle = arena.IsEndBattle();
        if (!IsReady && !IsEndBattle)
        {
            ShowEnergy(standing, arena.requiredSecondsForRecoveryEnergy);
            return;
        }

        BattleEnergyGauge = 0;
        IsEmptyBattleEnergy = false;
        IsNotfullBattleEnergy = false;
    }

    static string DescribeFactor(float factor) => factor == 1
        ? Texts.Get("HOLDING_BONUS_NONE")
        : Texts.Format("HOLDING_BONUS_VALUE", factor.ToString("f2"));

    [EventMethod] void SelectStage() => EventArenaBonusWindows.OpenBonusMonsterWindow();
    [EventMethod] void SelectHoldingBonusMonster() => EventArenaBonusWindows.OpenHoldingBonusMonsterDialog();
    [EventMethod] void SelectHoldingBonusInfo() => Hub.OpenCommonDialog(new() { text = Texts.Get("HOLDING_BONUS_DESCRIPTION") });
}

/// <summary>A bonus monster on the tent's stage.</summary>
public sealed partial class StageMonsterContext : Context
{
    [PropertyName] public partial string AssetPath { get; set; } = "";
}
