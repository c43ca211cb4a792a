using Nimbrel.Storage;

namespace Nimbrel.Adapter;

/// <summary>What the SDK needs of the application. Preferences, device id and data path are used on the main thread only.</summary>
public interface IEngine
{
    DataEncryptionKeyProviderPlatform Platform { get; }
    bool IsDevelopmentBuild { get; }
    IPreferences Preferences { get; }

    /// <summary>Null, empty or "n/a" if the device has none.</summary>
    string? DeviceId { get; }

    string PersistentDataPath { get; }

    /// <summary>Only on Android.</summary>
    IAndroidJava? Java => null;

    /// <summary>The JSON of a settings asset that came with the application, or null if there is none of that name.</summary>
    string? ReadResource(string name);

    void Log(string message);

    void LogWarning(string message);

    void LogError(string message);
}

/// <summary>The application's texts by key.</summary>
public interface IPreferences
{
    bool HasKey(string key);

    string GetString(string key);

    void SetString(string key, string value);

    void DeleteKey(string key);

    /// <summary>False if the disk refuses.</summary>
    bool Save();
}
