namespace Quillmoor.Screens;

/// <summary>The player's stars: looking at them, growing them and turning them back.</summary>
[Scene(SceneType.StarBox)]
public sealed class StarBoxScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("StarLand", Object);
        Hub.Header.Open();
        new StarBoxStateManager(this).Init(StarBoxStateType.Init);
        yield break;
    }
}
