using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Exceptions;

namespace Nimbrel.Utils;

/// <summary>The caller's steps of an import or export. Neither a text form nor an error shows what was passed in.</summary>
public static class TurnkeyUtils
{
    public sealed class P256KeyPair
    {
        public string privateKey = "";
        public string publicKey = "";
        public string publicKeyUncompressed = "";

        public override string ToString() => $"P256KeyPair(publicKey={publicKey}, privateKey={Redaction.Of(privateKey)})";
    }

    public sealed class EncryptPrivateKeyToBundleParams
    {
        public string? privateKey;
        public string? importBundle;
        public string? organizationId;
        public string? userId;

        /// <summary>"HEXADECIMAL" or "SOLANA".</summary>
        public string? keyFormat;

        public override string ToString() =>
            $"EncryptPrivateKeyToBundleParams(organizationId={organizationId}, userId={userId}, keyFormat={keyFormat}, "
            + $"privateKey={Redaction.Of(privateKey)})";
    }

    public sealed class DecryptExportBundleParams
    {
        public string? exportBundle;

        /// <summary>The private half of the key that the export was asked for.</summary>
        public string? embeddedKey;

        public string? organizationId;
        public bool returnMnemonic;
        public string? keyFormat;

        public override string ToString() =>
            $"DecryptExportBundleParams(organizationId={organizationId}, returnMnemonic={returnMnemonic}, keyFormat={keyFormat}, "
            + $"embeddedKey={Redaction.Of(embeddedKey)}, exportBundle={Redaction.Of(exportBundle)})";
    }

    public static P256KeyPair GenerateP256KeyPair()
    {
        var pair = NimbrelCrypto.GenerateP256KeyPair();
        return new() { privateKey = pair.PrivateKey, publicKey = pair.PublicKey, publicKeyUncompressed = pair.PublicKeyUncompressed };
    }

    public static byte[] GetPublicKey(byte[] privateKey, bool isCompressed = true) => NimbrelCrypto.GetPublicKey(privateKey, isCompressed);

    public static string Uint8ArrayToHexString(byte[]? bytes) => bytes is null ? "" : NimbrelCrypto.Uint8ArrayToHexString(bytes);

    public static byte[] Uint8ArrayFromHexString(string hexString) => WithSafeError(
        () => NimbrelCrypto.Uint8ArrayFromHexString(hexString),
        "The value is not a valid hex string. It is deliberately not included in this message: callers pass key material through here.");

    public static string EncryptPrivateKeyToBundle(EncryptPrivateKeyToBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        var core = new NimbrelCrypto.EncryptPrivateKeyToBundleParams
        {
            PrivateKey = parameters.privateKey,
            ImportBundle = parameters.importBundle,
            OrganizationId = parameters.organizationId,
            UserId = parameters.userId,
            KeyFormat = parameters.keyFormat,
        };
        return WithSafeError(
            () => NimbrelCrypto.EncryptPrivateKeyToBundle(core),
            "The private key could not be encrypted to an import bundle: it is not a valid key in the requested keyFormat. "
            + "The key itself is deliberately not included in this message.");
    }

    public static string DecryptExportBundle(DecryptExportBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        var core = new NimbrelCrypto.DecryptExportBundleParams
        {
            ExportBundle = parameters.exportBundle,
            EmbeddedKey = parameters.embeddedKey,
            OrganizationId = parameters.organizationId,
            KeyFormat = parameters.keyFormat,
            ReturnMnemonic = parameters.returnMnemonic,
        };
        return WithSafeError(
            () => NimbrelCrypto.DecryptExportBundle(core),
            "The export bundle could not be decrypted: the bundle or the embedded key is malformed. "
            + "Neither value is included in this message.");
    }

    /// <summary>The cause is dropped on purpose: its message may quote a bundle or a character of the key.</summary>
    static T WithSafeError<T>(Func<T> operation, string failure)
    {
        try
        {
            return ExceptionMapper.Mapping(operation);
        }
        catch (Exception error)
            when (error is (ArgumentException and not ArgumentNullException) or FormatException or InvalidOperationException)
        {
            throw new ArgumentException(failure);
        }
    }
}
