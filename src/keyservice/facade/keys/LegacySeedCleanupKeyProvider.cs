/*
 * Fetches the key from the native provider, checks its length, runs the cleaner and only then
 * returns the key. The order protects the old seed: it isn't touched until a key of the right size
 * is in hand.
 */
using static Nimbrel.Storage.DataEncryptionKeyException;

namespace Nimbrel.Storage;

interface ILegacySeedCleaner
{
    void DeleteIfPresent();
}

/// <summary>Holds a phone's key back until the seed file that an earlier version left there is gone.</summary>
sealed class LegacySeedCleanupKeyProvider(INativeDataEncryptionKeyProvider inner, ILegacySeedCleaner cleaner) : IDataEncryptionKeyProvider
{
    public const int DekSizeBytes = 32;

    public byte[] GetOrCreateDek()
    {
        byte[] key = inner.GetOrCreateDek();
        // A null key fails this pattern too, and ends in the same transient failure as one of 16
        // or 33 bytes.
        if (key is not { Length: DekSizeBytes })
        {
            ZeroMemory(key);
            throw Transient(
                "The native data-encryption key readback was not 32 bytes. Existing ciphertext was preserved: a malformed readback is a "
                + "bridge defect, not proof that the key is unrecoverable.");
        }

        try
        {
            cleaner.DeleteIfPresent();
            return key;
        }
        catch (Exception error)
        {
            // The key doesn't reach the caller on this path, so it is wiped here. The next call
            // fetches it anew and tries the cleanup again.
            ZeroMemory(key);
            throw Transient(
                "The OS-backed data-encryption key is available, but the legacy DEK seed could not be removed. Existing ciphertext was "
                + "preserved and cleanup will be retried.",
                error);
        }
    }
}
