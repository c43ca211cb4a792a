namespace Quillmoor.Screens;

/// <summary>The player's monsters: looking at them, growing them and evolving them.</summary>
[Scene(SceneType.MonsterBox)]
public sealed class MonsterBoxScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("MonsterBoxBackdrop", Object);
        Hub.Header.Open();
        new MonsterBoxStateManager(this, FromScene(argument)).Init(MonsterBoxStateType.Init);
        yield break;
    }
}
