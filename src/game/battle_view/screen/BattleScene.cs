namespace Quillmoor.Screens;

/// <summary>A scene in which a battle is fought. It puts up the battle's screen before the states that use it.</summary>
public abstract class BattleScene<THud> : SceneBase where THud : BattleHudContext, new()
{
    public sealed override IEnumerator OnSceneEnter(object? argument)
    {
        var hud = new THud();
        Object.AddView(hud);

        // The view hands over its places when it starts.
        yield return null;
        Begin(hud);
    }

    /// <summary>Makes the state manager, and enters its first state.</summary>
    protected abstract void Begin(THud hud);

    /// <summary>Releases the battle. An error that leads away passes the exit hook over, but not this.</summary>
    protected abstract override void OnDestroy();
}
