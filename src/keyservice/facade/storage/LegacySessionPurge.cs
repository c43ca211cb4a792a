using HalvikInc.Nimbrel.Sdk.Models;
using Nimbrel.Adapter;

namespace Nimbrel.Storage;

/// <summary>Removes the sessions that earlier versions left in the preferences in clear text.</summary>
static class LegacySessionPurge
{
    public const string PreRenameKey = "nimbrel-sdk-engine:auth-session";

    /// <summary>A start-up hook.</summary>
    public static void OnRuntimeLoad() => Run();

    public static void Run() => MainThreadDispatcher.Run(() =>
    {
        var preferences = EngineHost.Current.Preferences;
        bool hasLegacy = preferences.HasKey(PreRenameKey);
        bool hasUnsealed = preferences.HasKey(SessionData.StorageKey)
            && !SessionEnvelope.IsEncrypted(preferences.GetString(SessionData.StorageKey));
        if (!hasLegacy && !hasUnsealed) return;

        if (hasLegacy) preferences.DeleteKey(PreRenameKey);
        if (hasUnsealed) preferences.DeleteKey(SessionData.StorageKey);
        // If the disk refuses, the next start tries again.
        preferences.Save();
        EngineHost.Warn("Removed a legacy plaintext session from the preferences; the user must log in again.");
    });
}
