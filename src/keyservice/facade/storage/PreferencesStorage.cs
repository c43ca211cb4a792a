using HalvikInc.Nimbrel.Sdk;

namespace Nimbrel.Adapter;

/// <summary>The engine's preferences, in clear text and from any thread. An unsealed session is purged at the next start.</summary>
public sealed class PreferencesStorage : ImmediateStorage
{
    static IPreferences Preferences => EngineHost.Current.Preferences;

    public override string? Get(string key) => MainThreadDispatcher.Run(() => Read(key));

    /// <exception cref="IOException">The disk refuses; the entry is what it was.</exception>
    public override void Set(string key, string value) => Change(key, value);

    /// <exception cref="IOException">The disk refuses; the entry is what it was.</exception>
    public override void Delete(string key) => Change(key, null);

    static void Change(string key, string? value) => MainThreadDispatcher.Run(() =>
    {
        string? previous = Read(key);
        if (previous is null && value is null) return;
        Write(key, value);
        if (Preferences.Save()) return;

        // Or the next save, by anybody, would store what was reported as not stored.
        Write(key, previous);
        throw new IOException("The preferences could not be saved.");
    });

    static void Write(string key, string? value)
    {
        if (value is null) Preferences.DeleteKey(key);
        else Preferences.SetString(key, value);
    }

    static string? Read(string key) => Preferences.HasKey(key) ? Preferences.GetString(key) : null;
}
