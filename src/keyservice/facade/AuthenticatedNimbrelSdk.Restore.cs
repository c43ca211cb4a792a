using HalvikInc.Nimbrel.Sdk;
using HalvikInc.Nimbrel.Sdk.Models;
using Nimbrel.Adapter;
using Nimbrel.Exceptions;
using Nimbrel.Settings;
using Nimbrel.Storage;
using Nimbrel.Utils;
using Quillmoor.KeyService;
using Turnkey;
using static Nimbrel.Exceptions.SdkErrorCodes;
using CoreSessionJwt = HalvikInc.Nimbrel.Sdk.Utils.SessionJwt;

namespace Nimbrel;

public sealed partial class AuthenticatedNimbrelSdk
{
    /// <summary>Takes up a session that the application has kept itself. If that fails, the stored session stays what it was.</summary>
    public AuthenticatedNimbrelSdk(SdkOptions sdkOptions, AuthenticationOptions authOptions)
    {
        ArgumentNullException.ThrowIfNull(sdkOptions);
        ArgumentNullException.ThrowIfNull(authOptions);
        ConfigValidator.ValidateInitializationOptions(sdkOptions);
        var session = CheckedSession(authOptions);

        var (core, store) = ExceptionMapper.Mapping(
            () => NimbrelClientFactory.Create(sdkOptions, enableLogging: false, publishStorage: false));
        bool wasRead = TryReadSession(store, out string? previous);
        WriteSession(store, session);
        try
        {
            client = ExceptionMapper.Mapping(core.Authenticate);
        }
        catch
        {
            RestoreSession(store, previous, wasRead);
            throw;
        }
        PublishAuthenticatedStore(store);
    }

    static SessionData CheckedSession(AuthenticationOptions options)
    {
        if (string.IsNullOrWhiteSpace(options.Email) || string.IsNullOrWhiteSpace(options.SessionJwt)
            || string.IsNullOrWhiteSpace(options.TargetPrivateKey))
            throw new SdkException(AUTHENTICATION_FAILED, "Email, SessionJwt, and TargetPrivateKey are all required to restore a session.");

        string publicKey = PublicKeyOf(options.TargetPrivateKey);
        try
        {
            CoreSessionJwt.ValidateSessionJwt(options.SessionJwt, publicKey);
        }
        catch (Exception error)
        {
            throw error is NimbrelError rejection
                ? ExceptionMapper.Map(rejection)
                : new SdkException(AUTHENTICATION_FAILED, $"Session validation failed: {error.Message}", error);
        }

        return new SessionData
        {
            Email = options.Email,
            SessionJwt = options.SessionJwt,
            TargetPrivateKey = options.TargetPrivateKey,
            TargetPublicKey = publicKey,
            SavedAt = SdkClock.Now.ToUnixTimeSeconds(),
        };
    }

    static string PublicKeyOf(string privateKey)
    {
        try
        {
            using var key = new Secret(TurnkeyUtils.Uint8ArrayFromHexString(privateKey));
            return TurnkeyUtils.Uint8ArrayToHexString(NimbrelCrypto.GetPublicKey(key.Bytes, isCompressed: true));
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            throw new SdkException(
                AUTHENTICATION_FAILED,
                "TargetPrivateKey is not a valid P-256 private key in hex form, so the session JWT cannot be bound to it.");
        }
    }

    static bool TryReadSession(IStorage store, out string? session)
    {
        try
        {
            session = store.Get(SessionData.StorageKey);
            return true;
        }
        catch (Exception error)
        {
            EngineHost.Warn(
                "Could not read the existing session before restoring one; a failed restore will leave the stored value untouched. "
                + error.Message);
            session = null;
            return false;
        }
    }

    static void WriteSession(IStorage store, SessionData session)
    {
        try
        {
            store.Set(SessionData.StorageKey, session.ToJson());
        }
        catch (Exception error)
        {
            throw new SdkException(
                INITIALIZATION_FAILED,
                "The session could not be written to the configured storage, so it was not restored. On a device this is usually "
                + "transient — an encrypted store cannot reach its data-encryption key while the screen is locked. Retry after unlock.",
                error);
        }
    }

    static void RestoreSession(IStorage store, string? previous, bool wasRead)
    {
        if (!wasRead) return;
        if (previous is null)
        {
            EngineHost.Warn(
                "The credential was rejected and no previous session could be read back, so the store was left as-is rather than "
                + "cleared — a null read is indistinguishable from a temporarily unavailable data-encryption key. To remove the rejected "
                + "entry, call NimbrelSdk.Initialize with the SAME SdkOptions.Storage and then Nimbrel.Utils.SessionStorage.Clear(). "
                + "Clear() on its own throws here: this ctor publishes nothing when it fails, so the façade has no store to target.");
            return;
        }

        try
        {
            store.Set(SessionData.StorageKey, previous);
        }
        catch (Exception error)
        {
            EngineHost.Warn(
                "The credential was rejected AND the previous session could not be restored. The stored session may be lost. "
                + error.Message);
        }
    }

    static void PublishAuthenticatedStore(IStorage store)
    {
        var displaced = SessionStorageProvider.PublishAndReturnDisplaced(store);
        if (displaced is null) return;
        EngineHost.Warn(displaced is InMemoryStorage
            ? "Nimbrel.Utils.SessionStorage now targets this restored session's store, replacing an in-memory one published earlier. "
                + "Nothing was stranded — the replaced store held no persisted session."
            : "Nimbrel.Utils.SessionStorage now targets the store this restored session was written to, replacing a different store "
                + "that was published earlier. That happens when Initialize and the restore ctor are given different SdkOptions.Storage "
                + "values, INCLUDING one of them left null — null means a fresh in-memory store, and it is honoured rather than quietly "
                + "upgraded to the other one, because null is documented as \"nothing is written to disk\".\n"
                + "CONSEQUENCE: SessionStorage.Clear() and HasSession() now answer for THIS instance's store. A session persisted in the "
                + "store published earlier is still on disk and is no longer reachable through them, so a Clear() meant as a logout "
                + "will not remove it. Pass the same SdkOptions.Storage to both, or re-initialize with that store before clearing.");
    }
}
