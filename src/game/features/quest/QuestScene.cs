namespace Quillmoor.Screens;

/// <summary>Where the player picks a dungeon, then a quest, and reads it. Who sends them here sets <c>QuestSelect</c> first.</summary>
[Scene(SceneType.Quest)]
public sealed class QuestScene : SceneBase, IUpdate
{
    readonly QuestStateManager states;

    public QuestScene() => states = new QuestStateManager(this);

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("QuestBackdrop", Object);
        states.Init(QuestStateType.Init);
        yield break;
    }

    public void Update() => states.Update();
}
