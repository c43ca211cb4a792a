namespace Quillmoor.Screens;

/// <summary>Where the player picks a dungeon, then a quest, and reads it. Who sends them here sets <c>QuestSelect</c> first.</summary>
[Scene(SceneType.Quest)]
public sealed class QuestScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("QuestBackdrop", Object);
        new QuestStateManager(this).Init(QuestStateType.Init);
        yield break;
    }
}
