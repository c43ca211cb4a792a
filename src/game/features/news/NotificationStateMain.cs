namespace Quillmoor.Screens;

/// <summary>Shows the three tabs, and leads back to where the player has come from.</summary>
sealed class NotificationStateMain(NotificationStateManager owner) : StateBase<NotificationStateManager>(owner)
{
    NotificationListContext? page;

    protected override void OnEnter(object? argument)
    {
        var back = Owner.FromSceneType == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu;
        page = Show(new NotificationListContext(Host) { SelectBack = () => Hub.GoTo(back) });
        Run(Renew());
    }

    protected override void OnHour() => Run(Renew());

    /// <summary>The home has fetched the news, perhaps long ago.</summary>
    IEnumerator Renew()
    {
        var news = new UserNotificationNewsContentListApi { IsSilent = true };
        yield return news.SendRequest(_ => page?.Refresh());
        if (!news.Succeeded) Hours.TryAgain();
    }
}
