namespace Quillmoor.Api;

/// <summary>The version of this app.</summary>
public static class VersionManager
{
    public static string AppVersion => Stage.Current.Platform.Device.AppVersion;

    public static Version GetVersion() => Version.Parse(AppVersion);
}
