namespace Quillmoor.Screens;

/// <summary>Decides who plays: the saved account at once and unseen, or else a new or an imported one.</summary>
[Scene(SceneType.Login)]
public sealed class LoginScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new LoginStateManager(this).Init(LoginStateType.Init);
        yield break;
    }
}
