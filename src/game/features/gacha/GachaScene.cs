namespace Quillmoor.Screens;

/// <summary>Where monsters and items are drawn.</summary>
[Scene(SceneType.Gacha)]
public sealed class GachaScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("GachaBackdrop", Object);
        new GachaStateManager(this).Init(GachaStateType.Init);
        yield break;
    }
}
