using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows one quest, and lays the party scene over it when the player sets out.</summary>
sealed class QuestStateDetail(QuestStateManager owner) : StateBase<QuestStateManager>(owner)
{
    QuestDetailContext? page;

    /// <summary>The player is told that the quest has ended, and then led away.</summary>
    bool isOver;

    protected override void OnEnter(object? argument)
    {
        var cell = Expect<QuestContext>(argument);
        bool toParty = Owner.ToParty;
        Owner.ToParty = false;
        isOver = false;
        QuestStateManager.ShowTitle();
        Select(cell.Quest);
        Quest.UpdateSelectedQuestEnemies([]);
        IQuestGuide.Current?.QuestDetailOpened();

        var detail = page = new QuestDetailContext(cell.Quest);
        // A challenge has no list of quests.
        detail.SelectBack = () => Owner.ChangeState(cell.Quest.IsDamageChallenge ? QuestStateType.DungeonList : QuestStateType.Main);
        detail.SelectNext = () => OnSelectNext(detail.Quest);
        Show(detail);
        Run(Load().Then(() => GoOn(toParty)));
    }

    // The party's screen shows what this page says.
    protected override bool CanRenew => !isOver && SceneLoader.Current == Scene;

    /// <summary>Its event may have closed, or begun anew, and a first clear pays in each run of it.</summary>
    protected override IEnumerator Fetch(PageCalls calls)
    {
        if (page is { } detail) yield return UpdateQuestDetail(detail, calls);
    }

    // Stamina comes back while the page is read, and bonus hours begin and end.
    protected override void OnUpdate()
    {
        page?.FollowBonusTime();
        page?.ShowStamina(Hub.Header);
    }

    // The party's screen shows what the detail's answer says.
    void GoOn(bool toParty)
    {
        if (!isOver && (toParty || AutoPlayController.IsPlaying)) QuestStateManager.AddPartyScene();
    }

    static void Select(QuestModel quest)
    {
        Quest.UpdateSelectedQuestId(quest.id);
        Quest.UpdateSelectedQuestNeedEnergy(quest.needEnergy);
    }

    IEnumerator UpdateQuestDetail(QuestDetailContext detail, PageCalls calls)
    {
        var show = new QuestShowDetailApi { Request = { questId = detail.Quest.id } };
        yield return calls.Ask(show);
        var latest = show.Succeeded ? show.Answer.quest : null;
        if ((latest ?? detail.Quest).HasEnded() && !AutoPlayController.IsPlaying)
        {
            // The page stays as it was: what has come is of the next run. A run of auto-play is stopped by the party's screen, which says why.
            Leave();
            yield break;
        }

        if (latest is not { } quest)
        {
            // A challenge is in no list, so without its first answer the page has nothing to show or to start.
            if (!calls.IsSilent && detail.Quest.IsDamageChallenge) Owner.ChangeState(QuestStateType.DungeonList);
            yield break;
        }

        if (!calls.IsSilent) AnalyticsEvents.SelectQuest(quest.id);
        Select(quest);

        // No list tells of a challenge, and what a list told may be from before the last clear. The call itself doesn't keep this:
        // drops can be looked up over a battle's result, which goes by the record from before.
        Quest.UpdateUserQuest([show.Answer.userQuest]);
        Quest.UpdateSelectedClearRewardItems(show.Answer.firstClearRewards);
        Quest.UpdateSelectedQuestEnemies(show.Answer.enemies);
        detail.Show(quest, show.Answer);
    }

    void OnSelectNext(QuestModel quest)
    {
        StopRenewal();
        if (quest.HasEnded()) Leave();
        else QuestStateManager.AddPartyScene();
    }

    void Leave()
    {
        isOver = true;
        EndedQuest.Leave();
    }
}
