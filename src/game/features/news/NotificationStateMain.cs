namespace Quillmoor.Screens;

/// <summary>Shows the three tabs, and leads back to where the player has come from.</summary>
sealed class NotificationStateMain(NotificationStateManager owner) : StateBase<NotificationStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        var back = Owner.FromSceneType == SceneType.PvPMainMenu ? SceneType.PvPMainMenu : SceneType.MainMenu;
        Show(new NotificationListContext(Host) { SelectBack = () => Hub.GoTo(back) });
    }
}
