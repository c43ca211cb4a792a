namespace Quillmoor.Shell;

/// <summary>Tells where an installation has come from, and writes the events that campaigns are judged by to the log.</summary>
static class AttributionClient
{
    const string StartedKey = "AF_Started";

    /// <summary>Answers at once: no advertisement leads to a desktop installation, so each one is organic.</summary>
    public static void Start(Action<string> onConversionData, Action<string> onFail)
    {
        bool isFirstLaunch = !Preferences.HasKey(StartedKey);
        Preferences.SetInt(StartedKey, 1);

        // Without the mark, every launch would be reported as the first.
        if (isFirstLaunch && !Preferences.Save()) onFail("The first launch could not be noted.");
        else onConversionData($$"""{"af_status":"Organic","is_first_launch":{{(isFirstLaunch ? "true" : "false")}}}""");
    }

    public static void SetCustomerUserId(string userId) => Log.Info($"Attribution: user {userId}");

    public static void SendEvent(string name, params EventParameter[] values) =>
        Log.Info($"Attribution: {name}({string.Join(", ", values)})");
}
