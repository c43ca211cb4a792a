namespace Quillmoor.Screens;

/// <summary>Where a quest is fought. The call that started or rejoined it has left the quest and the party in the caches.</summary>
[Scene(SceneType.Ingame)]
public sealed class IngameScene : SceneBase
{
    public IngameStateManager? Manager { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        var hud = new IngameWaveContext();
        Views.Load("IngameWave", hud, Object);

        // The view hands over its places when it starts.
        yield return null;
        Manager = new IngameStateManager(this, hud);
        Manager.Init(IngameStateType.Briefing);
    }

    // Not in the exit hook: an error that leads to the title passes that over.
    protected override void OnDestroy() => Manager?.Dispose();
}
