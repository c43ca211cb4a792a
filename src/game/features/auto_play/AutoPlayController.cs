namespace Quillmoor.Screens;

/// <summary>
/// The counters and potions of the run that the game plays by itself. It has no loop: the states of a battle ask it whether to go on.
/// </summary>
public sealed class AutoPlayController : SingletonBehaviour<AutoPlayController>, IUpdate, IAutoPlay
{
    bool isPlaying, canPlaying, reportedCanPlaying;
    int potionItemId, potionTargetId, remainPotion, remainPotionMax;
    int totalWinCount, totalLoseCount, loseCount;
    Action<bool>? canAutoChangeCallback;
    AutoPlayRun? run;

    // A float that sums frames is minutes off after a day.
    double elapsedTime;

    public static new AutoPlayController Instance => Create();

    public static bool IsPlaying { get => Instance.isPlaying; internal set => Instance.isPlaying = value; }

    /// <summary>Every player may, once their data has come.</summary>
    public static bool CanPlaying { get => Instance.canPlaying; set => Instance.canPlaying = value; }

    /// <summary>Told in the next frame when <see cref="CanPlaying"/> has changed.</summary>
    public static Action<bool>? CanAutoChangeCallback
    {
        get => Instance.canAutoChangeCallback;
        set => Instance.canAutoChangeCallback = value;
    }

    public static int PotionItemId { get => Instance.potionItemId; set => Instance.potionItemId = value; }
    public static int PotionTargetId { get => Instance.potionTargetId; set => Instance.potionTargetId = value; }
    public static int RemainPotion { get => Instance.remainPotion; set => Instance.remainPotion = value; }
    public static int RemainPotionMax { get => Instance.remainPotionMax; set => Instance.remainPotionMax = value; }

    public static int TotalWinCount { get => Instance.totalWinCount; set => Instance.totalWinCount = value; }
    public static int TotalLoseCount { get => Instance.totalLoseCount; set => Instance.totalLoseCount = value; }

    /// <summary>Defeats since the last win.</summary>
    public static int LoseCount { get => Instance.loseCount; set => Instance.loseCount = value; }

    /// <summary>Seconds of real time.</summary>
    public static float ElapsedTime { get => (float)Instance.elapsedTime; set => Instance.elapsedTime = value; }

    /// <summary>The run from its start until its result panel has closed: a battle that is settled behind the panel still counts.</summary>
    public static AutoPlayRun? Run { get => Instance.run; internal set => Instance.run = value; }

    bool IAutoPlay.IsPlaying => isPlaying;

    bool IAutoPlay.HasJustBegun => isPlaying && totalWinCount + totalLoseCount == 0;

    bool IAutoPlay.ShowsResult => run is { ShowsResult: true };

    public static AutoPlayController Create() =>
        InstanceOrNull ?? new SceneObject(nameof(AutoPlayController)).Add(new AutoPlayController { dontDestory = true });

    /// <inheritdoc cref="IAutoPlay.PressAfter"/>
    public static IEnumerator PressAfter(float seconds, Action press)
    {
        yield return new WaitForSecondsRealtime(seconds);
        if (IsPlaying) press();
    }

    /// <param name="callback">Runs only if the server has agreed.</param>
    public IEnumerator UsePotion(Action? callback) => UsePotion(new ItemConsumeApi(), callback);

    /// <param name="potion">Says what else the server has to know.</param>
    /// <param name="callback">Runs only if the server has agreed.</param>
    public IEnumerator UsePotion(ItemConsumeApi potion, Action? callback)
    {
        potion.Request.itemId = potionItemId;
        potion.Request.amount = 1;
        potion.Request.targetId = (ulong)potionTargetId;
        return potion.SendRequest(_ =>
        {
            remainPotion--;
            callback.SafeInvoke();
        });
    }

    public void Update()
    {
        if (isPlaying) elapsedTime += Time.UnscaledDeltaTime;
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
