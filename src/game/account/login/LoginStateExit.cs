namespace Quillmoor.Screens;

/// <summary>The player is known: on to the story on a first play, else to the home.</summary>
sealed class LoginStateExit(LoginStateManager owner) : StateBase<LoginStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        foreach (string bundle in AssetBundleManager.GetAllAssetBundles()) AssetBundleManager.SetExistenceCheckedAsset(bundle);
        if (unchecked((uint)SaveData.Instance.UserData.UserId) is > 0 and var userId)
        {
            AnalyticsEvents.SetUserId(userId);
            Hub.Attribution.Initialize(userId);
        }

        if (FirstPlay.IsAhead) Caches.User.UpdateUserLangType((int)PlayerLanguage.Chosen);
        Hub.SceneLoader.LoadScene(FirstPlay.IsAhead ? SceneType.Story : SceneType.MainMenu);
    }
}
