using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists the dungeons of the chosen tab, and leads into one of them.</summary>
sealed class QuestStateDungeonList(QuestStateManager owner) : StateBase<QuestStateManager>(owner)
{
    readonly PeriodWatch minutes = new(TimeSpan.FromMinutes(1));
    QuestDungeonListContext page = new();

    /// <summary>Where the player has left the list for a dungeon, until it is shown again.</summary>
    Vector2? leftAt;

    protected override void OnEnter(object? argument)
    {
        QuestStateManager.ShowTitle();
        page = Show(
            new QuestDungeonListContext { SelectTab = ShowTab, SelectDungeon = OnSelectDungeon, SelectBack = QuestStateManager.GoHome });
        ShowTab(IQuestGuide.Current is null ? DungeonTab.Chosen : DungeonType.Main);
    }

    protected override void OnUpdate()
    {
        if (!minutes.HasTurned()) return;
        foreach (var cell in page.Dungeons) cell.Event?.FollowTime();
    }

    protected override void OnExit() => leftAt = page.Position;

    void ShowTab(DungeonType tab)
    {
        DungeonTab.Chosen = tab;
        page.CurrentDungeonType = tab;
        page.Dungeons.Clear();
        page.IsEmpty = false;
        Run(Load());
    }

    protected override IEnumerator Fetch(PageCalls calls)
    {
        if (IQuestGuide.Current is { } guide)
        {
            guide.DungeonListOpened();
            yield return FirstParty.SetPartyForTutorial();
        }

        var tab = page.CurrentDungeonType;
        if (tab == DungeonType.Event) Hub.OpenTutorialDialog(TipPages.Events.TakeCurrent());
        var list = new DungeonActiveListApi { Request = { type = tab } };
        yield return calls.Ask(list);
        if (!list.Succeeded) yield break;

        yield return MissionContext.Fetch(calls);
        if (!calls.IsSilent) AnalyticsEvents.SelectDungeonTab(tab.ToString().ToLowerInvariant());
        bool isNew = page.Dungeons.Count == 0;
        var cells = DungeonContext.ListOf(list.Answer);

        // Those that stand there already don't rise again.
        foreach (var (old, cell) in page.Dungeons.Zip(cells)) cell.Turn = old.Turn;
        page.Dungeons.Renew(cells);
        page.IsEmpty = page.Dungeons.Count == 0;

        // Whoever is reading the list stays where they are.
        if (!isNew) yield break;
        if (leftAt is { } position) page.Position = position;
        else if (tab == DungeonType.Main) page.ScrollToRoadsEnd();
        leftAt = null;
        page.RiseInSight();
    }

    void OnSelectDungeon(DungeonContext cell)
    {
        if (!cell.CanEnter)
            cell.Refuse();
        else if (UnreadWarningOf(cell.Id) is { } warning)
            OpenDisclaimerDialog(warning);
        else
            Enter(cell.Dungeon);
    }

    void Enter(DungeonModel dungeon)
    {
        Owner.DungeonId = dungeon.id;
        if (!dungeon.IsDamageChallenge)
        {
            Owner.ChangeState(QuestStateType.Main);
            return;
        }

        // A challenge is a single quest, of which only the id is known until its detail arrives.
        int questId = dungeon.GetQuestIdList().FirstOrDefault();
        var challenge = new QuestModel { id = questId, dungeonId = dungeon.id, battleType = QuestModel.DamageChallengeType };
        Owner.ChangeState(QuestStateType.Detail, new QuestContext(challenge));
    }

    static void OpenDisclaimerDialog(DungeonWarningModel warning) => Hub.OverContentParent.OpenWindow(new DisclaimerDialogContext(warning));

    static DungeonWarningModel? UnreadWarningOf(int dungeonId) =>
        User.UserDungeons.Find(row => row.dungeonId == dungeonId) is { isWarning: true } ? Master.GetDungeonWarning(dungeonId) : null;
}
