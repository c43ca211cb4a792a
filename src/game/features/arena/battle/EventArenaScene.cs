namespace Quillmoor.Screens;

/// <summary>Where an arena battle is fought, or a whole run of them. The matching has left the opponent in the caches.</summary>
[Scene(SceneType.EventArena)]
public sealed class EventArenaScene : SceneBase
{
    public EventArenaStateManager? Manager { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        var hud = new EventArenaMenuContext();
        Object.AddView(hud);

        // The view hands over its places when it starts.
        yield return null;
        Manager = new EventArenaStateManager(this, hud);
        Manager.Init(EventArenaStateType.Init);
    }

    // Not in the exit hook: an error that leads away passes that over.
    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
