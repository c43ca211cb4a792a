using Quillmoor.KeyService;
using Turnkey;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>
/// The caller's steps of an import or export. Its parameters are copies of the Turnkey client's on purpose: they lack the
/// field that overrides the trusted signer.
/// </summary>
public static class NimbrelCrypto
{
    public sealed class KeyPair
    {
        public string PrivateKey { get; set; } = "";
        public string PublicKey { get; set; } = "";
        public string PublicKeyUncompressed { get; set; } = "";
    }

    public sealed class EncryptPrivateKeyToBundleParams
    {
        public string? PrivateKey { get; set; }
        public string? ImportBundle { get; set; }
        public string? OrganizationId { get; set; }
        public string? UserId { get; set; }
        public string? KeyFormat { get; set; }
    }

    public sealed class DecryptExportBundleParams
    {
        public string? ExportBundle { get; set; }
        public string? EmbeddedKey { get; set; }
        public string? OrganizationId { get; set; }
        public string? KeyFormat { get; set; }
        public bool ReturnMnemonic { get; set; }
    }

    public static KeyPair GenerateP256KeyPair()
    {
        var pair = Crypto.GenerateP256KeyPair();
        return new KeyPair { PrivateKey = pair.PrivateKey, PublicKey = pair.PublicKey, PublicKeyUncompressed = pair.PublicKeyUncompressed };
    }

    public static byte[] GetPublicKey(byte[] privateKey, bool isCompressed = true) => Crypto.GetPublicKey(privateKey, isCompressed);

    public static string EncryptPrivateKeyToBundle(EncryptPrivateKeyToBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        InsistOnSigner();
        return Crypto.EncryptPrivateKeyToBundle(new Crypto.EncryptPrivateKeyToBundleParams
        {
            PrivateKey = parameters.PrivateKey,
            ImportBundle = parameters.ImportBundle,
            OrganizationId = parameters.OrganizationId,
            UserId = parameters.UserId,
            KeyFormat = parameters.KeyFormat,
        });
    }

    public static string DecryptExportBundle(DecryptExportBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        InsistOnSigner();
        return Crypto.DecryptExportBundle(new Crypto.DecryptExportBundleParams
        {
            ExportBundle = parameters.ExportBundle,
            EmbeddedKey = parameters.EmbeddedKey,
            OrganizationId = parameters.OrganizationId,
            KeyFormat = parameters.KeyFormat,
            ReturnMnemonic = parameters.ReturnMnemonic,
        });
    }

    public static string Uint8ArrayToHexString(byte[] bytes) => Encoding.Uint8ArrayToHexString(bytes);

    public static byte[] Uint8ArrayFromHexString(string hexString, int? length = null)
    {
        ArgumentNullException.ThrowIfNull(hexString);
        return Encoding.Uint8ArrayFromHexString(hexString, length);
    }

    // Every bundle would look forged.
    static void InsistOnSigner()
    {
        if (!Crypto.IsPublicKey(Deployment.Current.SignerPublicKey))
            throw new NimbrelError(
                NimbrelErrorCode.InitializationFailed, "SignerPublicKey is not a P-256 key, so no bundle can be verified.");
    }
}
