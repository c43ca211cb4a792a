using Nimbrel.Adapter;
using Turnkey;
using static Nimbrel.Storage.AndroidKeystoreStatus;
using static Nimbrel.Storage.DataEncryptionKeyException;

namespace Nimbrel.Storage;

/// <summary>The first byte of the bridge's payload. After a success the key follows; after anything else, nothing.</summary>
enum AndroidKeystoreStatus : byte { Success = 0, TransientFailure = 1, PermanentFailure = 2, SuccessSoftwareBacked = 3 }

/// <summary>The key of an Android phone, protected by its Keystore. No status proves the key lost, so every failure is transient.</summary>
sealed class AndroidKeystoreDataEncryptionKeyProvider(IAndroidKeystoreBridge bridge) : INativeDataEncryptionKeyProvider
{
    public const int DekSizeBytes = 32;

    static bool softwareBackedKekReported;

    readonly IAndroidKeystoreBridge bridge = bridge ?? throw new ArgumentNullException(nameof(bridge));

    public AndroidKeystoreDataEncryptionKeyProvider() : this(new NativeAndroidKeystoreBridge()) { }

    public static void ResetSoftwareBackedWarningForTests() => softwareBackedKekReported = false;

    public byte[] GetOrCreateDek()
    {
        using var payload = new Secret(AskBridge() ?? []);
        var status = (AndroidKeystoreStatus)payload.Bytes.FirstOrDefault();
        bool hasKey = status is Success or SuccessSoftwareBacked;
        if (payload.Bytes.Length != 1 + (hasKey ? DekSizeBytes : 0))
            throw Transient("The Android Keystore bridge returned a malformed result payload.");
        if (!hasKey) throw Transient(Explain(status));

        if (status == SuccessSoftwareBacked) ReportSoftwareBackedOnce();
        return payload.Bytes[1..];
    }

    byte[]? AskBridge()
    {
        try
        {
            return bridge.CopyOrCreateDek();
        }
        catch (Exception error)
        {
            throw Transient("The Android Keystore bridge failed before returning a status.", error);
        }
    }

    static string Explain(AndroidKeystoreStatus failure) => failure switch
    {
        TransientFailure => "The Android Keystore is temporarily unable to supply the data-encryption key.",
        PermanentFailure => "The Android Keystore could not recover the data-encryption key. Existing ciphertext was preserved: this "
            + "status is not proof that the key material is irrecoverable.",
        _ => $"The Android Keystore returned an unknown status ({failure:D}).",
    };

    static void ReportSoftwareBackedOnce()
    {
        if (softwareBackedKekReported) return;
        softwareBackedKekReported = true;
        EngineHost.Warn(
            "The Android Keystore key protecting the session data-encryption key is not backed by secure hardware on this device. "
            + "Encrypted session storage still works, but on a rooted device the key can be extracted. Treat persisted sessions here as "
            + "protected only against casual inspection.");
    }
}
