namespace Quillmoor.Screens;

/// <summary>The monster book: every kind of monster there is, and which of them the player has met.</summary>
[Scene(SceneType.Dictionary)]
public sealed class DictionaryScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new DictionaryStateManager(this, FromScene(argument)).Init(DictionaryStateType.Init);
        yield break;
    }
}
