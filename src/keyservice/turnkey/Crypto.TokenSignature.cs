using System.Security.Cryptography;
using Org.BouncyCastle.Crypto.Signers;
using Org.BouncyCastle.Math;

namespace Turnkey;

public static partial class Crypto
{
    /// <summary>Whether the notarizer has signed the token. Its claims are for <see cref="SessionJwt.Validate"/>.</summary>
    public static bool VerifySessionJwtSignature(string jwt, string? dangerouslyOverrideNotarizerPublicKey = null)
    {
        ArgumentNullException.ThrowIfNull(jwt);
        if (jwt.Split('.') is not [var header, var payload, { Length: > 0 } encodedSignature, ..])
            throw new InvalidOperationException("invalid JWT: need 3 parts");

        // Hashed twice on purpose: the notarizer signs the digest, not the text, with ES256.
        byte[] digest = SHA256.HashData(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes($"{header}.{payload}")));
        byte[] signature;
        try
        {
            signature = Base64UrlDecode(encodedSignature);
        }
        catch (FormatException)
        {
            return false;
        }

        string notarizer = dangerouslyOverrideNotarizerPublicKey ?? Constants.PRODUCTION_NOTARIZER_SIGN_PUBLIC_KEY;
        return VerifyP256RawSignature(Encoding.Uint8ArrayFromHexString(notarizer), signature, digest);
    }

    /// <summary>The signature is r followed by s, not DER, and the digest isn't hashed again.</summary>
    public static bool VerifyP256RawSignature(byte[] publicKey, byte[] signature, byte[] digest) =>
        signature is { Length: 2 * ScalarLength } && Holds(() =>
        {
            var verifier = new ECDsaSigner();
            verifier.Init(forSigning: false, DecodePublicKey(publicKey));
            var r = new BigInteger(1, signature[..ScalarLength]);
            var s = new BigInteger(1, signature[ScalarLength..]);
            return verifier.VerifySignature(digest, r, s);
        });

    /// <summary>Accepts only the one text that encodes the bytes, so that a token can't be respelled.</summary>
    public static byte[] Base64UrlDecode(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        for (int i = 0; i < input.Length; i++)
            if (!char.IsAsciiLetterOrDigit(input[i]) && input[i] is not ('-' or '_'))
                throw new FormatException($"invalid base64url: character at index {i} is outside the alphabet");
        if (input.Length % 4 == 1) throw new FormatException($"invalid base64url: length {input.Length} is not decodable");

        // The forgiving decoder drops leftover bits, which shows when the bytes are encoded again.
        byte[] bytes = System.Text.Encoding.Latin1.GetBytes(Encoding.DecodeBase64UrlToString(input));
        return Encoding.ToBase64Url(bytes) == input ? bytes : throw new FormatException("invalid base64url: non-canonical encoding");
    }
}
