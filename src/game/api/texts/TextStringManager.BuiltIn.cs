/*
 * Holds wordings compiled into the program, which need neither the table nor an answer from the
 * server. Each getter hands a Japanese and an English wording to ByDevice, the button texts by way
 * of ButtonText, which prefers the table once a load has ended. FileDownloader shows some of them
 * when fetching the table itself fails.
 */
namespace Quillmoor.Api;

// What must be said before there is a player, or a server to ask. These texts follow the language of the device.
public sealed partial class TextStringManager
{
    public static string GetTimeOutText() => ByDevice("通信がタイムアウトしました", "Connect timed out");

    /// <summary>
    /// The network is checked at each call: an offline device gets the network text, whatever else
    /// went wrong.
    /// </summary>
    public static string GetCommonErrorText() => GameSettings.Current.IsOnline()
        ? ByDevice("エラーが発生しました", "An error has occurred")
        : ByDevice("ネットワークが見つかりませんでした", "Network is not connecting");

    public static string GetConnectionErrorText() => ByDevice("コネクションエラーが発生しました", "A connection error has occurred");

    [UnusedByGame] public static string GetProtocolErrorText() => ByDevice("プロトコルエラーが発生しました", "A protocol error has occurred");

    public static string GetDataProcessingErrorText() =>
        ByDevice("データプロセッシングエラーが発生しました", "A data processing error has occurred");

    public static string GetApiUnknownErrorText() => ByDevice("サーバーとの通信に失敗しました", "Failed to communicate with server");

    public static string GetTimeErrorText() => ByDevice(
        "端末の日時設定が正しくない可能性があります。\n正しい日時に設定してください。",
        "The date and time settings on your device may be incorrect.\nPlease set them correctly.");

    public static string GetInitializeErrorText() =>
        ByDevice("ゲームの初期化に失敗しました\nリトライします", "Game initialization failed\nPlease retry");

    [UnusedByGame] public static string GetYesText() => ButtonText("YES", "はい", "Yes");

    [UnusedByGame] public static string GetNoText() => ButtonText("NO", "いいえ", "No");

    [UnusedByGame] public static string GetOkText() => ButtonText("OK", "OK", "OK");

    [UnusedByGame] public static string GetBackText() => ButtonText("BACK", "戻る", "Back");

    /// <summary>
    /// IsLoaded is also true after a failed load; a tag that the table lacks then shows as the bare
    /// tag, not as the wording given here.
    /// </summary>
    static string ButtonText(string tag, string japanese, string english) =>
        Instance.IsLoaded ? Instance.GetText(tag) : ByDevice(japanese, english);

    /// <summary>
    /// Any device language but "ja" gives English. PlayerLanguage.Chosen is not consulted, so
    /// Japanese chosen on an English device still yields English here.
    /// </summary>
    static string ByDevice(string japanese, string english) => PlayerLanguage.OfDevice == LanguageType.Ja ? japanese : english;
}
