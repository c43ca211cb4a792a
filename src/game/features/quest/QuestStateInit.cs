using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Decides where the player lands, by where they have come from.</summary>
sealed class QuestStateInit(QuestStateManager owner) : StateBase<QuestStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.Header.IsStamina = true;
        Hub.CloseMenu();
        QuestStateManager.ShowTitle();
        SoundManager.Instance.PlayBGM(BGMType.Quest, fadeoutDuration: 1, fadeinDuration: 0);

        var from = Quest.QuestSelect;
        // On the scene: the cover is lifted only after the next state has built its page.
        Scene.StartCoroutine(
            argument is DungeonModel land && Master.GetDungeonWarning(land.id) is null ? EnterLand(land)
            : QuestToReturnTo(from) is not { } quest ? Owner.ChangeBehindCover(QuestStateType.DungeonList)
            : HasClosed(quest) ? TellOfTheEnd()
            : ReturnTo(quest, from));
    }

    static QuestModel? QuestToReturnTo(QuestFromType from) => from switch
    {
        QuestFromType.IngameWin => Quest.GetQuest(Quest.NextQuestId),
        QuestFromType.IngameResult or QuestFromType.IngameLose or QuestFromType.QuestDetail or QuestFromType.PartySelect =>
            Quest.GetQuest(Quest.SelectedQuestId),
        QuestFromType.MainMenu or QuestFromType.DamageChallengeResult => null,
    };

    // A run of auto-play is stopped by the party's screen, which says why.
    static bool HasClosed(QuestModel quest) => quest.HasEnded() && !AutoPlayController.IsPlaying;

    IEnumerator TellOfTheEnd() => Owner.ChangeBehindCover(QuestStateType.DungeonList).Then(() => EndedQuest.Tell());

    IEnumerator EnterLand(DungeonModel land)
    {
        Owner.DungeonId = land.id;
        return Owner.ChangeBehindCover(QuestStateType.Main);
    }

    IEnumerator ReturnTo(QuestModel quest, QuestFromType from)
    {
        Owner.DungeonId = quest.dungeonId;
        Owner.ToParty = from is QuestFromType.IngameLose or QuestFromType.PartySelect;
        if (from == QuestFromType.IngameResult)
            Owner.ChangeState(QuestStateType.Main);
        else
            Owner.ChangeState(QuestStateType.Detail, new QuestContext(quest));

        yield return SceneLoader.AwaitPage();

        // A run sets out again from behind the cover, however long the server takes.
        yield return new WaitWhile(() => AutoPlayController.IsPlaying);
        Hub.FadeController.FadeIn();
    }
}
