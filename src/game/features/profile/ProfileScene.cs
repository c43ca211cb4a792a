namespace Quillmoor.Screens;

/// <summary>Where the account is managed: its name, its key, its wallets and its end.</summary>
[Scene(SceneType.Profile)]
public sealed class ProfileScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("ProfileBackdrop", Object);
        new ProfileStateManager(this).Init(ProfileStateType.Init);
        yield break;
    }
}
