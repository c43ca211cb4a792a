namespace Quillmoor.Screens;

/// <summary>The event arena's own page, with its parties, its panels and the matching.</summary>
[Scene(SceneType.EventArenaTop)]
public sealed class EventArenaTopScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new EventArenaTopStateManager(this).Init(EventArenaTopType.Init);
        yield break;
    }
}
