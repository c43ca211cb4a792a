namespace Quillmoor.Screens;

/// <summary>Lets the music die away, and fetches the pages.</summary>
sealed class StoryStateInit(StoryStateManager owner) : StateBase<StoryStateManager>(owner)
{
    const float MusicFadeSeconds = 3;

    protected override void OnEnter(object? argument) => Run(OnProcess());

    IEnumerator OnProcess()
    {
        SoundManager.Instance.PlayBGM(BGMType.None, MusicFadeSeconds, fadeinDuration: 0);
        Scene.Object.AddView(Owner.StoryContext);
        var story = new TutorialStoryApi { Request = { groupId = Owner.StoryGroup } };
        yield return story.SendConnecting(answer => Owner.Stories = answer.stories);
        yield return Refusals.UntilRead();
        if (ShellServices.IsGoingBackToTitle) yield break;

        // A story that can't be told must not stand between the player and the game.
        if (Owner.Stories.Length == 0) StoryStateManager.GoHome();
        else Owner.ChangeState(StoryStateType.Main);
    }
}
