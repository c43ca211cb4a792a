namespace Quillmoor.Shell;

/// <summary>
/// Covers and uncovers the screen. A fade that is asked for while another runs does not happen: it only waits for that one's end.
/// But a fade-out always covers: it takes over from a fade-in, and whoever waits for that one then waits for the cover.
/// A routine may yield what the calls return.
/// </summary>
public sealed class FadeController
{
    public const float UsualSeconds = 0.5f, ShortSeconds = 0.3f;

    readonly SceneObject cover;
    readonly Cover shield;
    readonly FadeContext context = new();
    Tween? fade;
    bool isCoveringUp;
    int fadesEnded;
    List<Action> waiting = [];
    MonsterModel? nextShowMonster;

    internal FadeController(SceneObject layer)
    {
        shield = layer.Add(new Cover { Enabled = false });
        cover = layer.AddView(context).Object;
        cover.SetActive(false);
    }

    /// <summary>From the start of a fade-out to the end of the fade-in.</summary>
    public bool IsCovering => cover.ActiveSelf;

    /// <summary>From the end of a fade-out to the start of the fade-in: nothing shows through.</summary>
    public bool IsOpaque => IsCovering && cover.Alpha == 1;

    public IWait FadeOut(float duration = UsualSeconds, bool isShowTips = true, Action? completeCallback = null)
    {
        var end = Join(completeCallback);
        if (isCoveringUp) return end;
        fade?.Kill();
        isCoveringUp = true;

        // A cover that is up already stays up: what lies behind it may be half built.
        if (!IsCovering) cover.Alpha = 0;
        cover.SetActive(true);
        shield.Enabled = true;
        UpdateContext(isShowTips);
        Run(1, duration);
        return end;
    }

    /// <param name="duration">In seconds of real time.</param>
    /// <param name="completeCallback">Also runs if the screen was not covered.</param>
    /// <param name="showTip">Whether to choose another monster for the next cover.</param>
    public IWait FadeIn(float duration = UsualSeconds, Action? completeCallback = null, bool showTip = true)
    {
        var end = Join(completeCallback);
        if (fade is null)
        {
            Run(0, duration, () =>
            {
                Uncover();
                if (showTip) UpdateTipsData();
            });
        }

        return end;
    }

    /// <summary>Takes the cover away at once; only the callback waits for the duration.</summary>
    [UnusedByGame]
    public IWait FadeOutCancel(float duration, Action? completeCallback = null)
    {
        var end = Join(completeCallback);
        if (fade is null)
        {
            Uncover();
            Run(0, duration);
        }

        return end;
    }

    /// <summary>Waits for the fade that runs, or is about to, whatever becomes of it.</summary>
    WaitWhile Join(Action? callback)
    {
        if (callback is not null) waiting.Add(callback);
        int endedBefore = fadesEnded;
        return new WaitWhile(() => fadesEnded == endedBefore);
    }

    // A page answers only when the cover has gone, so it must not look ready long before: the cover lifts ever faster.
    void Run(float alpha, float seconds, Action? settle = null) =>
        fade = cover.TweenAlpha(alpha, seconds).Eased(alpha == 0 ? Ease.InQuad : Ease.OutQuad).Unscaled().OnComplete(() => End(settle));

    void End(Action? settle)
    {
        // All is in order before the first callback runs: it may start the next fade.
        var callbacks = waiting;
        fade = null;
        isCoveringUp = false;
        fadesEnded++;
        waiting = [];
        settle.SafeInvoke();
        foreach (var callback in callbacks) Log.Guard(callback, static run => run());
    }

    // A routine that waits for the fade goes on in the next frame, after that frame's taps: those would reach a screen not yet listening.
    void Uncover()
    {
        cover.SetActive(false);
        Tween.DelayedCall(cover, 0, () => shield.Enabled = IsCovering).Unscaled();
    }

    void UpdateContext(bool isShowTips) => context.Introduce(isShowTips && AssetBundleManager.IsInitialized() ? nextShowMonster : null);

    void UpdateTipsData() => nextShowMonster = GamePlayTips.GetMonster() ?? nextShowMonster;
}
