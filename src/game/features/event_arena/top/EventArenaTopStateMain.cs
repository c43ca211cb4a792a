using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fetches the event, tells what has happened since the last visit, follows the clock, and opens the panels.</summary>
sealed partial class EventArenaTopStateMain(EventArenaTopStateManager owner) : LobbyState<EventArenaTopStateManager>(owner)
{
    /// <summary>Null until it has come, when there is none, and once it has left its period of display.</summary>
    EventArenaEventModel? activeEvent;
    readonly PeriodWatch second = new(TimeSpan.FromSeconds(1));

    /// <summary>A match is being made, or waits for its start. To fetch the event again would take it back.</summary>
    bool isMeeting;

    /// <summary>They lie over the lobby while the player prepares a match, or looks at them.</summary>
    EventArenaPartySelectContext? parties;
    EventArenaPartyEditContext? editor;
    EventArenaBattlePartySelectContext? departure;

    /// <summary>The one that was opened last: ranking, rewards, log or friends.</summary>
    Context? panel;

    EventArenaTopMenuContext Menu => Owner.EventArenaTopMenuContext;

    /// <summary>The cache's own row, which a potion or a payment updates in place.</summary>
    static UserEventArenaEventModel Standing => Pvp.ActiveUserEventArena;

    protected override void OnEnter(object? argument) => Run(OnProcess());

    protected override void OnUpdate()
    {
        // Periods and energy turn on whole seconds.
        if (activeEvent is not { } arena || !Menu.HasStanding || !second.HasTurned()) return;
        if (!arena.IsDurationSeason())
        {
            OpenEventCloseDialog();
            return;
        }

        Menu.ShowPhase(arena, Standing);
        (panel as EventArenaRankingContext)?.ShowCountdown();
    }

    protected override bool CanRenew =>
        activeEvent is not null && !isMeeting && !HoldsNoticesBack && !AutoPlayController.IsPlaying;

    protected override bool HoldsNoticesBack => parties is { IsOnScreen: true };

    /// <summary>The others have fought on since the page came, up to the last minute.</summary>
    protected override IEnumerator Fetch(PageCalls calls)
    {
        if (activeEvent is not { } arena) yield break;
        var top = new EventArenaShowTopApi();
        yield return AskAgain(calls, top);
        if (!top.Succeeded) yield break;

        ShowRecord(arena, top.Answer);
        Run(TellOfDefence(top.Answer.defenceRate));
    }

    protected override void OnRefetched()
    {
        if (parties is { IsOnScreen: true }) parties.Refresh();
        if (editor is { IsOnScreen: true }) editor.Renew();
        if (departure is { IsOnScreen: true }) departure.Renew();
        Renew();
    }

    IEnumerator OnProcess()
    {
        SoundManager.Instance.PlayBGM(BGMType.PvPMainMenu, fadeoutDuration: 0.5f, fadeinDuration: 0);
        var top = new EventArenaShowTopApi();
        yield return top.SendRequest();
        if (!top.Succeeded)
        {
            // Without an answer there is no reason to say that the event has ended.
            OnSelectHome();
            yield break;
        }

        if (Array.Find(top.Answer.activePvpBattleEvents, row => row.IsDurationSeason()) is not { } arena)
        {
            OpenEventCloseDialog();
            yield return Hub.FadeController.FadeIn();
            yield break;
        }

        ShowEvent(arena);
        ShowRecord(arena, top.Answer);

        // Whom a new event doesn't admit has left them.
        yield return MonsterPartyListApi.Again(Parties.Types).SendRequest();
        ListenToButtons(arena);
        var notice = Run(TellOfDefence(top.Answer.defenceRate));
        yield return Hub.FadeController.FadeIn();
        yield return notice;

        // It may have ended meanwhile, and the player has been told.
        if (activeEvent is null) yield break;
        yield return TellOfLeaving(() => new EventArenaGetTaskKillInfoApi { Request = { pvpBattleEventId = arena.id } }, NoticeIn);
    }

    void ShowEvent(EventArenaEventModel arena)
    {
        activeEvent = arena;
        Pvp.SetMatchingUserPvpBattleSeasonId(arena.id);
        Pvp.ActiveEventArena = arena;
        Menu.ShowEvent(arena);
    }

