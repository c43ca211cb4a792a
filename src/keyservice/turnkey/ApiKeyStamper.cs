using System.Security.Cryptography;
using Org.BouncyCastle.Asn1;
using Org.BouncyCastle.Crypto.Digests;
using Org.BouncyCastle.Crypto.Signers;
using Org.BouncyCastle.Math;

namespace Turnkey;

/// <summary>Makes the header that proves who wrote a request's body. Its keys are checked at each signature, not before.</summary>
public sealed class ApiKeyStamper(string apiPublicKey, string apiPrivateKey)
{
    public const string StampHeaderName = "X-Stamp";
    public const string SignatureScheme = "SIGNATURE_SCHEME_TK_API_P256";

    public sealed class TurnkeyStamp
    {
        public string PublicKey { get; set; } = "";
        public string Scheme { get; set; } = "";
        public string Signature { get; set; } = "";
    }

    public sealed class StampResult
    {
        public string StampHeaderName { get; set; } = "";
        public string StampHeaderValue { get; set; } = "";
    }

    /// <summary>The stamp holds for exactly this text: a blank more, and it is void.</summary>
    public StampResult Stamp(string payload)
    {
        ArgumentNullException.ThrowIfNull(payload);
        string signature = SignWithApiKey(payload, out string publicKey);
        string json = TurnkeyJsonContext.Write(new TurnkeyStamp { PublicKey = publicKey, Scheme = SignatureScheme, Signature = signature });
        return new StampResult { StampHeaderName = StampHeaderName, StampHeaderValue = Encoding.StringToBase64UrlString(json) };
    }

    public string SignWithApiKey(string content) => SignWithApiKey(content, out _);

    /// <summary>ECDSA with the nonce of RFC 6979 and the lower of the two values of s, as DER in hexadecimal.</summary>
    public string SignWithApiKey(string content, out string canonicalPublicKey)
    {
        ArgumentNullException.ThrowIfNull(content);
        using var privateKey = new Secret(Encoding.Uint8ArrayFromHexString(apiPrivateKey));
        byte[] derived = Crypto.GetPublicKey(privateKey.Bytes);
        canonicalPublicKey = Encoding.Uint8ArrayToHexString(derived);
        if (!ConfiguredPublicKeyMatches(derived))
            throw new InvalidOperationException($"Bad API key. Expected to get public key {apiPublicKey}, got {canonicalPublicKey}");

        var signer = new ECDsaSigner(new HMacDsaKCalculator(new Sha256Digest()));
        signer.Init(forSigning: true, Crypto.ValidateAndDeserializeP256PrivateKey(privateKey.Bytes));
        var signature = signer.GenerateSignature(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(content)));
        var (r, s) = (signature[0], signature[1]);
        return EncodeDerSignatureHex(r, s.Min(signer.Order.Subtract(s)));
    }

    bool ConfiguredPublicKeyMatches(byte[] derivedPublicKeyBytes) =>
        string.Equals(apiPublicKey, Convert.ToHexString(derivedPublicKeyBytes), StringComparison.OrdinalIgnoreCase);

    static string EncodeDerSignatureHex(BigInteger r, BigInteger s) =>
        Encoding.Uint8ArrayToHexString(new DerSequence(new DerInteger(r), new DerInteger(s)).GetDerEncoded());
}
