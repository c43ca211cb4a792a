namespace Quillmoor.Api;

/// <summary>Asset loading as the player meets it: it tries again by itself, and then asks.</summary>
public static class AssetBundleManagerWrapper
{
    const int RETRY_MAX = 5;
    const float PauseStep = 0.1f;

    /// <summary>Does not give up: the game can't start without its bundles.</summary>
    public static IEnumerator Setup(Setting setting)
    {
        while (true)
        {
            yield return AssetBundleManager.Setup(setting);
            if (AssetBundleManager.IsInitialized()) yield break;
            yield return FaultDialogs.BeforeRetry(new ErrorDialogParameter { text = Texts.Get(SystemTexts.DownloadFailed) });
        }
    }

    public static IEnumerator Reload(Setting setting, Action? successCallback = null) =>
        AssetBundleManager.Reload(setting, successCallback);

    public static IEnumerator CheckAssetInBundle(string bundleName, Action<bool> callback) =>
        AssetBundleManager.CheckAssetInBundle(bundleName, callback);

    /// <summary>Calls back once, with a hold that the caller must give back or with an error; on the way to the title not at all.</summary>
    public static IEnumerator Load<T>(string bundleName, string assetName, Action<ErrorCode, Asset<T>?> callback) where T : class =>
        new PatientLoad<T>(bundleName, assetName).Run(callback);

    static IEnumerator RefreshLists()
    {
        bool isRefreshed = false;
        for (int attempt = 1; attempt <= RETRY_MAX && !isRefreshed; attempt++)
        {
            yield return Reload(Setting.Current, () => isRefreshed = true);
            if (!isRefreshed) yield return new WaitForSeconds(attempt * PauseStep);
        }
    }

    sealed class PatientLoad<T>(string bundleName, string assetName) where T : class
    {
        /// <summary>Null when an attempt was not made because the game is going back to the title.</summary>
        ErrorCode? result;
        Asset<T>? asset;

        bool HasFailed => result is ErrorCode.FileNotFound or ErrorCode.ValidateFailed or ErrorCode.TypeMissMatch;

        public IEnumerator Run(Action<ErrorCode, Asset<T>?> callback)
        {
            yield return Series();
            if (HasFailed) Log.Error($"AssetBundle Load Error. assetName:{assetName} errorCode:{result}");
            while (HasFailed)
            {
                var question = AskToRetry();
                yield return question;
                if (!question.IsYes) break;
                yield return Series();
            }

            if (result == ErrorCode.NotInitialized)
            {
                yield return FaultDialogs.Tell(new ErrorDialogParameter
                {
                    text = Texts.Get(SystemTexts.SomethingWentWrong),
                    yes = Texts.Get(SystemTexts.Retry),
                    selectOk = ShellServices.BackToTitle,
                });
            }
            if (result is { } code) callback(code, asset);
        }

        IEnumerator Series()
        {
            for (int attempt = 1; attempt <= RETRY_MAX; attempt++)
            {
                result = null;
                if (ShellServices.IsGoingBackToTitle) yield break;
                yield return AssetBundleManager.Load<T>(bundleName, assetName, (code, loaded) => (result, asset) = (code, loaded));
                if (!HasFailed) yield break;

                yield return new WaitForSeconds(attempt * PauseStep);
                // The store may have changed since the lists were fetched.
                if (attempt == 1) yield return RefreshLists();
            }
        }

        static DialogParameter AskToRetry() => FaultDialogs.BeforeRetry(new ErrorDialogParameter
        {
            title = Texts.Get(SystemTexts.ErrorTitle),
            text = Texts.Get(SystemTexts.DownloadFailed),
            yes = Texts.Get(SystemTexts.Retry),
            isCancelEnable = true,
            no = Texts.Get(SystemTexts.ToTitle),
            selectCancel = ShellServices.BackToTitle,
        });
    }
}
