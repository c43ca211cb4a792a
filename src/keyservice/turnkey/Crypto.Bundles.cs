using System.Text.Json;
using Org.BouncyCastle.Crypto.Digests;
using Org.BouncyCastle.Crypto.Signers;

namespace Turnkey;

// The envelopes in which private keys go into an enclave and come out of it.
public static partial class Crypto
{
    public const int MaxCredentialBundleLength = 1024;
    const int EncappedKeyLength = CryptoConstants.COMPRESSED_PUBLIC_KEY_SIZE;

    public sealed class EncryptPrivateKeyToBundleParams
    {
        public string? PrivateKey { get; set; }
        public string? ImportBundle { get; set; }
        public string? OrganizationId { get; set; }
        public string? UserId { get; set; }
        public string? KeyFormat { get; set; }
        public string? DangerouslyOverrideSignerPublicKey { get; set; }
    }

    public sealed class DecryptExportBundleParams
    {
        public string? ExportBundle { get; set; }

        /// <summary>The private half of the key that the export was asked for.</summary>
        public string? EmbeddedKey { get; set; }

        public string? OrganizationId { get; set; }
        public bool ReturnMnemonic { get; set; }
        public string? KeyFormat { get; set; }
        public string? DangerouslyOverrideSignerPublicKey { get; set; }
    }

    internal sealed record HpkeBundlePayload(string EncappedPublic, string Ciphertext);

    /// <summary>Encrypts a key to the enclave, once the import bundle has proved to be the enclave's and meant for this user.</summary>
    public static string EncryptPrivateKeyToBundle(EncryptPrivateKeyToBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        ArgumentNullException.ThrowIfNull(parameters.ImportBundle, nameof(parameters.ImportBundle));
        ArgumentNullException.ThrowIfNull(parameters.PrivateKey, nameof(parameters.PrivateKey));

        var envelope = JsonElement.Parse(parameters.ImportBundle);
        using var key = new Secret(DecodeKey(parameters.PrivateKey, parameters.KeyFormat));
        var signed = SignedDataOf(envelope, parameters.ImportBundle, parameters.DangerouslyOverrideSignerPublicKey);
        RequireId(signed, "organization", parameters.OrganizationId);
        RequireId(signed, "user", parameters.UserId);

        byte[] receiver = RequirePoint(signed, "targetPublic");
        return FormatHpkeBuf(HpkeEncrypt(new HpkeEncryptParams { PlainTextBuf = key.Bytes, TargetKeyBuf = receiver }));
    }

    /// <summary>Gives the key in the format that was asked for, or the recovery phrase.</summary>
    public static string DecryptExportBundle(DecryptExportBundleParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        ArgumentNullException.ThrowIfNull(parameters.ExportBundle, nameof(parameters.ExportBundle));
        try
        {
            var envelope = JsonElement.Parse(parameters.ExportBundle);
            var signed = SignedDataOf(envelope, parameters.ExportBundle, parameters.DangerouslyOverrideSignerPublicKey);
            RequireId(signed, "organization", parameters.OrganizationId);

            using var plaintext = new Secret(HpkeDecrypt(new HpkeDecryptParams
            {
                EncappedKeyBuf = RequirePoint(signed, "encappedPublic"),
                CiphertextBuf = Encoding.Uint8ArrayFromHexString(GetStringOrNull(signed, "ciphertext")),
                ReceiverPriv = parameters.EmbeddedKey,
            }));
            return parameters.ReturnMnemonic ? StrictUtf8.GetString(plaintext.Bytes) : EncodeKey(plaintext.Bytes, parameters.KeyFormat);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            throw new InvalidOperationException($"Error decrypting bundle: {error.Message}", error);
        }
    }

