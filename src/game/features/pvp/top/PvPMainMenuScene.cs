namespace Quillmoor.Screens;

/// <summary>The lobby of ranked matches. The party scene is laid over it.</summary>
[Scene(SceneType.PvPMainMenu)]
public sealed class PvPMainMenuScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new PvPMainMenuStateManager(this).Init(PvPMainMenuStateType.Init);
        yield break;
    }
}
