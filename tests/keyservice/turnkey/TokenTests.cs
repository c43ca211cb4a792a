/*
 * Checks when a session JWT is accepted or refused, first by the core checks under Crypto and then
 * by the facade's own decode, expiry and validate calls. A Signer makes the tokens: Token signs a
 * given payload, and SessionToken builds the claims from a public key and an expiry second.
 * Refusals are matched by exception type and message through Fails, so a changed wording fails
 * here too. The expiry cases lie at or within seconds of the clock's present second, where the two
 * layers differ.
 */
using Nimbrel.Exceptions;
using Turnkey;
using CoreJwt = HalvikInc.Nimbrel.Sdk.Utils.SessionJwt;
using FacadeJwt = Nimbrel.Utils.SessionJwt;

namespace Quillmoor.KeyService.Tests;

public class TokenTests : SdkTest
{
    Signer Notarizer => Service.Notarizer;

    // It is 1900000000 now.
    [Theory]
    [InlineData("""{"exp":1900000000.5,"nbf":1900000000,"iat":0}""", 0, null)]
    [InlineData("""{"exp":1899999970,"nbf":1900000030}""", 60, null)]
    [InlineData("""{"exp":1900000000}""", 0, "JWT expired: exp is 1900000000, now is 1900000000.")]
    [InlineData("""{"exp":1900000009,"nbf":1900000001}""", 0, "JWT is not yet valid: nbf is 1900000001, now is 1900000000.")]
    [InlineData("""{"exp":"1900000009"}""", 0, "missing or non-numeric \"exp\" claim")]
    [InlineData("""{"exp":1900000009,"nbf":1e300}""", 0, "\"nbf\" claim is present but not a valid NumericDate")]
    [InlineData("""{"exp":1900000009,"iat":null}""", 0, "\"iat\" claim is present but not a valid NumericDate")]
    [InlineData("[]", 0, "payload is not a JSON object")]
    [InlineData("{", 0, "payload is not valid JSON")]
    public void Claims_are_judged_by_the_clock(string claims, int skew, string? refusal)
    {
        // Skew widens both ends: with 60 seconds, an exp 30 seconds past and an nbf 30 seconds
        // ahead both pass. With none, an exp equal to now is refused and one half a second later
        // passes, while an nbf equal to now is accepted.
        Crypto.SessionJwt.Claims Validate() => Crypto.SessionJwt.Validate(Notarizer.Token(claims), TimeSpan.FromSeconds(skew));
        if (refusal is null) Assert.Equal(claims, Validate().PayloadJson);
        else Fails<InvalidOperationException>(refusal, () => Validate());
    }

    /// <summary>
    /// The flag is the answer of the signature check alone. In the first two rows it is true
    /// although Validate refuses the token, so a good signature does not yet mean a well-formed
    /// token.
    /// </summary>
    [Theory]
    [InlineData("four segments", true, "expected exactly 3 segments, got 4")]
    [InlineData("no UTF-8", true, "payload segment is not canonical base64url UTF-8")]
    [InlineData("no header", false, "empty segment")]
    [InlineData("padded", false, "signature verification failed")]
    [InlineData("longer signature", false, "signature verification failed")]
    [InlineData("other claims", false, "signature verification failed")]
    [InlineData("other notarizer", false, "signature verification failed")]
    public void A_tampered_token_is_refused(string flaw, bool isSigned, string message)
    {
        string good = Notarizer.SessionToken(PublicKey, Now + 1);
        string[] parts = good.Split('.');
        // Each arm starts from a good token or makes one with a single flaw. "other claims" puts a
        // payload that expires a second later between the old header and signature, and the last
        // arm signs the same claims with a fresh key.
        string token = flaw switch
        {
            "four segments" => good + ".more",
            "no UTF-8" => Notarizer.Token([0xff]),
            "no header" => $".{parts[1]}.{parts[2]}",
            "padded" => good + "==",
            "longer signature" => good + "A",
            "other claims" => $"{parts[0]}.{Notarizer.SessionToken(PublicKey, Now + 2).Split('.')[1]}.{parts[2]}",
            _ => new Signer().SessionToken(PublicKey, Now + 1),
        };

        Assert.Equal(isSigned, Crypto.VerifySessionJwtSignature(token));
        Fails<InvalidOperationException>(message, () => Crypto.SessionJwt.Validate(token));
    }

    [Fact]
    public void An_override_takes_the_notarizers_place()
    {
        var other = new Signer();
        // The third argument replaces the key that tokens are checked against and does not add to
        // it, which is why the notarizer's own token fails below.
        var claims = Crypto.SessionJwt.Validate(other.SessionToken(PublicKey, Now + 1), null, other.PublicKey);
        Assert.Equal(
            ("org", "user", PublicKey, Now + 1),
            (claims.OrganizationId, claims.UserId, claims.PublicKey, claims.ExpiresAt.ToUnixTimeSeconds()));
        Assert.False(Crypto.VerifySessionJwtSignature(Notarizer.SessionToken(PublicKey, Now + 1), other.PublicKey));
    }

    [Fact]
    public void In_its_last_second_a_token_holds_only_for_the_facades_own_test()
    {
        string token = Notarizer.SessionToken(PublicKey, Now);
        // The expiry equals the present second. The core already counts that as expired and the
        // facade's IsExpired does not, yet the facade's validation still throws.
        Assert.True(CoreJwt.IsExpired(CoreJwt.DecodeSessionJwt(token)));
        Assert.False(FacadeJwt.IsExpired(FacadeJwt.DecodeSessionJwt(token)));
        Assert.Throws<TokenExpiredException>(() => FacadeJwt.ValidateSessionJwt(token, PublicKey));
    }

    [Fact]
    public void The_facade_throws_plain_errors_and_never_skips_the_binding()
    {
        Fails<Exception>("Invalid JWT: Missing payload", () => FacadeJwt.DecodeSessionJwt("one"));
        // Five characters can never be a whole base64url text, so decoding fails before any JSON
        // is read.
        Fails<Exception>("Invalid JWT: Failed to decode payload", () => FacadeJwt.DecodeSessionJwt("one.12345"));
        // The token carries the same key text as the one expected, so a mere comparison would let
        // it through; the argument itself has to be refused.
        Fails<ArgumentException>(
            "expectedPublicKey is required", () => FacadeJwt.ValidateSessionJwt(Notarizer.SessionToken("", Now + 1), ""));
    }
}
