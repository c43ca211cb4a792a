namespace Quillmoor.Screens;

/// <summary>Shows the three tabs, and leads back to where the player has come from.</summary>
sealed class NotificationStateMain(NotificationStateManager owner) : StateBase<NotificationStateManager>(owner)
{
    NotificationListContext? page;

    protected override void OnEnter(object? argument)
    {
        var back = Owner.FromSceneType == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu;
        page = Show(new NotificationListContext(Host) { LeadsHome = back == SceneType.MainMenu, SelectBack = () => Hub.GoTo(back) });

        // The home has fetched the news, perhaps long ago.
        Renew();
    }

    protected override IEnumerator Fetch(PageCalls calls) => calls.Ask(new UserNotificationNewsContentListApi(), _ => page?.Refresh());
}
