namespace Quillmoor.Screens;

/// <summary>Friends and their requests, friend codes, and the leader monster that the others see.</summary>
[Scene(SceneType.Friend)]
public sealed class FriendScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("PartyBackdrop", Object);
        new FriendStateManager(this, argument as FriendInitType? ?? FriendInitType.List).Init(FriendStateType.Init);
        yield break;
    }
}
