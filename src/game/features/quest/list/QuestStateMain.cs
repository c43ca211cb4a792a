using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists a dungeon's quests. The list stays as it is beneath a quest's detail.</summary>
sealed class QuestStateMain(QuestStateManager owner) : StateBase<QuestStateManager>(owner)
{
    QuestSceneContext page = new();
    List<QuestContext> cells = [];

    DungeonModel? Dungeon => Master.GetDungeon(Owner.DungeonId);

    /// <summary>An event brings its news, and may have begun since the home was left.</summary>
    bool LacksNews => Dungeon is { newsContentId: not "" and var id } && News.GetNewsContentOfUpdate(id) is null;

    protected override void OnEnter(object? argument)
    {
        QuestStateManager.ShowTitle();
        IQuestGuide.Current?.QuestListOpened();
        if (!Owner.ToStateDetail)
        {
            page = Scene.Object.OpenWindow(new QuestSceneContext { SelectQuest = OnSelectQuest, SelectBack = OnSelectBack });
            cells = [];
            Run(Load());
        }

        page.ShowHeader = true;
    }

    protected override void OnExit() => page.ShowHeader = false;

    protected override IEnumerator Fetch(PageCalls calls)
    {
        // A list that has come stays as it is. But an event that has closed is no place to choose a quest in, and what has opened is
        // among the dungeons.
        if (cells.Count > 0)
        {
            if (cells.Exists(cell => cell.Quest.HasEnded())) OnSelectBack();
            else if (LacksNews) yield return calls.Ask(new UserNotificationNewsContentListApi(), _ => ShowRows());
            yield break;
        }

        var list = new QuestListApi { Request = { dungeonId = Owner.DungeonId } };
        yield return calls.Ask(list);
        if (!list.Succeeded) yield break;
        if (Array.Exists(list.Answer.quests, quest => quest.HasEnded()))
        {
            OnSelectBack();
            yield break;
        }

        if (LacksNews) yield return calls.Ask(new UserNotificationNewsContentListApi());
        Run(ShowQuests(list.Answer));
    }

    IEnumerator ShowQuests(QuestListResponse answer)
    {
        string name = Dungeon?.GetPlace() ?? "";
        cells = QuestContext.ListOf(answer, name);
        if (cells is [var first, ..] && answer.userQuests is []) yield return Arrive(first.Quest, name);
        page.Land = QuestLands.Of(cells.FirstOrDefault()?.Quest);
        page.LeftNapper = cells.ElementAtOrDefault(0)?.AssetPath ?? "";
        page.RightNapper = cells.ElementAtOrDefault(1)?.AssetPath ?? "";
        ShowRows();
        page.IsEmpty = cells.Count == 0;
        if (cells.Find(cell => cell.IsLock) is { } locked) Quest.UpdateNextQuestId(locked.Id);
        page.ScrollToRoadsEnd();
    }

    void ShowRows() => page.Quests.Renew(News.GetNewsContentOfUpdate(Dungeon?.newsContentId ?? "") is { } news
        ? [NewsListContentContext.Of(news, row => Hub.OpenNewsContentDialog(row)), .. cells]
        : cells);

    /// <summary>Shows the land itself, once, to a player who has never fought there. The tour doesn't stop for that.</summary>
    IEnumerator Arrive(QuestModel first, string name)
    {
        string seen = $"LandSeen{first.dungeonId}";
        if (IQuestGuide.Current is not null || Preferences.HasKey(seen)) yield break;
        Preferences.SaveBool(seen, true);

        // The land is heard as soon as it is seen, and its own tune goes on into the first battle.
        SoundManager.Instance.CrossFadeBGM(QuestLands.TuneOf(first), duration: 0.25f);
        var arrival = Hub.OpenInPlaceOfHeader(new LandArrivalContext(cells, QuestLands.Of(first), name), Scene.Object);
        try
        {
            yield return arrival;
        }
        finally
        {
            // An event may close meanwhile, and takes its land along.
            if (arrival.IsOnScreen) arrival.Close();
        }
    }

    void OnSelectQuest(QuestContext cell)
    {
        if (cell.IsLock)
        {
            cell.Refuse();
            return;
        }

        // After the quest that opens another comes that one; after any other, the same again.
        int firstLocked = cells.FindIndex(other => other.IsLock);
        Quest.UpdateNextQuestId(firstLocked == cells.IndexOf(cell) + 1 ? cells[firstLocked].Id : cell.Id);
        Owner.ToStateDetail = true;
        Owner.ChangeState(QuestStateType.Detail, cell);
    }

    void OnSelectBack()
    {
        Owner.ToStateDetail = false;
        page.Close();

        // Whoever has just arrived still hears the land's.
        SoundManager.Instance.PlayBGM(BGMType.Quest, fadeoutDuration: 1, fadeinDuration: 0);
        Owner.ChangeState(QuestStateType.DungeonList);
    }
}
