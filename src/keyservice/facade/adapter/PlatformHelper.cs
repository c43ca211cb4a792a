using Nimbrel.Adapter;
using static Nimbrel.Storage.DataEncryptionKeyProviderPlatform;

namespace Nimbrel.Utils;

/// <summary>What kind of build the SDK runs in.</summary>
public static class PlatformHelper
{
    public static string GetPlatformName() => EngineHost.Current.Platform switch
    {
        AndroidPlayer => "Android",
        IosPlayer => "iOS",
        Editor => "Editor",
        DesktopPlayer => "Desktop",
    };

    public static bool IsMobilePlatform() => IsIOSPlatform() || IsAndroidPlatform();

    public static bool IsIOSPlatform() => EngineHost.Current.Platform == IosPlayer;

    public static bool IsAndroidPlatform() => EngineHost.Current.Platform == AndroidPlayer;
}
