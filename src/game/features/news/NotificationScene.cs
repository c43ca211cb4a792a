namespace Quillmoor.Screens;

/// <summary>All that there is to read: updates, notices and the player's own messages.</summary>
[Scene(SceneType.Notification)]
public sealed class NotificationScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new NotificationStateManager(this, FromScene(argument)).Init(NotificationStateType.Init);
        yield return Hub.FadeController.FadeIn();
    }
}
