/*
 * Keeps the mission page filled for the chosen tab. Entering hooks up the page's callbacks and
 * runs ShowTab, which draws from the cache when FetchedTab matches the tab and otherwise calls
 * Load. Fetch asks the server, and ShowPage then redraws the rows and the reward marks. FetchedTab
 * lives in the manager, so it outlasts this state, and the reward state can force a reload by
 * setting it to null.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists the missions of a tab, page by page.</summary>
sealed class MissionStateMain(MissionStateManager owner) : StateBase<MissionStateManager>(owner)
{
    const int LIST_IN_PAGE = 30;

    MissionSceneContext Page => Owner.Page;

    protected override void OnEnter(object? argument)
    {
        Page.SelectTab = ChooseTab;
        Page.SelectPage = ShowPage;
        Page.SelectMission = row => Owner.ChangeState(MissionStateType.Reward, row);
        Page.SelectBack = GoBack;
        Run(ShowTab());
    }

    protected override void OnExit() => Page.IsBusy = true;

    void ChooseTab(MissionType tab)
    {
        Page.CurrentMissionType = tab;
        Page.IsEmpty = false;
        Page.Missions.Clear();
        Run(ShowTab());
        AnalyticsEvents.SelectMissionType(tab.ToString().ToLowerInvariant());
        if (tab != MissionType.Daily) IMissionGuide.Current?.MissionTabChosen();
    }

    IEnumerator ShowTab()
    {
        Page.IsBusy = true;
        if (Owner.FetchedTab == Page.CurrentMissionType) ShowPage(1);
        else yield return Load();
        Page.IsBusy = false;
    }

    protected override IEnumerator Fetch(PageCalls calls)
    {
        // The missions themselves: an event may have begun, or begun anew, since another page has asked for them.
        if (calls.IsSilent) Owner.FetchedTab = null;
        // Null means that the master list is asked for as well; a mere change of tab asks only for
        // the progress.
        if (Owner.FetchedTab is null) yield return calls.Ask(new MissionMasterListApi());

        if (Master.GetMissionList() is [_, ..] missions)
        {
            // Those of the other tabs as well, which are marked if a reward waits there.
            string ids = string.Join(PackedList.QuerySeparator, missions.Select(mission => mission.id));
            // Taken before the call, so that a tab chosen meanwhile is not recorded as fetched by
            // this answer.
            var tab = Page.CurrentMissionType;
            yield return calls.Ask(new MissionUserListApi { Request = { missionIds = ids } }, _ => Owner.FetchedTab = tab);
        }

        // Without an answer, what the cache holds is better than nothing.
        ShowPage(calls.IsSilent ? Page.PageNum : 1);
    }

    void ShowPage(int number)
    {
        if (number != Page.PageNum) Page.Missions.Clear();
        var rows = RowsOf(Page.CurrentMissionType);
        // The number is capped because the list may have shrunk: when a claim leaves 30 of 31
        // rows, page 2 is gone.
        Page.Missions.Renew(Page.TakePage(rows, Math.Min(number, PagedContext.PagesFor(rows.Count, LIST_IN_PAGE)), LIST_IN_PAGE));
        // No rows count as empty only once this tab's progress has been fetched; after a failed
        // first call the list stays blank without that mark.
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
        // While a guide leads here and the tour's mission is among the rows, it alone stays; a tab
        // without it keeps its rows.
        if (IMissionGuide.Current is not null && rows.Exists(row => row.Mission.id == TourGoals.MissionId))
            rows.RemoveAll(row => row.Mission.id != TourGoals.MissionId);
        return rows;
    }

    void GoBack()
    {
        Page.IsBusy = true;
        Hub.GoTo(Owner.WayBack, seconds: FadeController.ShortSeconds);
    }
}
