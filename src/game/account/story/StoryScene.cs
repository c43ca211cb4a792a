namespace Quillmoor.Screens;

/// <summary>Tells the story of the <see cref="StoryGroup"/> that it is given, and leads home.</summary>
[Scene(SceneType.Story)]
public sealed class StoryScene : SceneBase, IUpdate
{
    const int Layers = 3;
    const float MusicFadeSeconds = 3;
    const float CrossFadeSeconds = 1;
    const float CrossFadeReach = 1.5f;
    const float SecondsBeforeText = 1;

    readonly StoryContext story = new();
    StoryModel[] pages = [];
    StoryGroup group;
    int current;

    RichTextStoryAnimator? Typewriter => story.Typewriter?.Get<RichTextStoryAnimator>();

    public override IEnumerator OnSceneEnter(object? argument)
    {
        group = argument as StoryGroup? ?? StoryGroup.CreateAccount;
        Hub.Header.Close();
        SoundManager.Instance.PlayBGM(BGMType.None, MusicFadeSeconds, fadeinDuration: 0);
        AnalyticsEvents.StartStory(group);

        for (int layer = 0; layer < Layers; layer++) story.Pictures.Add(new StoryPictureContext());
        Object.AddView(story);
        yield return new TutorialStoryApi { Request = { groupId = (int)group } }.SendConnecting(answer => pages = answer.stories);
        yield return Refusals.UntilRead();
        if (ShellServices.IsGoingBackToTitle) yield break;

        // A story that can't be told must not stand between the player and the game.
        if (pages.Length == 0) GoHome();
        else Begin();
    }

    public void Update() => story.IsNextButtonActive = story.SelectNextEvent is not null && Typewriter?.IsFinished() == true;

    void Begin()
    {
        story.PageCount = pages.Length;
        (PictureOf(0).AssetName, PictureOf(0).Alpha) = (pages[0].iconAssetName, 1);
        ShowPage();
        story.SelectNextEvent = TurnPage;
        story.SelectSkipEvent = () => Finish(isSkipped: true);
        Hub.FadeController.FadeIn();
    }

    void TurnPage()
    {
        if (current == pages.Length - 1)
        {
            Finish(isSkipped: false);
            return;
        }

        current++;
        CrossFade(PictureOf(current - 1), PictureOf(current));
        ShowPage();
    }

    void ShowPage()
    {
        (story.StoryText, story.PageNumber, story.IsNextButtonActive) = (Texts.Get(pages[current].textTag), current + 1, false);
        if (current + 1 < pages.Length) PictureOf(current + 1).AssetName = pages[current + 1].iconAssetName;
        Typewriter?.Init();
        Tween.DelayedCall(Object, SecondsBeforeText, () => Typewriter?.Play()).Unscaled();
    }

    void CrossFade(StoryPictureContext from, StoryPictureContext to)
    {
        if (from.AssetName == to.AssetName) Mix(1);
        else Tween.Float(Object, 0, CrossFadeReach, CrossFadeSeconds, reach => Mix(Math.Min(reach, 1)));

        void Mix(float share) => (from.Alpha, to.Alpha) = (1 - share, share);
    }

    void Finish(bool isSkipped)
    {
        story.SelectNextEvent = story.SelectSkipEvent = null;
        AnalyticsEvents.FinishStory(group, isSkipped);
        GoHome();
    }

    static void GoHome() =>
        Hub.FadeController.FadeOut(FadeController.ShortSeconds, isShowTips: false, () => Hub.SceneLoader.LoadScene(SceneType.MainMenu));

    StoryPictureContext PictureOf(int page) => story.Pictures[page % Layers];
}
