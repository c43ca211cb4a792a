using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists the missions of a tab, page by page.</summary>
sealed class MissionStateMain(MissionStateManager owner) : StateBase<MissionStateManager>(owner)
{
    const int LIST_IN_PAGE = 30;

    Coroutine? renewal;

    MissionSceneContext Page => Owner.Page;

    protected override void OnEnter(object? argument)
    {
        Page.SelectTab = ChooseTab;
        Page.SelectPage = ShowPage;
        Page.SelectMission = row => Owner.ChangeState(MissionStateType.Reward, row);
        Page.SelectBack = GoBack;
        Run(ShowTab());
    }

    protected override void OnHour()
    {
        renewal?.Stop();
        renewal = Run(Renew());
    }

    protected override void OnExit() => Page.IsBusy = true;

    void ChooseTab(MissionType tab)
    {
        Page.CurrentMissionType = tab;
        Run(ShowTab());
        AnalyticsEvents.SelectMissionType(tab.ToString().ToLowerInvariant());
        if (tab != MissionType.Daily) IMissionGuide.Current?.MissionTabChosen();
    }

    IEnumerator ShowTab()
    {
        renewal?.Stop();
        var tab = Page.CurrentMissionType;
        Page.IsBusy = true;
        Page.IsEmpty = false;
        if (Owner.FetchedTab != tab)
        {
            Page.Missions.Clear();
            yield return Fetch(tab, isSilent: false);
        }

        // Without an answer, what the cache holds is better than nothing.
        ShowPage(1);
        Page.IsBusy = false;
    }

    // Whoever reads the list stays where they are.
    IEnumerator Renew()
    {
        Owner.FetchedTab = null;
        yield return Fetch(Page.CurrentMissionType, isSilent: true);
        Show(Page.PageNum, Page.Missions.Renew);
    }

    IEnumerator Fetch(MissionType tab, bool isSilent)
    {
        using var connecting = isSilent ? null : new ConnectingScope();

        // The missions themselves: an event may have begun, or begun anew, since another page has asked for them.
        if (Owner.FetchedTab is null)
        {
            Hours.Restart();
            var list = new MissionMasterListApi { IsSilent = isSilent };
            yield return list.SendRequest();
            if (!list.Succeeded) Hours.TryAgain();
        }

        if (Master.GetMissionList() is not [_, ..] missions) yield break;

        // Those of the other tabs as well, which are marked if a reward waits there.
        string ids = string.Join(PackedList.QuerySeparator, missions.Select(mission => mission.id));
        var records = new MissionUserListApi { Request = { missionIds = ids }, IsSilent = isSilent };
        yield return records.SendRequest(_ => Owner.FetchedTab = tab);
        if (!records.Succeeded) Hours.TryAgain();
    }

    void ShowPage(int number) => Show(number, Page.Missions.Refill);

    void Show(int number, Action<IEnumerable<MissionContext>> fill)
    {
        var rows = RowsOf(Page.CurrentMissionType);
        fill(Page.TakePage(rows, Math.Min(number, PagedContext.PagesFor(rows.Count, LIST_IN_PAGE)), LIST_IN_PAGE));
        Page.IsEmpty = rows.Count == 0 && Owner.FetchedTab == Page.CurrentMissionType;
        Page.HasDailyReward = HasReward(MissionType.Daily);
        Page.HasMainReward = HasReward(MissionType.Main);
        Page.HasLimitedReward = HasReward(MissionType.Limited);
    }

    static bool HasReward(MissionType tab) =>
        MissionsOf(tab).Any(mission => User.GetUserMission(mission.id) is { status: UserMissionStatus.Achieved });

    static IEnumerable<MissionModel> MissionsOf(MissionType tab) => Master.GetMissionList().Where(mission => mission.type == tab);

    static List<MissionContext> RowsOf(MissionType tab)
    {
        var rows = MissionContext.ListOf(MissionsOf(tab), keepsFinished: tab == MissionType.Limited);
        if (IMissionGuide.Current is not null && rows.Exists(row => row.Mission.id == TourGoals.MissionId))
            rows.RemoveAll(row => row.Mission.id != TourGoals.MissionId);
        return rows;
    }

    void GoBack()
    {
        Page.IsBusy = true;
        bool toLobby = Owner.FromSceneType is SceneType.PvPMainMenu or SceneType.EventArenaTop;
        Hub.GoTo(toLobby ? Owner.FromSceneType : SceneType.MainMenu, seconds: FadeController.ShortSeconds);
    }
}
