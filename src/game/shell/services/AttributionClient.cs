using System.Text.Json.Nodes;

namespace Quillmoor.Shell;

/// <summary>Whoever wants to know what has brought the player to the game. The data are JSON objects.</summary>
interface IAttributionListener
{
    void onConversionDataSuccess(string conversionData);
    void onConversionDataFail(string error);
    void onAppOpenAttribution(string attributionData);
    void onAppOpenAttributionFailure(string error);
}

/// <summary>Tells where an installation has come from, and writes the events that campaigns are judged by to the log.</summary>
static class AttributionClient
{
    const string StartedKey = "AF_Started";

    /// <summary>Answers at once: no advertisement leads to a desktop installation, so each one is organic.</summary>
    public static void Start(IAttributionListener listener)
    {
        bool isFirstLaunch = !Preferences.HasKey(StartedKey);
        Preferences.SetInt(StartedKey, 1);

        // Without the mark, every launch would be reported as the first.
        if (isFirstLaunch && !Preferences.Save()) listener.onConversionDataFail("The first launch could not be noted.");
        else listener.onConversionDataSuccess($$"""{"af_status":"Organic","is_first_launch":{{(isFirstLaunch ? "true" : "false")}}}""");

        if (Stage.Current.Platform.StartLink is { } link) ReportLink(link, listener);
    }

    public static void SetCustomerUserId(string userId) => Log.Info($"Attribution: user {userId}");

    public static void SendEvent(string name, params EventParameter[] values) =>
        Log.Info($"Attribution: {name}({string.Join(", ", values)})");

    static void ReportLink(string link, IAttributionListener listener)
    {
        if (Uri.TryCreate(link, UriKind.Absolute, out var address))
            listener.onAppOpenAttribution(new JsonObject { ["link"] = address.AbsoluteUri }.ToJsonString());
        else
            listener.onAppOpenAttributionFailure("The game was started by something that is no link.");
    }
}
