/*
 * Runs one web request and sorts its outcome: a table or a bad answer goes to the callback, a
 * timeout is told to the player and the download starts over, and any other failure leads to the
 * title. TextStringManager.Load yields Download as a nested routine and takes the table in through
 * that callback. Across retries the callback runs at most once, and not at all on the way to the
 * title.
 */
namespace Quillmoor.Api;

/// <summary>Fetches the text table, with the dialogs that the player sees at the title when that fails.</summary>
static class FileDownloader
{
    const float FadeSeconds = 1;

    /// <summary>Is given up, and its caller with it, when the player is sent back to the title.</summary>
    public static IEnumerator Download(string url, Action<StatusCode, byte[]?> callback, bool isReload)
    {
        var message = new WebMessage(url) { Headers = [(ApiHeaders.ContentType, "text/csv"), ("Content-Disposition", "attachment")] };
        using var exchange = new WebExchange(message, Time.MachineUtcNow + WebExchange.UsualTimeout);
        yield return exchange;

        if (exchange.ResponseCode == (int)StatusCode.Success)
        {
            if (!isReload) Uncover();
            callback(StatusCode.Success, exchange.Body);
        }
        else if (exchange.HasAnswer || isReload)
        {
            Log.Info(exchange.Error);
            // On a reload any failure ends here without a dialog; Load's callback ignores Unknown,
            // so the texts in use stay.
            callback(StatusCode.Unknown, exchange.HasAnswer ? exchange.Body : null);
        }
        else if (exchange.Result == WebResult.TimedOut)
        {
            Log.Info("TimeOut");
            yield return ShellServices.Open(new ErrorDialogParameter { text = TextStringManager.GetTimeOutText() });
            // The new request gets its own deadline; this exchange is disposed only after the
            // nested download has ended.
            yield return Download(url, callback, isReload: false);
        }
        else
        {
            OpenWayToTitle(exchange);
            // The dialog opens without waiting, so this stop is what keeps Load from going on to
            // set IsLoaded.
            yield return new GivenUp();
        }
    }

    public static void Uncover() => ShellServices.Navigation?.FadeIn(seconds: 0, showTip: false);

    static void OpenWayToTitle(WebExchange exchange)
    {
        Log.Info(exchange.Error);
        string text = exchange.Result == WebResult.ConnectionError
            ? TextStringManager.GetConnectionErrorText()
            : TextStringManager.GetDataProcessingErrorText();
        ShellServices.Open(new CommonDialogParameter { text = text, selectOk = BackToTitle });
    }

    static void BackToTitle()
    {
        Log.Info("BackToTitle");
        ShellServices.Navigation?.FadeToTitle(FadeSeconds);
    }
}
