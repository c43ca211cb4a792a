namespace Quillmoor.Shell;

/// <summary>The hub: what stays on screen while scenes come and go, and the layers on which any screen can open a window.</summary>
public sealed partial class SystemManager : SingletonBehaviour<SystemManager>, IUpdate
{
    readonly AssetVersionWatch assetVersion = new();
    readonly BelongingsWatch belongings = new();
    readonly Repairs repairs = Repairs.Current;
    readonly Reminders reminders = Stage.Service<Reminders>();
    readonly ToastContext reminderToast = new();
    double waveWaitOverride = -1;

    /// <summary>Pages that stand under the header.</summary>
    public SceneObject ContentParent { get; } = NewSafeLayer(Depth.Content);

    /// <summary>Most windows: over the header and the side menu.</summary>
    public SceneObject OverContentParent { get; } = NewSafeLayer(Depth.OverContent);

    /// <summary>The tour's filter, which lets taps through only where it points.</summary>
    public SceneObject TouchFilterParent { get; } = NewLayer(Depth.TouchFilter);

    /// <summary>Dialogs, and whatever else must stay in sight during a fade.</summary>
    public SceneObject DialogContentParent { get; } = NewSafeLayer(Depth.Dialog);

    /// <summary>The sparkle under the pointer.</summary>
    public SceneObject UITouch { get; } = NewLayer(Depth.Touch);

    public SceneLoader SceneLoader { get; } = new();

    public FadeController FadeController { get; } = new(NewLayer(Depth.Fade));

    /// <summary>Over everything but the dialog layer.</summary>
    public ConnectingContext Connecting { get; } = new();

    /// <summary>For windows of the dialog layer that call the server. It gives way to the shared dialogs.</summary>
    public ConnectingContext OverConnecting { get; } = new();

    public AttributionEvents Attribution { get; } = new();

    /// <summary>Whether battles pass over their effects and cut-ins. Not behind the result of auto-play, where they must wait.</summary>
    public bool IngameEffectSkip { get => field && ShellServices.AutoPlay is not { ShowsResult: true }; set; }

    /// <summary>Whether the player has a window open in front of the scene, or one in it that the header makes way for.</summary>
    public bool HasOpenWindow =>
        !Header.IsOpen || new[] { ContentParent, OverContentParent, DialogContentParent }
            .SelectMany(layer => layer.Children).Any(child => child.Get<UIBase>() is { IsOpen: true });

    public bool InitialMasterDataDownloadCompleted => !CommonApiDataHelper.Instance.IsGetAllMasterDataApiRunning;

    public static SystemManager Create() =>
        InstanceOrNull ?? new SceneObject(nameof(SystemManager)).Add(new SystemManager { dontDestory = true });

    /// <summary>Takes the server's asset version as the one that the game runs with.</summary>
    public IEnumerator InitAssetVersionCheck() => assetVersion.Adopt();

    /// <summary>Switches the regular look for newer assets on.</summary>
    public void UpdateAssetBundleCheckDate() => assetVersion.Schedule();

    /// <summary>Whether the game has yet to learn what has come of a call that seemed to fail. The player reads of it first.</summary>
    public bool IsBehind => belongings.IsBehind || FaultDialogs.IsAnyOpen;

    /// <summary>The pause after a wave of a battle, in seconds.</summary>
    public float GetWaveWaitTime() =>
        waveWaitOverride >= 0 ? (float)waveWaitOverride : Caches.Master.GetOperationConfigFloatValue("WAVE_WAIT_INTERVAL_SEC");

    /// <summary>For the rest of the run. A negative time brings the server's own back.</summary>
    public void SetWaveWaitTime(double seconds) => waveWaitOverride = seconds;

    public void Update()
    {
        UpdateStamina();
        UpdateAssetVersionCheck();
        TellOfUnsavedSettings();
        TellReminder();
        belongings.Update();
    }

    /// <summary>Closes every window on the four layers. No button's action runs.</summary>
    public void CloseChildContents()
    {
        help.Dismiss();
        AbandonDialogs();
        SceneObject[] layers = [ContentParent, OverContentParent, TouchFilterParent, DialogContentParent];
        foreach (var child in layers.SelectMany(layer => layer.Children).ToArray())
        {
            if (child.Get<UIBase>() is { } window) window.Close();
            else child.Destroy();
        }
    }

    protected override void OnInitialize()
    {
        ProcessCulture.Fix();
        Object.Add(SceneLoader);
        NewLayer(Depth.Connecting).AddView(Connecting);
        NewLayer(Depth.OverConnecting).AddView(OverConnecting);
        Views.Build("TouchEffect", UITouch);
        NewSafeLayer(Depth.Reminder).AddView(reminderToast, "ReminderToast");
        SetUpHeader();
        SceneLoader.Loaded += _ =>
        {
            help.Dismiss();
            Header.IsMainMenuScene = SceneLoader.LoadingScene == SceneType.MainMenu;
        };

        Stage.Provide<ILinkedPages>(this);
        Stage.Provide<IDialogs>(this);
        Stage.Provide<INavigation>(this);
        Stage.Provide<IConnectingIndicator>(Connecting);
    }

    void UpdateAssetVersionCheck()
    {
        if (assetVersion.IsDue) StartCoroutine(assetVersion.AssetVersionCheck());
    }

    /// <summary>Once: the player may go on without them.</summary>
    void TellOfUnsavedSettings()
    {
        if (!repairs.HasUnsavedSettings || repairs.HasToldOfTheDisk || FadeController.IsCovering) return;
        repairs.HasToldOfTheDisk = true;
        OpenCommonDialog(new() { title = Texts.Get("SETTINGS_UNSAVED_TITLE"), text = Texts.Get("SETTINGS_UNSAVED"), isTrouble = true });
    }

    /// <summary>
    /// What the player is doing goes first: it waits until battles, shows, windows and the tour are over. If the player was away, it waits
    /// for them as well, and for the news of other devices: the stamina may be spent.
    /// </summary>
    void TellReminder()
    {
        if (!reminders.AnyUntold || reminderToast.IsShown || belongings.IsInDoubt) return;
        if (FadeController.IsCovering || HasOpenWindow || TouchFilterParent.Children.Count > 0) return;
        reminderToast.Show(reminders.TakeUntold().Body);
    }

    /// <summary>A layer that keeps clear of notches and system bars.</summary>
    internal static SceneObject NewSafeLayer(Depth depth) => NewLayer(depth).Add<CanvasSafeAreaAdjuster>().Object;

    static SceneObject NewLayer(Depth depth) =>
        Scenes.KeepAcrossScenes(new SceneObject($"{depth}Layer") { SortOrder = (int)depth });
}
