namespace Quillmoor.Screens;

/// <summary>Where monsters and items are drawn.</summary>
[Scene(SceneType.Gacha)]
public sealed class GachaScene : SceneBase, IUpdate
{
    GachaStateManager? manager;

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("GachaBackdrop", Object);
        manager = new GachaStateManager(this);
        manager.Init(GachaStateType.Init);
        yield break;
    }

    public void Update() => manager?.Update();
}
