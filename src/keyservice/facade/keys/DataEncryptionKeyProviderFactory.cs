using Nimbrel.Adapter;
using static Nimbrel.Storage.DataEncryptionKeyProviderPlatform;

namespace Nimbrel.Storage;

public enum DataEncryptionKeyProviderPlatform { Editor = 0, DesktopPlayer = 1, IosPlayer = 2, AndroidPlayer = 3 }

/// <summary>Chooses the best keeper of the key that a platform has.</summary>
public static class DataEncryptionKeyProviderFactory
{
    public static IDataEncryptionKeyProvider Create() => CreateForPlatform(
        EngineHost.Current.Platform,
        () => new IosKeychainDataEncryptionKeyProvider(),
        () => new AndroidKeystoreDataEncryptionKeyProvider(),
        () => new InterimDeviceBoundKeyProvider());

    internal static IDataEncryptionKeyProvider CreateForPlatform(
        DataEncryptionKeyProviderPlatform platform,
        Func<INativeDataEncryptionKeyProvider> ios,
        Func<INativeDataEncryptionKeyProvider> android,
        Func<IDataEncryptionKeyProvider> interim) => platform switch
        {
            Editor or DesktopPlayer => interim(),
            IosPlayer => new LegacySeedCleanupKeyProvider(ios(), new InterimSeedFileCleaner()),
            AndroidPlayer => new LegacySeedCleanupKeyProvider(android(), new InterimSeedFileCleaner()),
            _ => throw new ArgumentOutOfRangeException(nameof(platform)),
        };
}
