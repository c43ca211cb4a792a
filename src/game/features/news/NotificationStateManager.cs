/*
 * Takes the news screen through two states. Init titles the header, closes the menu and at once
 * changes to Main, which shows the tabs and picks its way back by FromSceneType.
 */
namespace Quillmoor.Screens;

enum NotificationStateType { Init, Main }

/// <summary>The news screen's states, and what they share.</summary>
sealed class NotificationStateManager(SceneBase scene, SceneType fromSceneType)
    : StateManager<NotificationStateManager, NotificationStateType>(scene)
{
    public SceneType FromSceneType => fromSceneType;

    protected override void Create()
    {
        // Init changes to Main as soon as it is entered, so both have to be registered by then.
        Register(NotificationStateType.Init, new NotificationStateInit(this));
        Register(NotificationStateType.Main, new NotificationStateMain(this));
    }
}

/// <summary>Gives the header the screen's title.</summary>
sealed class NotificationStateInit(NotificationStateManager owner) : StateBase<NotificationStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.Header.ShowTitle(Texts.Get("NOTIFICATION_TITLE"), "notification");
        Hub.CloseMenu();
        Owner.ChangeState(NotificationStateType.Main);
    }
}
