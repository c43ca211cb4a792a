namespace Quillmoor.Screens;

/// <summary>The player's formations, and the tries at raising their levels.</summary>
[Scene(SceneType.Formation)]
public sealed class FormationScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Views.Build("PartyBackdrop", Object);
        new FormationStateManager(this, FromScene(argument)).Init(FormationStateType.Init);
        yield break;
    }
}
