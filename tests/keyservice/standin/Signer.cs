/*
 * Signs what the far side hands to the client: session tokens, and bundles that carry keys. Each
 * instance draws its own P-256 key, so a test makes a forger simply by making another Signer.
 * ExportBundle first seals a secret by PeerCrypto and then has Bundle sign the result.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>A signing key of the far side: the notarizer's, the enclave's, or a forger's.</summary>
sealed class Signer
{
    readonly ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public string PublicKey => Convert.ToHexStringLower(PeerCrypto.Uncompressed(key));

    public string Token(string claims) => Token(Encoding.UTF8.GetBytes(claims));

    /// <summary>
    /// The claims are signed as they come, so they may also be malformed. The text is hashed here
    /// and again by SignData, so a checker has to hash twice too. The signature is r and s joined,
    /// 64 bytes, not DER.
    /// </summary>
    public string Token(byte[] claims)
    {
        string signed = $"{Base64Url.EncodeToString("""{"alg":"ES256","typ":"JWT"}"""u8)}.{Base64Url.EncodeToString(claims)}";
        byte[] signature = key.SignData(SHA256.HashData(Encoding.ASCII.GetBytes(signed)), HashAlgorithmName.SHA256);
        return $"{signed}.{Base64Url.EncodeToString(signature)}";
    }

    public string SessionToken(string publicKey, long expiry, string organization = "org", string user = "user") =>
        Token(JsonSerializer.Serialize(new
        {
            exp = expiry,
            organization_id = organization,
            public_key = publicKey,
            session_type = "SESSION_TYPE_READ_WRITE",
            user_id = user,
        }));

    /// <summary>
    /// The signature covers the JSON bytes, not their hex form, and is in DER. The bundle names its
    /// own signer, so a forged one also matches the key inside it.
    /// </summary>
    public string Bundle(object content)
    {
        byte[] data = JsonSerializer.SerializeToUtf8Bytes(content);
        return JsonSerializer.Serialize(new
        {
            version = "v1",
            data = Convert.ToHexStringLower(data),
            dataSignature = Convert.ToHexStringLower(key.SignData(data, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence)),
            enclaveQuorumPublic = PublicKey,
        });
    }

    public string ExportBundle(string organizationId, string receiver, byte[] secret)
    {
        var (enc, ciphertext) = PeerCrypto.Seal(Convert.FromHexString(receiver), secret);
        return Bundle(new
        {
            organizationId,
            encappedPublic = Convert.ToHexStringLower(enc),
            ciphertext = Convert.ToHexStringLower(ciphertext),
        });
    }
}
