using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Shows one step of the tour at a time, and lets its words appear.</summary>
sealed class TourOverlay(InteractiveTutorialContext context, RichTextStoryAnimator words, Spotlight spotlight) : Component, IUpdate
{
    const float BreathSeconds = 0.2f, FadeSeconds = 0.2f;

    // What a step asks for may be impossible: the server refuses it each time, or the thing isn't there. Then there must be a way out.
    const float PatienceSeconds = 15;

    /// <summary>Shows nothing, and lets no tap through.</summary>
    static readonly TourStep Silence = new() { IsWatched = true };

    TourStep? step, afterLull;
    float secondsInSight;

    /// <summary>Whether the words are all there.</summary>
    public bool HasSpoken => words.IsFinished();

    /// <param name="parent">A layer over all screens.</param>
    /// <param name="goOn">The player has tapped the front button.</param>
    /// <param name="leave">The player has taken the way out.</param>
    public static TourOverlay Create(SceneObject parent, Action goOn, Action leave)
    {
        var context = new InteractiveTutorialContext { SelectNextButtonFrontEvent = goOn, SelectLeave = leave };
        var root = parent.AddView(context).Object;
        var words = root.AllInChildren<RichTextStoryAnimator>().Single();
        return root.Add(new TourOverlay(context, words, root.AllInChildren<Spotlight>().Single()));
    }

    public void Show(TourStep next)
    {
        afterLull = next.Lull > 0 ? next : null;
        Present(afterLull is null ? next : Silence);
    }

    /// <summary>False if there was nothing left to appear.</summary>
    public bool FinishWords()
    {
        if (HasSpoken) return false;
        words.Finish();
        return true;
    }

    public void Hide()
    {
        step = null;
        spotlight.GiveBack();
        context.Close();
    }

    public void Dismiss()
    {
        if (IsDestroyed) return;
        Hide();
        Tween.DelayedCall(Object, FadeSeconds, Object.Destroy).Unscaled();
    }

    public void Update()
    {
        if (step is null || Hub.FadeController.IsCovering) return;
        secondsInSight += Time.UnscaledDeltaTime;
        if (secondsInSight >= afterLull?.Lull) Show(afterLull with { Lull = 0 });

        context.CanLeave = step.AsksForAction && secondsInSight >= PatienceSeconds;
        context.CanGoOn = context.IsNextButtonFrontActive && HasSpoken;

        // This text asks for a tap on the screen behind it, so the tour goes on at once, without a tap on its own button.
        if (context.CanGoOn && step.Button == TourButton.NextWithoutPlay) context.SelectNextButtonFrontEvent.SafeInvoke();
        else if (context.IsTextActive && !HasSpoken && !words.IsAnimating && secondsInSight >= BreathSeconds) Speak();
    }

    void Present(TourStep next)
    {
        bool isNewText = next.TextKey != step?.TextKey;
        step = next;
        secondsInSight = 0;
        context.IsNextButtonFrontActive = next.Button != TourButton.None;
        context.IsTextActive = next.TextKey != "";
        context.IconAssetName = next.IsGlad ? "glad" : "normal";
        context.CanLeave = false;
        context.CanGoOn = false;
        spotlight.Aim(next);
        context.Open();
        if (!isNewText || !context.IsTextActive) return;

        context.Text = Texts.Format(next.TextKey, RichText.Literal(User.User.name));
        words.Init();
    }

    void Speak()
    {
        words.Play();
        context.Speak(done: null);
    }
}
