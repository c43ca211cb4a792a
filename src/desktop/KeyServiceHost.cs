using Nimbrel.Adapter;
using Nimbrel.Storage;
using Quillmoor.Api;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>The running game, as the key service's client sees it.</summary>
sealed class KeyServiceHost(Platform platform) : IEngine
{
    public DataEncryptionKeyProviderPlatform Platform => DataEncryptionKeyProviderPlatform.DesktopPlayer;
    public IPreferences Preferences { get; } = new GamePreferences();
    public string DeviceId => platform.Device.Id;

    /// <summary>Not the data folder, which players copy to back up their game: whoever has the copy must not have the session.</summary>
    public string PersistentDataPath => platform.Folders.Cache;

    public bool IsDevelopmentBuild { get; } = GameSettings.Current.IsForDevelopers;

    /// <summary>Runs the client's start-up hooks.</summary>
    public static void Start()
    {
        var stage = Stage.Current;
        // Only for the hooks to capture. Left in place, it would deadlock whoever waits for a task on the game's thread.
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(new StageContext(stage));
        try
        {
            EngineHost.Start(new KeyServiceHost(stage.Platform), stage.Platform.Clock);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    public string? ReadResource(string name)
    {
        string path = Path.Combine(platform.Folders.ReadOnly, "content", $"{name}.json");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    public void Log(string message) => Engine.Log.Info(message);

    public void LogWarning(string message) => Engine.Log.Warning(message);

    public void LogError(string message) => Engine.Log.Error(message);

    sealed class StageContext(Stage stage) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => stage.Post(() => callback(state));
    }

    sealed class GamePreferences : IPreferences
    {
        public bool HasKey(string key) => Engine.Preferences.HasKey(key);

        public string GetString(string key) => Engine.Preferences.GetString(key);

        public void SetString(string key, string value)
        {
            // The session that it replaces must not come back from a spare copy.
            Engine.Preferences.DeleteKey(key);
            Engine.Preferences.SetString(key, value);
        }

        public void DeleteKey(string key) => Engine.Preferences.DeleteKey(key);

        public bool Save() => Engine.Preferences.Save();
    }
}
