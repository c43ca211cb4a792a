/*
 * Checks the caller's buffer and the platform, then lets a native function linked into the
 * application fill the buffer, and passes its status on unread.
 */
using System.Runtime.InteropServices;
using Nimbrel.Utils;

namespace Nimbrel.Storage;

interface IIosKeychainBridge
{
    /// <summary>Fills <paramref name="destination"/> and gives the OSStatus.</summary>
    int CopyOrCreateDek(byte[] destination);
}

/// <summary>Calls the Keychain plug-in, which an iOS application has to link in.</summary>
sealed class NativeIosKeychainBridge : IIosKeychainBridge
{
    public const int DekSizeBytes = 32;

    public int CopyOrCreateDek(byte[] destination)
    {
        ArgumentNullException.ThrowIfNull(destination);
        // The native function is given no length, so a shorter array would be written past its
        // end.
        if (destination.Length != DekSizeBytes)
            throw new ArgumentException("The iOS Keychain DEK destination must be 32 bytes.", nameof(destination));
        return PlatformHelper.IsIOSPlatform()
            ? NimbrelKeychainCopyOrCreateDek(destination)
            : throw new PlatformNotSupportedException("The native iOS Keychain bridge is only available in an iOS player.");
    }

    /// <summary>
    /// "__Internal" looks the function up in the application's own executable instead of a separate
    /// library.
    /// </summary>
    [DllImport("__Internal")]
    static extern int NimbrelKeychainCopyOrCreateDek([Out] byte[] destination);
}