    void ShowRecord(EventArenaEventModel arena, EventArenaShowTopResponse answer)
    {
        if (Array.Find(answer.userPvpBattleEvents, record => record.pvpBattleEventId == arena.id) is not { } record) return;
        Pvp.SetActiveUserEventArenaEvent(record);
        Menu.ShowRecord(record);
        Menu.ShowPhase(arena, record);
        (panel as EventArenaRewardInfoContext)?.ShowStanding(record);
    }

    void ListenToButtons(EventArenaEventModel arena)
    {
        Menu.SelectHome = OnSelectHome;
        Menu.SelectMonsterBox = () => LeaveFor(SceneType.MonsterBox);
        Menu.SelectFormation = () => LeaveFor(SceneType.Formation);
        Menu.SelectPvp = () => Hub.GoTo(SceneType.PvPMainMenu);

        Menu.SelectParty = () => CreatePartySelect(arena, isToMatching: false);
        Menu.SelectBattle = () => SetOut(arena, EventArenaBattleType.RATE);
        Menu.SelectEmpty = EventArenaMatching.EnergyItems.Offer;

        Menu.SelectBattleLog = () => OnceBegun(arena, OpenBattleLog);
        Menu.SelectRanking = () => OnceBegun(arena, () => OpenRanking(arena));
        Menu.SelectReward = () => OpenRewardInfo(arena);
        Menu.SelectFriend = () => OpenFriend(arena);
    }

    LeavingNotice? NoticeIn(EventArenaGetTaskKillInfoResponse answer)
    {
        if (!answer.isTaskKilled) return null;
        Menu.ShowStreak(0);
        var rules = answer.pvpBattleEvent;
        return new(answer.taskKillCount, rules.taskKillCountLimit, rules.taskKillDecreaseRate)
        {
            IsShown = rules.taskKillCountLimit > 0,
            EndsStreak = true,
        };
    }

    void OpenBattleLog() => ShowPanel(new EventArenaBattleLogContext(Host));

    void OpenRanking(EventArenaEventModel arena) => ShowPanel(new EventArenaRankingContext(Host, arena));

    void OpenRewardInfo(EventArenaEventModel arena) =>
        ShowPanel(new EventArenaRewardInfoContext(Host, arena) { SelectMission = () => LeaveFor(SceneType.Mission) });

    void OpenFriend(EventArenaEventModel arena) => ShowPanel(new EventArenaFriendContext(Host)
    {
        SelectFriendSearch = () => Hub.GoTo(SceneType.Friend, FriendInitType.FromEventArena),
        SelectBattle = friend => OnceBegun(arena, () =>
        {
            Pvp.SetTargetUserId(friend.UserId);
            SetOut(arena, EventArenaBattleType.FRIEND);
        }),
    });

    // Each panel renames or closes the header. One that goes with the scene must leave it to the next.
    void ShowPanel(Context opening)
    {
        panel = Show(opening);
        panel.RegisterEvent(nameof(Context.Close), () =>
        {
            if (IsCurrent) EventArenaTopStateManager.ShowTitle();
        });
    }

    static void OnceBegun(EventArenaEventModel arena, Action open)
    {
        if (arena.IsReady()) OpenReadyDialog(arena);
        else open();
    }

    static void OpenReadyDialog(EventArenaEventModel arena) => Hub.OpenCommonDialog(new()
    {
        text = Texts.Format("EVENT_ARENA_START_NOTICE", WireTime.Parse(arena.startAt)?.ToLanguageTime().ToDisplayShortTime() ?? ""),
    });

    void OpenEventCloseDialog()
    {
        activeEvent = null;
        if (panel is { IsOnScreen: true }) panel.Close(); // Its rows are no longer told.
        Hub.OpenCommonDialog(new() { text = Texts.Get("EVENT_ARENA_END_DIALOG"), selectOk = Hub.BackToHome });
    }

    static void OnSelectHome() => Hub.GoTo(SceneType.MainMenu);

    /// <summary>Every scene but home leads here again with its back button.</summary>
    static void LeaveFor(SceneType scene) => Hub.GoTo(scene, scene == SceneType.MainMenu ? null : SceneType.EventArenaTop);
}
