using System.Security.Cryptography;
using Org.BouncyCastle.Crypto.Agreement;
using Org.BouncyCastle.Utilities;

namespace Turnkey;

// RFC 9180 in base mode, for a single message. The info is fixed, and the associated data is always the two public keys.
public static partial class Crypto
{
    const int AesKeyLength = 32;
    const int NonceLength = 12;
    const int TagLength = 16;

    public sealed class HpkeEncryptParams
    {
        public byte[]? PlainTextBuf { get; set; }

        /// <summary>The receiver's public key, uncompressed.</summary>
        public byte[]? TargetKeyBuf { get; set; }
    }

    public sealed class HpkeDecryptParams
    {
        /// <summary>The ciphertext with its tag.</summary>
        public byte[]? CiphertextBuf { get; set; }

        /// <summary>The sender's encapsulated key, uncompressed.</summary>
        public byte[]? EncappedKeyBuf { get; set; }

        public string? ReceiverPriv { get; set; }
    }

    /// <summary>Gives the encapsulated key, compressed, followed by ciphertext and tag.</summary>
    public static byte[] HpkeEncrypt(HpkeEncryptParams parameters)
    {
        try
        {
            ArgumentNullException.ThrowIfNull(parameters);
            ArgumentNullException.ThrowIfNull(parameters.PlainTextBuf, nameof(parameters.PlainTextBuf));
            ArgumentNullException.ThrowIfNull(parameters.TargetKeyBuf, nameof(parameters.TargetKeyBuf));

            byte[] receiver = parameters.TargetKeyBuf;
            using var ephemeral = DrawPrivateKey();
            byte[] enc = GetPublicKey(ephemeral.Bytes, isCompressed: false);
            using var agreed = new Secret(DeriveSS(receiver, ephemeral.Bytes));
            return [.. CompressRawPublicKey(enc), .. WithMessageKey(AesGcmEncrypt, parameters.PlainTextBuf, agreed, enc, receiver)];
        }
        catch (Exception error) when (!IsPassThrough(error))
        {
            throw new InvalidOperationException($"Unable to perform hpkeEncrypt: {error.Message}", error);
        }
    }

    public static byte[] HpkeDecrypt(HpkeDecryptParams parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        ArgumentNullException.ThrowIfNull(parameters.CiphertextBuf, nameof(parameters.CiphertextBuf));
        ArgumentNullException.ThrowIfNull(parameters.EncappedKeyBuf, nameof(parameters.EncappedKeyBuf));
        ArgumentNullException.ThrowIfNull(parameters.ReceiverPriv, nameof(parameters.ReceiverPriv));
        try
        {
            byte[] enc = parameters.EncappedKeyBuf;
            using var privateKey = new Secret(Encoding.Uint8ArrayFromHexString(parameters.ReceiverPriv));
            byte[] receiver = GetPublicKey(privateKey.Bytes, isCompressed: false);
            using var agreed = new Secret(DeriveSS(enc, privateKey.Bytes));
            return WithMessageKey(AesGcmDecrypt, parameters.CiphertextBuf, agreed, enc, receiver);
        }
        catch (Exception error) when (!IsPassThrough(error))
        {
            // The blank at the end is part of the message that callers know.
            throw new InvalidOperationException($"Unable to perform hpkeDecrypt: {error.Message} ", error);
        }
    }

    /// <summary>Runs the key schedule on the agreed value, and hands key, nonce and associated data to the cipher.</summary>
    static byte[] WithMessageKey(
        Func<byte[], byte[], byte[], byte[], byte[]> cipher, byte[] message, Secret agreed, byte[] enc, byte[] receiver)
    {
        using var ikm = new Secret(BuildLabeledIkm(Constants.LABEL_EAE_PRK, agreed.Bytes, Constants.SUITE_ID_1));
        byte[] info = BuildLabeledInfo(Constants.LABEL_SHARED_SECRET, GetKemContext(enc, receiver), Constants.SUITE_ID_1, Hkdf.HashLen);
        using var sharedSecret = new Secret(ExtractAndExpand([], ikm.Bytes, info, Hkdf.HashLen));

        byte[] noPreSharedKey = BuildLabeledIkm(Constants.LABEL_SECRET, [], Constants.SUITE_ID_2);
        using var key = new Secret(ExtractAndExpand(sharedSecret.Bytes, noPreSharedKey, Constants.AES_KEY_INFO, AesKeyLength));
        byte[] nonce = ExtractAndExpand(sharedSecret.Bytes, noPreSharedKey, Constants.IV_INFO, NonceLength);
        return cipher(message, key.Bytes, nonce, BuildAdditionalAssociatedData(enc, receiver));
    }

    /// <summary>ECDH: the X coordinate, with its leading zeros.</summary>
    static byte[] DeriveSS(byte[] peerPublicKey, byte[] privateKey)
    {
        var agreement = new ECDHBasicAgreement();
        agreement.Init(ValidateAndDeserializeP256PrivateKey(privateKey));
        return BigIntegers.AsUnsignedByteArray(ScalarLength, agreement.CalculateAgreement(DecodePublicKey(peerPublicKey)));
    }

    static byte[] GetKemContext(byte[] enc, byte[] receiver) => [.. enc, .. receiver];

    static byte[] BuildAdditionalAssociatedData(byte[] sender, byte[] receiver) => [.. sender, .. receiver];

    static byte[] BuildLabeledIkm(byte[] label, byte[] ikm, byte[] suiteId) =>
        Encoding.ConcatUint8Arrays(Constants.HPKE_VERSION, suiteId, label, ikm);

    static byte[] BuildLabeledInfo(byte[] label, byte[] info, byte[] suiteId, byte length) =>
        [0x00, length, .. Constants.HPKE_VERSION, .. suiteId, .. label, .. info];

    /// <summary>The ciphertext ends in its tag.</summary>
    static byte[] AesGcmEncrypt(byte[] data, byte[] key, byte[] nonce, byte[] aad)
    {
        byte[] sealedData = new byte[data.Length + TagLength];
        using var cipher = new AesGcm(key, TagLength);
        cipher.Encrypt(nonce, data, sealedData.AsSpan(..^TagLength), sealedData.AsSpan(^TagLength..), aad);
        return sealedData;
    }

    static byte[] AesGcmDecrypt(byte[] data, byte[] key, byte[] nonce, byte[] aad)
    {
        if (data.Length < TagLength) throw new CryptographicException("The ciphertext is shorter than its tag.");
        byte[] plaintext = new byte[data.Length - TagLength];
        using var cipher = new AesGcm(key, TagLength);
        cipher.Decrypt(nonce, data.AsSpan(..^TagLength), data.AsSpan(^TagLength..), plaintext, aad);
        return plaintext;
    }

    static bool IsPassThrough(Exception error) => error is OutOfMemoryException or (ArgumentException and not ArgumentNullException);
}
