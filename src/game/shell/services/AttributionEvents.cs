using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmoor.Shell;

/// <summary>Learns where the installation has come from, and reports those milestones that the operation config lists.</summary>
public sealed class AttributionEvents : IAttributionListener
{
    const string FirstLaunchKey = "AF_FirstLaunchApplicationDate";
    const string LastLaunchKey = "AF_LastLaunchApplicationDate";

    public bool IsInitialized { get; private set; }
    public bool IsConversionFinished { get; private set; }
    public bool IsFirstLaunch { get; private set; }
    public string MediaSource { get; private set; } = "";
    public string Campaign { get; private set; } = "";

    int[] QuestClearSendList { get; set; } = [];
    int[] PvpWinSendList { get; set; } = [];
    int[] PvpJoinSendList { get; set; } = [];
    int[] LaunchApplicationSendList { get; set; } = [];
    int SendRankEvery { get; set; }

    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        AttributionClient.Start(this);
    }

    public void Initialize(ulong userId)
    {
        Initialize();
        AttributionClient.SetCustomerUserId($"{userId}");
    }

    public void SetQuestClearSendList(string questIds) => QuestClearSendList = NumberList.Parse(questIds);
    public void SetPvpWinSendList(string counts) => PvpWinSendList = NumberList.Parse(counts);
    public void SetPvpJoinSendList(string counts) => PvpJoinSendList = NumberList.Parse(counts);
    public void SetLaunchApplicationSendList(string days) => LaunchApplicationSendList = NumberList.Parse(days);
    public void SetSendRankEvery(int sendRankEvery) => SendRankEvery = sendRankEvery;

    public bool IsSendQuestClear(int questId) => QuestClearSendList.Contains(questId);
    public bool IsSendPvpWin(int winCount) => PvpWinSendList.Contains(winCount);
    public bool IsSendPvpJoin(int joinCount) => PvpJoinSendList.Contains(joinCount);
    public bool IsSendLaunchApplication(int launchDay) => LaunchApplicationSendList.Contains(launchDay);

    public void QuestClear(int questId)
    {
        if (!IsSendQuestClear(questId)) return;
        string name = Caches.Quest.GetQuest(questId)?.nameJP ?? "";
        AttributionClient.SendEvent("af_quest_clear", AsText("quest_id", questId), ("quest_name", name));
    }

    public void PvpWin() => Count("AF_PvpWin", IsSendPvpWin, "af_pvp_win", "win_count");
    public void PvpFreeWin() => Count("AF_PvpFreeWin", IsSendPvpWin, "af_pvp_free_win", "win_count");
    public void PvpJoin() => Count("AF_PvpJoin", IsSendPvpJoin, "af_pvp_join", "join_count");
    public void PvpFreeJoin() => Count("AF_PvpFreeJoin", IsSendPvpJoin, "af_pvp_free_join", "join_count");

    public void RankUp(int rank)
    {
        if (SendRankEvery == 0 ? rank == 0 : rank % SendRankEvery == 0) AttributionClient.SendEvent("af_rank_up", AsText("rank", rank));
    }

    /// <summary>Reports the first launch of a listed day. Days are those of UTC, and the day of the installation is day 1.</summary>
    public void LaunchApplication()
    {
        var now = Time.UtcNow;
        var first = WireTime.Parse(Preferences.GetString(FirstLaunchKey)) ?? now;
        var last = WireTime.Parse(Preferences.GetString(LastLaunchKey)) ?? now;
        int day = (now.Date - first.Date).Days + 1;
        if (now.Date > last.Date && IsSendLaunchApplication(day))
            AttributionClient.SendEvent($"launch_application_{day}day", AsText("launch_day", day));

        Preferences.SetString(FirstLaunchKey, WireTime.Format(first));
        Preferences.SetString(LastLaunchKey, WireTime.Format(now));
        Preferences.Save();
    }

    public void onConversionDataSuccess(string conversionData)
    {
        Log.Info($"onConversionDataSuccess {conversionData}");
        if (ReadObject(conversionData) is not { } conversion)
        {
            Log.Warning($"Failed to convert [{conversionData}] to dictionary");
            return;
        }

        string status = $"{conversion["af_status"]}";
        if (status is "Organic" or "Non-organic") AnalyticsEvents.SetUserPropertyAppsflyerStatus(status);
        if (status == "Non-organic")
        {
            MediaSource = $"{conversion["media_source"]}";
            Campaign = $"{conversion["campaign"]}";
            AnalyticsEvents.SetUserPropertyAppsflyerMediaSource(MediaSource);
            AnalyticsEvents.SetUserPropertyAppsflyerCampaign(Campaign);
        }

        IsFirstLaunch = bool.TryParse($"{conversion["is_first_launch"]}", out bool isFirst) && isFirst;
        IsConversionFinished = true;
    }

    public void onConversionDataFail(string error)
    {
        Log.Info($"onConversionDataFail {error}");
        IsConversionFinished = true;
    }

    public void onAppOpenAttribution(string attributionData) => Log.Info($"onAppOpenAttribution {attributionData}");

    public void onAppOpenAttributionFailure(string error) => Log.Info($"onAppOpenAttributionFailure {error}");

    static JsonObject? ReadObject(string json)
    {
        try
        {
            return JsonNode.Parse(json) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static void Count(string counter, Func<int, bool> isSend, string eventName, string valueName)
    {
        int count = Preferences.GetInt(counter) + 1;
        Preferences.SaveInt(counter, count);
        if (isSend(count)) AttributionClient.SendEvent(eventName, AsText(valueName, count));
    }

    static EventParameter AsText(string name, int number) => (name, $"{number}");
}
