/*
 * Holds a login as it is stored, and the claims of its token in two forms. SessionJwt reads the
 * token into SessionJwtPayloadJson, checks it, and copies the claims into SessionJwtPayload, which
 * the rest of the client uses. The JSON of SessionData includes the private key, so treat that
 * string as a secret.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace HalvikInc.Nimbrel.Sdk.Models;

/// <summary>A login, as it is stored: the token, and the key pair that it is bound to.</summary>
public sealed class SessionData
{
    /// <summary>
    /// Changing this value would leave sessions stored under the old key unfound.
    /// </summary>
    public const string StorageKey = "halvik.nimbrel.sdk.session";

    public string? Email { get; set; }
    public string? SessionJwt { get; set; }
    public string? TargetPrivateKey { get; set; }
    public string? TargetPublicKey { get; set; }

    /// <summary>In Unix seconds.</summary>
    public long SavedAt { get; set; }

    /// <summary>
    /// All four texts are needed, since the token is of use only with its key pair; SavedAt is not
    /// looked at. The attribute vouches to the compiler for SessionJwt alone.
    /// </summary>
    [MemberNotNullWhen(true, nameof(SessionJwt))]
    internal bool IsComplete() => !string.IsNullOrWhiteSpace(Email) && !string.IsNullOrWhiteSpace(SessionJwt)
        && !string.IsNullOrWhiteSpace(TargetPrivateKey) && !string.IsNullOrWhiteSpace(TargetPublicKey);

    internal string ToJson() => JsonSerializer.Serialize(this, NimbrelJsonContext.Default.SessionData);
}

public sealed class AuthenticatedData
{
    public string? Email { get; set; }
    public string? SessionJwt { get; set; }
    public SessionJwtPayload? SessionJwtPayload { get; set; }
}

/// <summary>What a session token claims.</summary>
public sealed class SessionJwtPayload
{
    public string? SessionType { get; set; }
    public string? TurnkeyUserId { get; set; }
    public string? TurnkeySubOrgId { get; set; }

    /// <summary>In Unix seconds.</summary>
    public long Expiry { get; set; }

    public string? PublicKey { get; set; }
}

/// <summary>The claims as they stand in the token.</summary>
sealed class SessionJwtPayloadJson
{
    [JsonPropertyName("exp")] public long Exp { get; set; }
    /// <summary>
    /// The explicit names override the camel-case policy, which would look for "organizationId" and
    /// miss this claim.
    /// </summary>
    [JsonPropertyName("organization_id")] public string? OrganizationId { get; set; }
    [JsonPropertyName("public_key")] public string? PublicKey { get; set; }
    [JsonPropertyName("session_type")] public string? SessionType { get; set; }
    [JsonPropertyName("user_id")] public string? UserId { get; set; }
}
