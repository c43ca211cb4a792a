namespace Quillmoor.Screens;

/// <summary>Where a ranked, free or friendly match is fought. The matching has left the opponent and the choices in the caches.</summary>
[Scene(SceneType.Pvp)]
public sealed class PvpScene : SceneBase
{
    public PvpStateManager? Manager { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        var hud = new PvpMenuContext();
        Object.AddView(hud);

        // The view hands over its places when it starts.
        yield return null;
        Manager = new PvpStateManager(this, hud);
        Manager.Init(PvpStateType.Init);
    }

    // Not in the exit hook: an error that leads away passes that over.
    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
