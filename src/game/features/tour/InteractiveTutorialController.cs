namespace Quillmoor.Screens;

/// <summary>
/// Walks through a tour's steps. It knows no screen: those report cues, and ask which chapter it is in.
/// A tour lasts as long as its overlay, so whatever clears the hub's layers ends it as well.
/// </summary>
public sealed class InteractiveTutorialController
{
    InteractiveTutorialType sequenceType;
    TourStep[] steps = [];
    int index;
    bool doPagesFollow;
    TourOverlay? overlay;

    public InteractiveTutorialController() => Hub.SceneLoader.Loaded += _ => FollowTo(Hub.SceneLoader.LoadingScene);

    public InteractiveTutorialType CurrentPlayingType => Step is null ? InteractiveTutorialType.None : sequenceType;

    public bool IsPlayingInteractiveTutorial => Step is not null;

    public InteractiveTutorialSubType CurrentPlayingSubType => Step?.Chapter ?? InteractiveTutorialSubType.None;

    /// <summary>The guide has something to say, and the player has not tapped it away yet.</summary>
    public bool IsTalking => Step is { Button: not TourButton.None };

    /// <summary>What a screen's own button would do; a step that turns the page does it instead.</summary>
    public Action? DelegateFunc { get; set; }

    TourStep? Step => overlay is { IsDestroyed: false } ? steps[index] : null;

    /// <summary>Chooses the tour that <see cref="Play"/> begins, and ends one that is playing.</summary>
    public void SetSequence(InteractiveTutorialType type)
    {
        Stop();
        sequenceType = type;
        doPagesFollow = false;
        steps = type == InteractiveTutorialType.CreateAcount ? FirstPlayTour.Steps() : [];
    }

    public void Play()
    {
        if (steps.Length == 0) return;
        InitializeInteractiveTutorial();
        GoTo(0);
    }

    /// <summary>Ends the tour with these steps, in place of those that were still to come.</summary>
    /// <param name="ending">The steps.</param>
    /// <param name="pagesFollow">Whoever shows them says when the tour is finished: once they have been read.</param>
    public void EndWith(TourStep[] ending, bool pagesFollow = false)
    {
        steps = ending;
        doPagesFollow = pagesFollow;
        Play();
    }

    /// <summary>False if it has only completed the words that were still appearing.</summary>
    public bool Next(bool waitMessageDisp)
    {
        Log.Info($"Tour: step {index} of {steps.Length}, all said: {overlay?.HasSpoken}");
        if (waitMessageDisp && overlay?.FinishWords() == true) return false;
        GoTo(index + 1);
        return true;
    }

    public void NextWithoutPlay()
    {
        GoTo(index + 1);
        overlay?.FinishWords();
    }

    /// <summary>Goes on, if this is what the step waits for.</summary>
    public bool Notice(TourCue cue) => Step?.Until == cue && Next(waitMessageDisp: false);

    /// <summary>For a cue that may come early: passes over the steps before it, and so many after it.</summary>
    public void SkipPast(TourCue cue, int further = 0)
    {
        if (IsPlayingInteractiveTutorial && Array.FindIndex(steps, index, step => step.Until == cue) is >= 0 and var waiting)
            GoTo(waiting + 1 + further);
    }

    public void Open()
    {
        if (IsPlayingInteractiveTutorial) GoTo(index);
    }

    /// <summary>Leaves the screen to the player until the next step, or until it is opened again.</summary>
    public void Close() => overlay?.Hide();

    public void Stop()
    {
        FinalizeInteractiveTutorial();
        DelegateFunc = null;
    }

    void InitializeInteractiveTutorial()
    {
        Stop();
        overlay = TourOverlay.Create(Hub.TouchFilterParent, PressFrontButton, leave: Finish);
    }

    void FinalizeInteractiveTutorial()
    {
        overlay?.Dismiss();
        overlay = null;
    }

    void GoTo(int next)
    {
        index = Math.Min(next, steps.Length - 1);
        UnfinishedTour.Reach(steps[index].Chapter);
        overlay?.Show(steps[index]);
    }

    void PressFrontButton()
    {
        switch (Step?.Button)
        {
            case TourButton.Next:
                Next(waitMessageDisp: true);
                break;
            case TourButton.NextWithoutPlay:
                NextWithoutPlay();
                break;
            case TourButton.TurnPage:
                Close();
                DelegateFunc.SafeInvoke();
                break;
            case TourButton.GoHome:
                Close();
                Hub.GoTo(SceneType.MainMenu);
                break;
            case TourButton.Finish:
                AnalyticsEvents.FinishTutorial((int)CurrentPlayingType);
                Finish();
                break;
        }
    }

    void Finish()
    {
        if (!doPagesFollow) UnfinishedTour.Finish();
        Stop();
    }

    void FollowTo(SceneType scene)
    {
        if (Step?.LeadsTo == scene) Close();
        else Stop();
    }
}
