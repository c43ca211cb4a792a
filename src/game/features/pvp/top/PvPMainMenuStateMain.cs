using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fetches the season, tells what has happened since the last visit, and keeps the lobby up with the clock.</summary>
sealed partial class PvPMainMenuStateMain(PvPMainMenuStateManager owner) : LobbyState<PvPMainMenuStateManager>(owner)
{
    RunningSeason? season;
    readonly PeriodWatch second = new(TimeSpan.FromSeconds(1));

    PvPMainMenuContext Page => Owner.PvPMainMenuContext;

    PvPMainMenuRewardInfoContext Rewards => Owner.PvPMainMenuRewardInfoContext;

    protected override void OnEnter(object? argument)
    {
        SoundManager.Instance.PlayBGM(BGMType.PvPMainMenu, fadeoutDuration: 0.5f, fadeinDuration: 0);
        ListenToNavigation();
        ListenToBattles();
        Run(BeforeAnyMatch(OnProcess()));
    }

    // The season may end while the player still reads what has happened since their last visit.
    protected override void OnUpdate()
    {
        if ((season is not null || Page.IsInitialized) && !Page.IsEndSeason) UpdateEnergyRecoveryAt();
    }

    // To ask while the parties lie over the lobby would take back a match that is being made.
    protected override bool CanRenew => Page.IsInitialized && SceneLoader.Current == Scene;

    protected override bool HoldsNoticesBack => Owner.Tips is { IsOnScreen: true };

    /// <summary>Others have fought on since the lobby came, and the event arena may have opened or closed.</summary>
    protected override IEnumerator Fetch(PageCalls calls)
    {
        var top = new PvpBattleShowTopApi();
        yield return AskAgain(calls, top);
        if (!top.Succeeded || Page.IsEndSeason) yield break;

        ShowArena(top.Answer);
        season = RunningSeason.In(top.Answer);
        if (season is not null) ShowSeason(season);
        Run(TellOfDefence(top.Answer.defenceRate));
    }

    void UpdateEnergyRecoveryAt()
    {
        ShowEnergyInfo();

        // Periods begin and end on whole seconds.
        if (!second.HasTurned()) return;
        if (season is not null && season.Row.IsDurationSeason()) FollowPeriods(season);
        else OnSeasonEnd();
    }

    IEnumerator OnProcess()
    {
        var top = new PvpBattleShowTopApi();
        using (new ConnectingScope())
        {
            yield return new MonsterBookListApi().SendRequest();
            yield return top.SendRequest();
        }

        if (!top.Succeeded)
        {
            // Without an answer there is nothing to show, and no reason to say that the season has ended.
            OnSelectHome();
            yield break;
        }

        ShowArena(top.Answer);
        season = RunningSeason.In(top.Answer);
        if (season is not null)
        {
            ShowSeason(season);
            yield return TellOfDefence(top.Answer.defenceRate);

            // The player has been told.
            if (Page.IsEndSeason) yield break;
            using (new ConnectingScope()) yield return Rewards.Load();
            int id = season.Row.id;
            yield return TellOfLeaving(() => new PvpBattleGetTaskKillInfoApi { Request = { pvpBattleSeasonId = id } }, NoticeIn);
        }
        Page.IsInitialized = true;
    }

    void ShowArena(PvpBattleShowTopResponse top)
    {
        Page.EventArena = (EventArenaOpening)top.eventArenaOpenFlag;
        Page.EventArenaPeriod = Page.EventArena.Describe(WireTime.Parse(top.eventArenaPeriod));
    }

    void ShowSeason(RunningSeason running)
    {
        var standing = running.Standing;
        Pvp.SetMatchingUserPvpBattleSeasonId(running.Row.id);
        Pvp.SetPlayerRate(standing.rate);
        Pvp.SetPlayerTargetRate(standing.targetRate);
        Pvp.SetPlayerCrownColor(standing.color);
        Pvp.SetPlayerRanking(standing.rankOrder);
        Pvp.SetRateBattleCountRecoverUtc(GameDay.EndOf(Time.UtcNow));

        Page.BannerAssetPath = PlayerLanguage.AssetVariant(running.Row.bannerAssetName);
        Page.ShowStanding(standing);
        Rewards.ShowStanding(standing);
        Owner.PvPMainMenuRankingContext.FollowWeek();
        ShowEnergyInfo();
        FollowPeriods(running);
        Page.IsActivateSeasonBattle = true;
    }

    static LeavingNotice? NoticeIn(PvpBattleGetTaskKillInfoResponse answer)
    {
        var rules = answer.pvpBattleSeason;
        return answer.isTaskKilled == 0 ? null : new(answer.taskKillCount, rules.taskKillCountLimit, rules.taskKillDecreaseRate);
    }

    void ShowEnergyInfo()
    {
        if (season is var (row, standing)) Page.ShowEnergy(standing, row.requiredSecondsForRecoveryEnergy);
    }

    void FollowPeriods(RunningSeason running)
    {
        if (Pvp.GetRateBattleCountRecoverUtc() <= Time.UtcNow)
        {
            var standing = running.Standing;
            standing.rankingBattleCurrentCount = Math.Max(standing.rankingBattleCurrentCount, running.Row.rankingBattleMaxCount);
            Pvp.SetRateBattleCountRecoverUtc(GameDay.EndOf(Time.UtcNow));
        }
        Page.ShowBattles(running.Row, running.Standing);
        Owner.PvPMainMenuRankingContext.ShowCountdown(running.Row);
    }

    void OnSeasonEnd()
    {
        Page.IsEndSeason = true;
        Context[] panels =
            [Owner.PvPMainMenuRankingContext, Rewards, Owner.PvpMainMenuBattleLogContext, Owner.PvpMainMenuFriendContext];
        foreach (var panel in panels.Where(panel => panel.IsOnScreen)) panel.Close(); // Its rows are no longer told.
        Hub.OpenCommonDialog(new() { text = Texts.Get(PvpTexts.SeasonOver), selectOk = Hub.BackToHome });
    }
}
