/*
 * Turns the token of a login into claims and decides whether it may be used. ValidateSessionJwt
 * runs the whole chain: the signature, then decoding and expiry, then the match with the stored
 * public key. The steps can also be called alone, and then the caller gets only the check that the
 * step makes. Nothing is kept between calls; the notarizer key comes from Deployment.Current and
 * the time from SdkClock.
 */
using System.Text.Json;
using HalvikInc.Nimbrel.Sdk.Models;
using Quillmoor.KeyService;
using Turnkey;

namespace HalvikInc.Nimbrel.Sdk.Utils;

/// <summary>Reads and checks the token that a login gives. Every failure is a <see cref="NimbrelError"/>.</summary>
public static class SessionJwt
{
    const string NotVerified = "Invalid JWT: failed signature verification";

    /// <summary>Checks neither signature nor expiry.</summary>
    public static SessionJwtPayload DecodeSessionJwt(string token)
    {
        // At least two parts between dots are needed, and the second is taken: "a.b.c" and "a.b"
        // both give "b", while "abc" is refused.
        if (token.Split('.') is not [_, var payload, ..]) throw Invalid("Invalid JWT: Missing payload");

        SessionJwtPayloadJson? claims;
        try
        {
            claims = JsonSerializer.Deserialize(DecodeBase64Url(payload), NimbrelJsonContext.Default.SessionJwtPayloadJson);
        }
        catch (FormatException error)
        {
            throw Invalid("Invalid JWT: Failed to decode payload", error);
        }
        catch (JsonException error)
        {
            throw Invalid("Invalid JWT: Decoded payload is not valid JSON", error);
        }

        // The pattern also fails on null claims, which the JSON text "null" gives. An absent exp
        // is read as 0, so 0 counts as missing, and so does an empty string.
        if (claims is not { Exp: not 0, OrganizationId.Length: > 0, PublicKey.Length: > 0, SessionType.Length: > 0, UserId.Length: > 0 })
            throw Invalid("JWT payload missing required fields");
        return new SessionJwtPayload
        {
            SessionType = claims.SessionType,
            TurnkeyUserId = claims.UserId,
            TurnkeySubOrgId = claims.OrganizationId,
            Expiry = claims.Exp,
            PublicKey = claims.PublicKey,
        };
    }

    /// <summary>True, or an error: a caller can't forget to look at the answer.</summary>
    public static bool VerifySessionJwt(string token)
    {
        // Every token would look forged.
        if (!Crypto.IsPublicKey(Deployment.Current.NotarizerPublicKey))
            throw new NimbrelError(
                NimbrelErrorCode.InitializationFailed, "NotarizerPublicKey is not a P-256 key, so no session can be verified.");
        try
        {
            // False falls through to the last throw. A wrong signature and one that can't be
            // processed thus give the same message, but only the second carries a cause.
            if (Crypto.VerifySessionJwtSignature(token)) return true;
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException)
        {
            throw Invalid(NotVerified, error);
        }
        throw Invalid(NotVerified);
    }

    public static bool IsExpired(SessionJwtPayload payload) => IsExpiredAt(payload, SdkClock.Now.ToUnixTimeSeconds());

    /// <summary>
    /// The second of expiry already counts as expired: with Expiry 1000, a clock at 999 passes and
    /// one at 1000 does not.
    /// </summary>
    public static bool IsExpiredAt(SessionJwtPayload payload, long nowUnixSeconds) => nowUnixSeconds >= payload.Expiry;

    public static SessionJwtPayload DecodeAndRequireUnexpired(string token)
    {
        var payload = DecodeSessionJwt(token);
        return IsExpired(payload)
            ? throw new NimbrelError(NimbrelErrorCode.SessionExpired, "JWT has expired. Please login again.")
            : payload;
    }

    /// <summary>Signature, claims, expiry, and that the token was made for this key.</summary>
    public static void ValidateSessionJwt(string token, string? expectedPublicKey)
    {
        // The signature comes first, so no claim is judged before it holds. The result needs no
        // test, because a failure throws.
        VerifySessionJwt(token);
        var payload = DecodeAndRequireUnexpired(token);
        // Decoding has already refused an empty key claim, so a missing stored key could not match
        // anyway; this test gives that case its own message.
        if (string.IsNullOrEmpty(expectedPublicKey)) throw Invalid("No stored public key to bind the JWT to. Please login again.");
        // The comparison is case-sensitive, so both keys must be written in the same hexadecimal
        // case.
        if (payload.PublicKey != expectedPublicKey) throw Invalid("JWT public key does not match stored public key. Please login again.");
    }

    /// <summary>
    /// The alphabet must be converted first, because Convert.FromBase64String refuses '-' and '_'.
    /// Its FormatException is what DecodeSessionJwt reports as a payload that failed to decode.
    /// </summary>
    internal static string DecodeBase64Url(string text) =>
        Encoding.Uint8ArrayToString(Convert.FromBase64String(Encoding.Base64UrlToBase64(text)));

    static NimbrelError Invalid(string message, Exception? cause = null) => new(NimbrelErrorCode.InvalidJwt, message, cause);
}
