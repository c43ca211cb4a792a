/*
 * Copies settings from the cached operation config into the network, attribution, crash report and
 * client objects. StartUp.Prepare calls Apply once the config has been fetched and before it loads
 * texts, master data and bundles, since the addresses are set here. Text passes on whatever the
 * lookup gives, while IfPresent leaves its target alone when the row is missing.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Hands out those settings of the server that take effect once, at the title. All others are read when they are needed.</summary>
static class OperationConfig
{
    const string FirstBundleVersion = "0000";

    public static void Apply()
    {
        ApplyAddresses(NetworkManager.Instance);
        NetworkManager.Instance.EncryptManager.Init(Text("encrypt_public_key"));
        NetworkManager.Instance.ApiParamEncryptManager.Init(Text("api_param_encrypt_public_key"));
        ApplyMilestones(Hub.Attribution);
        ApplyCrashReporting(SentryHelper.Instance);
        ClientInfo.Instance.SetClientKey(Text("CLIENT_KEY"));
    }

    static void ApplyAddresses(NetworkManager network)
    {
        // The version becomes part of the keys, so one config can serve several versions: 1.2.3
        // gives v1_2_3, and its server is looked up as v1_2_3_game_server.
        string version = $"v{VersionManager.AppVersion.Replace('.', '_')}";
        network.AssetBundleVersion = Master.GetOperationConfig($"{version}_asset_bundle_version")?.value ?? FirstBundleVersion;
        IfPresent($"{version}_game_server", network.SetApplicationHostUrl);
        IfPresent("second_game_server", network.SetSecondApplicationHostUrl);
        IfPresent("second_game_server_launch_api", network.SetSecondGameServerLaunchApi);
        IfPresent($"{version}_google_cloud_storage", network.SetAssetUrl);
    }

    static void ApplyMilestones(AttributionEvents attribution)
    {
        attribution.SetQuestClearSendList(Text("AF_QUEST_CLEAR"));
        attribution.SetPvpWinSendList(Text("AF_PVP_WIN"));
        attribution.SetPvpJoinSendList(Text("AF_PVP_JOIN"));
        attribution.SetLaunchApplicationSendList(Text("AF_LAUNCH_APPLICATION"));
        attribution.SetSendRankEvery(Master.GetOperationConfigIntValue("AF_RANK_EVERY"));
    }

    static void ApplyCrashReporting(SentryHelper reports)
    {
        bool isEnabled = Master.GetOperationConfigBoolValue("ENABLE_SENTRY");
        reports.ChangeSentryEnabled(isEnabled);
        // The switch has been passed on by now, so a config can also turn reports off; only the
        // user and the filters are skipped.
        if (!isEnabled) return;
        reports.SetUser();
        reports.SetSentryLogOutputScenes(Text("SENTRY_LOG_OUTPUT_SCENE"));
        reports.SetSentryLogOutputUserIds(Text("SENTRY_LOG_OUTPUT_USER_ID"));
    }

    static string Text(string key) => Master.GetOperationConfigString(key);

    /// <summary>
    /// Only a missing row skips the call: the value of a row that exists is handed on unchecked.
    /// </summary>
    static void IfPresent(string key, Action<string> apply)
    {
        if (Master.GetOperationConfig(key) is { } row) apply(row.value);
    }
}
