namespace Quillmoor.Screens;

/// <summary>Tells the story of the <see cref="StoryGroup"/> that it is given, and leads home.</summary>
[Scene(SceneType.Story)]
public sealed class StoryScene : SceneBase
{
    public override IEnumerator OnSceneEnter(object? argument)
    {
        Hub.Header.Close();
        var states = new StoryStateManager(this, argument as StoryGroup? ?? StoryGroup.CreateAccount);
        AnalyticsEvents.StartStory(states.StoryGroup);
        states.Init(StoryStateType.Init);
        yield break;
    }
}
