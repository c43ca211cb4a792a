namespace Quillmoor.Screens;

/// <summary>
/// All that must be agreed with the server, and fetched from it, before anybody logs in. No step of <see cref="Prepare"/> gives up.
/// </summary>
static class StartUp
{
    const int RETRY_COUNT_MAX = 5;
    const float RetryPause = 0.2f;
    const float AttributionPatience = 10;
    static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(270);

    public static void WakeServices()
    {
        SentryHelper.Instance.Initialize();
        AnalyticsClient.Instance.EnableCollection();
        Hub.Attribution.Initialize();
        PushMessaging.Register();
        AndroidUiBarController.Initialize();
        AndroidUiBarController.ShowStatusBar();
    }

    public static IEnumerator Prepare()
    {
        yield return CheckClock();
        yield return FetchOperationConfig();
        OperationConfig.Apply();
        yield return TextStringManager.Instance.Load();
        GlobalCoroutine.Run(CommonApiDataHelper.Instance.GetAllMasterData());
        yield return Hub.InitAssetVersionCheck();
        Hub.UpdateAssetBundleCheckDate();
        yield return AssetBundleManagerWrapper.Setup(Setting.Current);
    }

    /// <summary>Once it is known where the installation has come from, a first launch is reported to the server.</summary>
    public static IEnumerator WaitAttributionInitialize()
    {
        var attribution = Hub.Attribution;
        for (float waited = 0; !attribution.IsConversionFinished && waited < AttributionPatience; waited += Time.DeltaTime)
            yield return null;
        if (!attribution.IsFirstLaunch) yield break;

        var launch = new UserFirstLaunchApi();
        launch.Request.clientKey = ClientInfo.Instance.ClientKey;
        launch.Request.deviceUniqueId = Stage.Current.Platform.Device.Id;
        launch.Request.mediaSource = attribution.MediaSource;
        launch.Request.campaign = attribution.Campaign;
        yield return launch.SendRequest();
    }

    internal static IEnumerator CheckClock()
    {
        while (!ShellServices.IsGoingBackToTitle)
        {
            var clock = new GetServerTimeApi();
            yield return clock.SendRequest();
            if (ClockTrouble(clock) is not { } trouble) yield break;
            yield return ShellServices.Open(trouble);
        }
    }

    internal static IEnumerator FetchOperationConfig()
    {
        int refused = 0;
        int unanswered = 0;
        while (!ShellServices.IsGoingBackToTitle)
        {
            var config = new GetOperationConfigTableApi();
            yield return config.SendRequest();
            if (config.Succeeded) yield break;

            bool isRefused = IsRefused(config);
            int failures = isRefused ? ++refused : ++unanswered;
            string text = isRefused ? TextStringManager.GetInitializeErrorText() : TextStringManager.GetConnectionErrorText();
            yield return failures % RETRY_COUNT_MAX == 0
                ? ShellServices.Open(new ErrorDialogParameter { text = text })
                : new WaitForSeconds(RetryPause);
        }
    }

    // This is the first call of all: a server that is away or closed must not be blamed on the player's clock.
    static ErrorDialogParameter? ClockTrouble(GetServerTimeApi clock)
    {
        if (IsRefused(clock)) return Explain(clock.Response);
        if (!clock.Succeeded) return new() { text = TextStringManager.GetConnectionErrorText() };
        bool isOnTime = (WireTime.Parse(clock.Answer.now) - Time.MachineUtcNow)?.Duration() <= ClockTolerance;
        return isOnTime ? null : new() { text = TextStringManager.GetTimeErrorText() };
    }

    // The usual ways out lead to the title, where the player is. Only the way to a newer version leads anywhere else.
    static ErrorDialogParameter Explain(ApiResponse refusal)
    {
        var type = (ErrorType)refusal.type;
        var usual = type == ErrorType.Retry ? ServerErrorDialogs.AskToRetry() : ServerErrorDialogs.WayOut(refusal);
        return new() { title = usual.title, text = usual.text, selectOk = type == ErrorType.OutedAppVersion ? usual.selectOk : null };
    }

    static bool IsRefused(ApiBase call) => call.StatusCode != StatusCode.Success;
}
