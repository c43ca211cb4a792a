/*
 * Holds in memory what an application offers the SDK, where tests can inspect and change it.
 * Preferences have two layers: calls edit `unsaved`, `Save` copies that to `Disk`, and `Restart`
 * loads a copy of `Disk` and starts the host again. Members that read through `OnMain` fail the
 * test on another thread, so work on them has to go through `Main`.
 */
using System.Collections.Concurrent;
using Nimbrel.Adapter;
using Nimbrel.Storage;

namespace Quillmoor.KeyService.Tests;

/// <summary>An application around the SDK. It fails whoever touches its preferences or its device off the main thread.</summary>
sealed class TestEngine(TimeProvider clock) : IEngine, IPreferences, IDisposable
{
    /// <summary>
    /// Never the same object as `Disk`: both directions copy, so an edit cannot reach the disk
    /// without a save.
    /// </summary>
    Dictionary<string, string> unsaved = [];

    public MainThread Main { get; } = new();
    public TemporaryFolder Folder { get; } = new();
    public Dictionary<string, string> Disk { get; private set; } = [];
    public bool IsDiskFull { get; set; }
    public int Saves { get; private set; }
    public Dictionary<string, string> Resources { get; } = [];
    /// <summary>
    /// Logging is not held to the main thread, so lines may come from several threads at once.
    /// </summary>
    public ConcurrentQueue<string> Lines { get; } = [];

    public DataEncryptionKeyProviderPlatform Platform { get; set; } = DataEncryptionKeyProviderPlatform.DesktopPlayer;
    public bool IsDevelopmentBuild => true;
    public IAndroidJava? Java { get; set; }
    public IPreferences Preferences => this;
    /// <summary>
    /// Only the getter checks the thread, so a test can change the id from its own.
    /// </summary>
    public string? DeviceId { get => OnMain(field); set; } = "device-1";
    public string PersistentDataPath => OnMain(Folder.Path);

    /// <summary>Starts the application anew: only what has reached the disk is still there.</summary>
    public void Restart() => Main.Run(() =>
    {
        // Runs on the main thread while the caller waits, so calling `Restart` from that thread
        // would block forever.
        unsaved = new(Disk);
        EngineHost.Start(this, clock);
        return true;
    }).GetAwaiter().GetResult();

    public int Warnings(string part) => Lines.Count(line => line.StartsWith("warning: [Nimbrel SDK] ") && line.Contains(part));

    public string? ReadResource(string name) => Resources.GetValueOrDefault(name);

    public void Log(string message) => Lines.Enqueue($"info: {message}");

    public void LogWarning(string message) => Lines.Enqueue($"warning: {message}");

    public void LogError(string message) => Lines.Enqueue($"error: {message}");

    public void Dispose()
    {
        Main.Dispose();
        Folder.Dispose();
    }

    bool IPreferences.HasKey(string key) => OnMain(unsaved).ContainsKey(key);

    string IPreferences.GetString(string key) => OnMain(unsaved)[key];

    void IPreferences.SetString(string key, string value) => OnMain(unsaved)[key] = value;

    void IPreferences.DeleteKey(string key) => OnMain(unsaved).Remove(key);

    bool IPreferences.Save()
    {
        // Counts failed attempts too. On a full disk `Disk` keeps its old contents and `unsaved`
        // its edits, which a later save can still write.
        Saves++;
        if (!IsDiskFull) Disk = new(OnMain(unsaved));
        return !IsDiskFull;
    }

    /// <summary>
    /// The check comes before the caller uses the value, so in `OnMain(unsaved)[key] = value` a
    /// wrong thread fails with the dictionary untouched.
    /// </summary>
    T OnMain<T>(T value)
    {
        Assert.True(Main.IsCurrent, "The engine was used off the main thread.");
        return value;
    }
}
