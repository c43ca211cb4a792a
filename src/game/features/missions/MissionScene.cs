namespace Quillmoor.Screens;

/// <summary>The player's missions in three tabs, and their rewards.</summary>
[Scene(SceneType.Mission)]
public sealed class MissionScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        new MissionStateManager(this, FromScene(argument)).Init(MissionStateType.Init);
        yield break;
    }
}