    /// <summary>Gives the API private key that the bundle holds, in hexadecimal.</summary>
    public static string DecryptCredentialBundle(string encryptedCredentialBundle, string embeddedKey)
    {
        ArgumentNullException.ThrowIfNull(encryptedCredentialBundle);
        ArgumentNullException.ThrowIfNull(embeddedKey);
        // Base58 takes quadratic time.
        if (encryptedCredentialBundle.Length is > MaxCredentialBundleLength and var length)
            throw new ArgumentException(
                $"encrypted credential bundle is too long: {length} characters, maximum is {MaxCredentialBundleLength}.",
                nameof(encryptedCredentialBundle));
        try
        {
            byte[] bundle = Encoding.Base58CheckDecode(encryptedCredentialBundle);
            if (bundle.Length <= EncappedKeyLength)
                throw new InvalidOperationException(
                    $"Bundle size {bundle.Length} is too low. Expecting a compressed public key (33 bytes) and an encrypted credential.");

            using var credential = new Secret(HpkeDecrypt(new HpkeDecryptParams
            {
                EncappedKeyBuf = UncompressRawPublicKey(bundle[..EncappedKeyLength]),
                CiphertextBuf = bundle[EncappedKeyLength..],
                ReceiverPriv = embeddedKey,
            }));
            return Encoding.Uint8ArrayToHexString(credential.Bytes);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // The quotation marks are part of the message that callers know.
            throw new InvalidOperationException($"\"Error decrypting bundle:\", {error.Message}", error);
        }
    }

    /// <exception cref="InvalidOperationException">The bundle names a signer that isn't trusted.</exception>
    public static bool VerifyEnclaveSignature(
        string? enclaveQuorumPublic, string? signatureHex, string? signedDataHex, string? dangerouslyOverrideSignerPublicKey = null)
    {
        string expected = dangerouslyOverrideSignerPublicKey ?? Constants.PRODUCTION_SIGNER_SIGN_PUBLIC_KEY;
        bool isRotated = dangerouslyOverrideSignerPublicKey is null
            && Constants.ROTATION_SIGNER_SIGN_PUBLIC_KEYS.Contains(enclaveQuorumPublic);
        if (enclaveQuorumPublic != expected && !isRotated)
        {
            Diagnostics.Warn("A bundle was refused: it names another signer than the settings.");
            throw new InvalidOperationException(
                $"expected signer key {expected} does not match signer key from bundle: {enclaveQuorumPublic}");
        }

        return Holds(() =>
        {
            var verifier = new DsaDigestSigner(new ECDsaSigner(), new Sha256Digest());
            verifier.Init(forSigning: false, DecodePublicKey(Encoding.Uint8ArrayFromHexString(enclaveQuorumPublic)));
            verifier.BlockUpdate(Encoding.Uint8ArrayFromHexString(signedDataHex));
            return verifier.VerifySignature(Encoding.Uint8ArrayFromHexString(signatureHex));
        });
    }

    /// <summary>Turns what <see cref="HpkeEncrypt"/> gives into the JSON that the import activity carries.</summary>
    public static string FormatHpkeBuf(byte[] encryptedBuf)
    {
        ArgumentNullException.ThrowIfNull(encryptedBuf);
        byte[] enc = UncompressRawPublicKey([.. encryptedBuf.Take(EncappedKeyLength)]);
        return TurnkeyJsonContext.Write(
            new HpkeBundlePayload(Encoding.Uint8ArrayToHexString(enc), Encoding.Uint8ArrayToHexString(encryptedBuf[EncappedKeyLength..])));
    }

    static JsonElement SignedDataOf(JsonElement envelope, string bundle, string? otherSigner)
    {
        string? data = GetStringOrNull(envelope, "data");
        string? signer = GetStringOrNull(envelope, "enclaveQuorumPublic");
        if (!VerifyEnclaveSignature(signer, GetStringOrNull(envelope, "dataSignature"), data, otherSigner))
        {
            Diagnostics.Warn("A bundle was refused: its signature is wrong.");
            throw new InvalidOperationException($"failed to verify enclave signature: {bundle}");
        }
        return JsonElement.Parse(Encoding.Uint8ArrayToString(Encoding.Uint8ArrayFromHexString(data)));
    }

    static void RequireId(JsonElement signed, string owner, string? expected)
    {
        string? found = GetStringOrNull(signed, $"{owner}Id");
        if (!string.IsNullOrEmpty(found) && found == expected) return;
        Diagnostics.Warn($"A bundle was refused: it is for another {owner}.");
        throw new InvalidOperationException($"{owner} id does not match expected value. Expected: {expected}. Found: {found}.");
    }

    static byte[] RequirePoint(JsonElement signed, string name) => GetStringOrNull(signed, name) is { Length: > 0 } point
        ? Encoding.Uint8ArrayFromHexString(point)
        : throw new InvalidOperationException($"missing \"{name}\" in bundle signed data");

    /// <summary>A signature that can't even be checked, whatever the library throws about it, is a wrong one.</summary>
    static bool Holds(Func<bool> verification)
    {
        try
        {
            return verification();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return false;
        }
    }
}
