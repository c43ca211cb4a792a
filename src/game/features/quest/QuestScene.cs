namespace Quillmoor.Screens;

/// <summary>Where the player picks a dungeon, then a quest, and reads it. Whatever leads here sets <c>QuestSelect</c> first.</summary>
[Scene(SceneType.Quest)]
public sealed class QuestScene : SceneBase
{
    /// <summary>The way back from a battle.</summary>
    /// <param name="route">Tells which screen to open.</param>
    /// <param name="land">If given, its quests are opened instead.</param>
    public static void ReturnBy(QuestFromType route, DungeonModel? land = null)
    {
        Caches.Quest.UpdateQuestSelect(route);

        // A player who wants to fight on is not held up with a tip.
        Hub.FadeController.FadeOut(isShowTips: route is QuestFromType.IngameResult or QuestFromType.DamageChallengeResult,
            completeCallback: () => Hub.SceneLoader.LoadScene(SceneType.Quest, land));
    }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("QuestBackdrop", Object);
        new QuestStateManager(this).Init(QuestStateType.Init, argument);
        yield break;
    }
}
