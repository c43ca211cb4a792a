using Nimbrel.Adapter;
using Nimbrel.Utils;

namespace Nimbrel.Storage;

// What only the main thread may ask of the device, kept for all threads.
public sealed partial class InterimDeviceBoundKeyProvider
{
    const string DataDirectoryName = "the data folder";

    static string deviceId = "";
    static string? noBackupPath;
    static bool noBackupRetryAttempted;

    /// <summary>Set last: its presence says that the capture is done.</summary>
    static string? persistentDataPath;

    static string PrimaryPath => Path.Combine(noBackupPath ?? persistentDataPath ?? "", SeedFile.SeedFileName);

    static string BackedUpPath => Path.Combine(persistentDataPath ?? "", SeedFile.SeedFileName);

    /// <summary>A start-up hook.</summary>
    public static void AutoCaptureEngineValues() => CaptureEngineValues();

    internal static void CaptureEngineValues()
    {
        if (persistentDataPath is not null) return;
        MainThreadDispatcher.Run(() =>
        {
            deviceId = ReadDeviceId();
            noBackupPath = ResolveNoBackupPath();
            persistentDataPath = EngineHost.Current.PersistentDataPath;
        });
    }

    /// <summary>Everywhere that a seed may lie, the proper place first.</summary>
    internal static string[] SeedFilePaths()
    {
        CaptureEngineValues();
        RetryNoBackupPathForCleanup();
        return persistentDataPath is "" || PrimaryPath == BackedUpPath ? [PrimaryPath] : [PrimaryPath, BackedUpPath];
    }

    internal static string SeedFilePath() => SeedFilePaths()[0];

    /// <summary>On Android a seed belongs in the no-backup directory, so nobody can call it gone without having looked there.</summary>
    internal static bool HasUnresolvedSeedDirectory() => PlatformHelper.IsAndroidPlatform() && noBackupPath is null;

    internal static void Forget()
    {
        ResetForTests();
        persistentDataPath = null;
    }

    static void RetryNoBackupPathForCleanup()
    {
        if (!HasUnresolvedSeedDirectory() || noBackupRetryAttempted) return;
        noBackupRetryAttempted = true;
        MainThreadDispatcher.Run(() => noBackupPath ??= ResolveNoBackupPath());
    }

    static string ReadDeviceId() => EngineHost.Current.DeviceId is { } id and not "n/a" ? id : "";

    static string? ResolveNoBackupPath()
    {
        try
        {
            using var activity = EngineHost.Current.Java?.CurrentActivity();
            using var directory = activity?.Call<IJavaObject>("getNoBackupFilesDir");
            return directory?.Call<string>("getAbsolutePath") is { Length: > 0 } path ? path : null;
        }
        catch (Exception error)
        {
            EngineHost.Warn(
                $"Could not resolve getNoBackupFilesDir(); falling back to {DataDirectoryName} for the DEK seed. "
                + $"Exclude it from Auto Backup via backup rules. {error.Message}");
            return null;
        }
    }
}
