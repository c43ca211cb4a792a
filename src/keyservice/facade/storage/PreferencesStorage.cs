using HalvikInc.Nimbrel.Sdk;

namespace Nimbrel.Adapter;

/// <summary>The engine's preferences, in clear text and from any thread. An unsealed session is purged at the next start.</summary>
public sealed class PreferencesStorage : ImmediateStorage
{
    static IPreferences Preferences => EngineHost.Current.Preferences;

    public override string? Get(string key) => MainThreadDispatcher.Run(() => Read(key));

    /// <exception cref="IOException">The disk refuses; the entry is what it was.</exception>
    public override void Set(string key, string value) => MainThreadDispatcher.Run(() =>
    {
        string? previous = Read(key);
        Preferences.SetString(key, value);
        if (Preferences.Save()) return;

        // Or the next save, by anybody, would store what was reported as not stored.
        if (previous is null) Preferences.DeleteKey(key);
        else Preferences.SetString(key, previous);
        throw NotSaved();
    });

    /// <exception cref="IOException">The disk refuses; the entry is gone for this run, but may be back in the next.</exception>
    public override void Delete(string key) => MainThreadDispatcher.Run(() =>
    {
        if (!Preferences.HasKey(key)) return;
        Preferences.DeleteKey(key);
        if (!Preferences.Save()) throw NotSaved();
    });

    static string? Read(string key) => Preferences.HasKey(key) ? Preferences.GetString(key) : null;

    static IOException NotSaved() => new("The preferences could not be saved.");
}
