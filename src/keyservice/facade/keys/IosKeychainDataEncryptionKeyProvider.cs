/*
 * Has the bridge write the key into a 32-byte buffer allocated here, and turns a thrown exception
 * or any status but success into a transient DataEncryptionKeyException. The kind matters to
 * EncryptedPreferencesStorage, which keeps an entry on a transient failure and deletes it on a
 * permanent one.
 */
using static Nimbrel.Storage.DataEncryptionKeyException;

namespace Nimbrel.Storage;

/// <summary>The key of an iPhone, from its Keychain. No status proves the key lost, so every failure is transient.</summary>
sealed class IosKeychainDataEncryptionKeyProvider(IIosKeychainBridge bridge) : INativeDataEncryptionKeyProvider
{
    public const int DekSizeBytes = 32;
    public const int ErrSecSuccess = 0;
    public const int ErrSecDuplicateItem = -25299;

    readonly IIosKeychainBridge bridge = bridge ?? throw new ArgumentNullException(nameof(bridge));

    public IosKeychainDataEncryptionKeyProvider() : this(new NativeIosKeychainBridge()) { }

    public byte[] GetOrCreateDek()
    {
        byte[] key = new byte[DekSizeBytes];
        int status;
        try
        {
            status = bridge.CopyOrCreateDek(key);
        }
        catch (Exception error)
        {
            // The bridge may have written part of the key before it threw, so the buffer is wiped
            // before it is abandoned.
            ZeroMemory(key);
            throw Transient("The iOS Keychain bridge failed before returning an OSStatus.", error);
        }

        // The caller receives this very buffer, not a copy, and has to wipe it after use.
        if (status == ErrSecSuccess) return key;
        ZeroMemory(key);
        // The duplicate-item status changes only the message; the failure is transient in both
        // cases.
        throw Transient(status == ErrSecDuplicateItem
            ? "The iOS Keychain item holding the data-encryption key is wedged: three repair rounds could not leave a readable, "
                + $"policy-conforming item behind (OSStatus {status}). Retrying alone will not clear it. Existing ciphertext was preserved "
                + "so it stays readable once the item is cleared."
            : $"The iOS Keychain could not supply the data-encryption key (OSStatus {status}).");
    }
}
