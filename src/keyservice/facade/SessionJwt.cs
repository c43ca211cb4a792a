using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Exceptions;
using Quillmoor.KeyService;
using CorePayload = HalvikInc.Nimbrel.Sdk.Models.SessionJwtPayload;
using CoreSessionJwt = HalvikInc.Nimbrel.Sdk.Utils.SessionJwt;

namespace Nimbrel.Utils;

/// <summary>What a session token claims.</summary>
public sealed class SessionJwtPayload
{
    public string? SessionType;
    public string? TurnkeyUserId;
    public string? TurnkeySubOrgId;

    /// <summary>In Unix seconds.</summary>
    public long Expiry;

    public string? PublicKey;
}

/// <summary>The core's token checks, with errors that need no reference to the core.</summary>
public static class SessionJwt
{
    public static bool VerifySessionJwt(string token)
    {
        try
        {
            return CoreSessionJwt.VerifySessionJwt(token);
        }
        catch (NimbrelError error)
        {
            throw new Exception(error.Message, error);
        }
    }

    /// <summary>Checks neither signature nor expiry.</summary>
    public static SessionJwtPayload DecodeSessionJwt(string token)
    {
        try
        {
            return Map(CoreSessionJwt.DecodeSessionJwt(token));
        }
        catch (NimbrelError error)
        {
            throw new Exception(error.Message, error);
        }
    }

    public static void ValidateSessionJwt(string token, string expectedPublicKey)
    {
        if (string.IsNullOrEmpty(expectedPublicKey))
            throw new ArgumentException(
                "expectedPublicKey is required. Passing null or empty skips the public-key binding check, so a JWT issued for a different "
                + "session key would be accepted as valid.",
                nameof(expectedPublicKey));
        try
        {
            CoreSessionJwt.ValidateSessionJwt(token, expectedPublicKey);
        }
        catch (NimbrelError error)
        {
            throw error.Code == NimbrelErrorCode.SessionExpired
                ? new TokenExpiredException(error.Message)
                : new Exception(error.Message, error);
        }
    }

    /// <summary>A second more lenient than the core: a token still holds in the second in which it expires.</summary>
    public static bool IsExpired(SessionJwtPayload payload)
    {
        ArgumentNullException.ThrowIfNull(payload);
        return payload.Expiry < SdkClock.Now.ToUnixTimeSeconds();
    }

    internal static SessionJwtPayload Map(CorePayload claims) => new()
    {
        SessionType = claims.SessionType,
        TurnkeyUserId = claims.TurnkeyUserId,
        TurnkeySubOrgId = claims.TurnkeySubOrgId,
        Expiry = claims.Expiry,
        PublicKey = claims.PublicKey,
    };
}
