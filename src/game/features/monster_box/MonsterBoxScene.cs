namespace Quillmoor.Screens;

/// <summary>The player's monsters: looking at them, growing them and evolving them.</summary>
[Scene(SceneType.MonsterBox)]
public sealed class MonsterBoxScene : SceneBase
{
    internal MonsterBoxStateManager? Manager { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("MonsterBoxBackdrop", Object);
        Hub.Header.Open();
        Manager = new MonsterBoxStateManager(this, FromScene(argument));
        Manager.Init(MonsterBoxStateType.Init);
        yield break;
    }
}
