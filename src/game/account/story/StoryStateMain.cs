namespace Quillmoor.Screens;

/// <summary>Shows the pages one after another, until the last is turned or the rest is skipped.</summary>
sealed class StoryStateMain(StoryStateManager owner) : StateBase<StoryStateManager>(owner)
{
    const int Layers = 3;
    const float CrossFadeSeconds = 1;
    const float CrossFadeReach = 1.5f;
    const float SecondsBeforeText = 1;

    /// <summary>The title's tune is still dying away when the first page appears.</summary>
    const float SecondsBeforeFirstPhrase = 1.5f;
    const float PhraseFadeSeconds = 0.3f;

    /// <summary>The next breath of wind sets in while the one before dies away.</summary>
    const float BreathSeconds = 6.5f;

    /// <summary>One thought, page by page.</summary>
    static readonly SEType[] Phrases =
        [SEType.StoryFeathers, SEType.StoryQuill, SEType.StoryDew, SEType.StoryKnock, SEType.StoryYours];

    int currentStoryIndex;
    AudioSource? phrase;

    StoryContext Story => Owner.StoryContext;
    int MaxStoryIndex => Owner.Stories.Length - 1;
    RichTextStoryAnimator? RichTextAnimator => Story.Typewriter?.Get<RichTextStoryAnimator>();

    protected override void OnEnter(object? argument)
    {
        for (int layer = 0; layer < Layers; layer++) Story.Pictures.Add(new StoryPictureContext());
        Story.PageCount = Owner.Stories.Length;
        (PictureOf(0).AssetName, PictureOf(0).Alpha) = (Owner.Stories[0].iconAssetName, 1);
        Story.SelectNextEvent = OnSelectNext;
        Story.SelectSkipEvent = OnSelectSkip;
        Story.SelectHurry = OnHurry;
        Run(SceneLoader.AwaitPage().Then(Begin));
    }

    protected override void OnUpdate() =>
        Story.IsNextButtonActive = Story.SelectNextEvent is not null && RichTextAnimator?.IsFinished() == true;

    void Begin()
    {
        UpdateStory();
        Hub.FadeController.FadeIn();
        Run(BlowWind());
    }

    void OnSelectNext()
    {
        if (currentStoryIndex == MaxStoryIndex)
        {
            Finish(isSkipped: false);
            return;
        }

        currentStoryIndex++;
        CrossFade(PictureOf(currentStoryIndex - 1), PictureOf(currentStoryIndex));
        UpdateStory();
    }

    void OnSelectSkip() => Finish(isSkipped: true);

    // Words that have not begun are left alone: a double tap must not run through a page unseen.
    void OnHurry()
    {
        if (RichTextAnimator is { IsAnimating: true } typing) typing.Finish();
    }

    void UpdateStory()
    {
        int next = currentStoryIndex + 1;
        Story.StoryText = Texts.Get(Owner.Stories[currentStoryIndex].textTag);
        Story.PageNumber = currentStoryIndex + 1;
        Story.IsNextButtonActive = false;
        if (next <= MaxStoryIndex) PictureOf(next).AssetName = Owner.Stories[next].iconAssetName;
        HushPhrase();
        phrase = SoundManager.Instance.PlaySE(
            Phrases[currentStoryIndex % Phrases.Length], delay: currentStoryIndex == 0 ? SecondsBeforeFirstPhrase : 0);
        RichTextAnimator?.Init();
        Tween.DelayedCall(Scene.Object, SecondsBeforeText, () => RichTextAnimator?.Play()).Unscaled();
    }

    /// <summary>A page may be read for long after its phrase. Each breath is a little higher or lower than the last.</summary>
    static IEnumerator BlowWind()
    {
        const float Whim = 1.5f;
        while (true)
        {
            SoundManager.Instance.PlaySE(SEType.StoryWind, semitones: Chance.Looks.Range(-Whim, Whim));
            yield return new WaitForSecondsRealtime(BreathSeconds);
        }
    }

    void HushPhrase()
    {
        if (phrase is not { } last) return;
        Tween.Float(Scene.Object, last.Volume, 0, PhraseFadeSeconds, volume => last.Volume = volume).OnComplete(last.Stop);
    }

    void CrossFade(StoryPictureContext from, StoryPictureContext to)
    {
        if (from.AssetName == to.AssetName) Mix(1);
        else Tween.Float(Scene.Object, 0, CrossFadeReach, CrossFadeSeconds, reach => Mix(Math.Min(reach, 1)));

        void Mix(float share) => (from.Alpha, to.Alpha) = (1 - share, share);
    }

    void Finish(bool isSkipped)
    {
        Story.SelectSkipEvent = null;
        Story.SelectNextEvent = null;
        HushPhrase();
        AnalyticsEvents.FinishStory(Owner.StoryGroup, isSkipped);
        StoryStateManager.GoHome();
    }

    StoryPictureContext PictureOf(int page) => Story.Pictures[page % Layers];
}
