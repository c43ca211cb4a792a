namespace Quillmoor.Screens;

/// <summary>
/// Whether the game plays by itself, and which run that is. It has no loop: the states of a battle ask it whether to go on.
/// </summary>
public sealed class AutoPlayController : SingletonBehaviour<AutoPlayController>, IUpdate, IAutoPlay
{
    bool isPlaying, canPlaying, reportedCanPlaying;
    int potionItemId, potionTargetId;
    Action<bool>? canAutoChangeCallback;
    AutoPlayRun? run;

    // Those of the latest run, also after its end.
    AutoPlayCounts counts = new();

    public static new AutoPlayController Instance => Create();

    public static bool IsPlaying { get => Instance.isPlaying; internal set => Instance.isPlaying = value; }

    /// <summary>The run from its start until its result panel has closed: a battle that is settled behind the panel still counts.</summary>
    public static AutoPlayRun? Run { get => Instance.run; internal set => Instance.run = value; }

    /// <summary>Whether the player may start a run. Everybody may, once their data has come.</summary>
    public static bool CanPlaying { get => Instance.canPlaying; set => Instance.canPlaying = value; }

    /// <summary>Told in the next frame when <see cref="CanPlaying"/> has changed.</summary>
    public static Action<bool>? CanAutoChangeCallback
    {
        get => Instance.canAutoChangeCallback;
        set => Instance.canAutoChangeCallback = value;
    }

    public static int PotionItemId { get => Instance.potionItemId; set => Instance.potionItemId = value; }
    public static int PotionTargetId { get => Instance.potionTargetId; set => Instance.potionTargetId = value; }

    // Other programs and tools know the run's counts by these names. A run itself has them as its Counts.
    public static int RemainPotion { get => Instance.counts.Potions; set => Instance.counts.Potions = value; }
    public static int RemainPotionMax { get => Instance.counts.PotionsAtFirst; set => Instance.counts.PotionsAtFirst = value; }
    public static int TotalWinCount { get => Instance.counts.Wins; set => Instance.counts.Wins = value; }
    [UnusedByGame] public static int TotalLoseCount { get => Instance.counts.Losses; set => Instance.counts.Losses = value; }
    [UnusedByGame] public static int LoseCount { get => Instance.counts.LossesInARow; set => Instance.counts.LossesInARow = value; }
    [UnusedByGame] public static float ElapsedTime { get => (float)Instance.counts.Seconds; set => Instance.counts.Seconds = value; }

    bool IAutoPlay.IsPlaying => isPlaying;

    bool IAutoPlay.HasJustBegun => isPlaying && counts.Wins + counts.Losses == 0;

    bool IAutoPlay.ShowsResult => run is { ShowsResult: true };

    public static AutoPlayController Create() =>
        InstanceOrNull ?? new SceneObject(nameof(AutoPlayController)).Add(new AutoPlayController { dontDestory = true });

    internal static void Begin(AutoPlayRun run)
    {
        Instance.run = run;
        Instance.counts = run.Counts;
        Instance.isPlaying = true;
    }

    /// <inheritdoc cref="IAutoPlay.PressAfter"/>
    public static IEnumerator PressAfter(float seconds, Action press)
    {
        yield return new WaitForSecondsRealtime(seconds);
        if (IsPlaying) press();
    }

    /// <param name="callback">Runs only if the server has agreed.</param>
    public IEnumerator UsePotion(Action? callback) => UsePotion(new ItemConsumeApi(), callback);

    /// <param name="potion">The call. Its request may say more, such as that a quest follows.</param>
    /// <param name="callback">Runs only if the server has agreed.</param>
    public IEnumerator UsePotion(ItemConsumeApi potion, Action? callback)
    {
        potion.Request.itemId = potionItemId;
        potion.Request.amount = 1;
        potion.Request.targetId = (ulong)potionTargetId;
        return potion.SendRequest(_ =>
        {
            counts.Potions--;
            callback.SafeInvoke();
        });
    }

    public void Update()
    {
        if (isPlaying) counts.Seconds += Time.UnscaledDeltaTime;
        run?.Update();

        if (canPlaying == reportedCanPlaying) return;
        reportedCanPlaying = canPlaying;
        canAutoChangeCallback.SafeInvoke(canPlaying);
    }

    void IAutoPlay.Allow() => canPlaying = true;

    IEnumerator IAutoPlay.PressAfter(float seconds, Action press) => PressAfter(seconds, press);

    void IAutoPlay.StopAndShowResult(Action? onResultClosed) => run?.End(onResultClosed: onResultClosed);

    void IAutoPlay.EndWithQuest() => run?.End(QuestAutoPlay.QuestEnded, EndedQuest.GoToDungeons);

    void IAutoPlay.Abandon() => run?.StopAutoPlay();

    void IAutoPlay.LeaveAfterResult(Action leave)
    {
        if (run is null) leave();
        else run.LeaveAfterResult(leave);
    }

    protected override void OnInitialize()
    {
        Stage.Provide<IAutoPlay>(this);
        CacheEvents.Instance.UserChanged += () => run?.Overlay.UpdateByUser();
    }
}
