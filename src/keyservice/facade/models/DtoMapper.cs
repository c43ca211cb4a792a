/*
 * Copies the core's models field by field into the SDK's public ones, without any state. The
 * mappers of whole answers build on those of single records, where requireIdentity decides whether
 * a missing record or identifier throws or passes through as null or "". Unusable makes the
 * HttpException for an answer that lacks required data; only a completed login reports this as an
 * SdkException with AUTHENTICATION_FAILED instead.
 */
using System.Diagnostics.CodeAnalysis;
using Nimbrel.Exceptions;
using Nimbrel.Models.Api;
using Nimbrel.Models.Sdk;
using Nimbrel.Utils;
using Core = HalvikInc.Nimbrel.Sdk.Models;

namespace Nimbrel.Adapter;

/// <summary>Copies the core's records into the callers'. An answer that lacks what they rely on counts as a failed call.</summary>
static class DtoMapper
{
    /// <summary>
    /// Tells the compiler that a non-null source gives a non-null result. It can't express that
    /// requireIdentity turns a null source into an exception, hence the "!" at calls that pass
    /// true.
    /// </summary>
    [return: NotNullIfNotNull(nameof(source))]
    public static AccountResponse? MapAccount(Core.AccountResponse? source, bool requireIdentity)
    {
        if (source is null) return requireIdentity ? throw Unusable("Response missing required account") : null;
        // Null and "" are both refused, but nothing is trimmed, so a single space would pass.
        if (requireIdentity) RequireHttp(source.Id is { Length: > 0 }, "account.id");
        return new AccountResponse
        {
            id = source.Id ?? "",
            userId = source.UserId,
            accountSourceId = source.AccountSourceId,
            accountIndex = source.AccountIndex,
            originProjectId = source.OriginProjectId,
            displayName = source.DisplayName,
        };
    }

    public static AccountAddressResponse? MapAccountAddress(Core.AccountAddressResponse? source, bool requireIdentity)
    {
        if (source is null) return requireIdentity ? throw Unusable("Response missing required account address") : null;
        // An address is identified by its text. Its id may stay null even when identity is
        // required.
        if (requireIdentity) RequireHttp(source.Address is { Length: > 0 }, "accountAddress.address");
        return new AccountAddressResponse
        {
            id = source.Id,
            accountId = source.AccountId,
            address = source.Address ?? "",
            chainType = source.ChainType,
            bitcoinAddressType = source.BitcoinAddressType,
        };
    }

    public static AccountSourceResponse? MapAccountSource(Core.AccountSourceResponse? source, bool requireIdentity)
    {
        if (source is null) return requireIdentity ? throw Unusable("Response missing required account source") : null;
        if (requireIdentity)
        {
            // The checks run in this order, so if both are missing the message names
            // accountSource.id.
            RequireHttp(source.Id is { Length: > 0 }, "accountSource.id");
            RequireHttp(source.UserId is { Length: > 0 }, "accountSource.userId");
        }
        return new AccountSourceResponse
        {
            id = source.Id ?? "",
            userId = source.UserId ?? "",
            originProjectId = source.OriginProjectId,
            sourceType = source.SourceType,
            creationMethod = source.CreationMethod,
            turnkeyResourceId = source.TurnkeyResourceId,
            displayName = source.DisplayName,
        };
    }

    /// <summary>
    /// Takes no requireIdentity: a user without an id is copied as it is. MapCompleteOtpLogin
    /// therefore checks the id itself before it calls this.
    /// </summary>
    public static UserResponse? MapUser(Core.UserResponse? source) => source is null ? null : new UserResponse
    {
        id = source.Id,
        email = source.Email,
        originProjectId = source.OriginProjectId,
        turnkeySubOrgId = source.TurnkeySubOrgId,
        turnkeyRootUserId = source.TurnkeyRootUserId,
        deletionStatus = source.DeletionStatus,
        isAuthenticated = source.IsAuthenticated,
    };

    public static SessionJwtPayload? MapPayload(Core.SessionJwtPayload? source) => source is null ? null : SessionJwt.Map(source);

    /// <summary>
    /// A null array stays null and an empty one stays empty. ToArray runs the mapping at once, so a
    /// bad element throws here and not later, when a caller walks the result.
    /// </summary>
    public static AccountAddressResponse?[]? MapAddressArray(Core.AccountAddressResponse?[]? source, bool requireIdentity) =>
        source?.Select(address => MapAccountAddress(address, requireIdentity)).ToArray();

    // From here on nothing is null that is mapped with its identity required: a missing one throws.
    public static AccountResponse[] MapAccountArray(Core.AccountResponse?[]? source) =>
        source?.Select(account => MapAccount(account, requireIdentity: true)!).ToArray()
        ?? throw Unusable("Response missing accounts array");

    /// <summary>
    /// Only a null array is refused as missing; an empty one is a valid answer. The closing "!"
    /// changes just the static type, since a null element has already thrown in MapAccountAddress.
    /// </summary>
    public static AccountAddressResponse[] MapAddressArrayRequired(Core.AccountAddressResponse?[]? source) =>
        (MapAddressArray(source, requireIdentity: true) ?? throw Unusable("Response missing addresses array"))!;

    /// <summary>
    /// The source itself must not be null. A missing email becomes "", while a missing token or
    /// payload stays null.
    /// </summary>
    public static AuthenticatedData MapAuthenticatedData(Core.AuthenticatedData source) =>
        new() { email = source.Email ?? "", sessionJwt = source.SessionJwt, sessionJwtPayload = MapPayload(source.SessionJwtPayload) };

    public static CompleteOtpLoginResult MapCompleteOtpLogin(Core.CompleteOtpLoginResult? source)
    {
        // A property pattern fails on null at any depth, so this one test covers a null answer,
        // key pair or user as well as empty strings. The code below relies on it when it reads
        // source.KeyPair without a check.
        if (source is not { SessionJwt.Length: > 0, KeyPair: { PrivateKey.Length: > 0, PublicKey.Length: > 0 }, User.Id.Length: > 0 })
            throw new SdkException(SdkErrorCodes.AUTHENTICATION_FAILED, "Complete OTP login response was missing required fields.");
        // The account, its source and its addresses are optional here, so a login succeeds without
        // them. KeyPair takes the public key first; both are strings, so the compiler wouldn't
        // notice a swap.
        return new CompleteOtpLoginResult
        {
            user = MapUser(source.User),
            sessionJwt = source.SessionJwt,
            isNewUser = source.IsNewUser,
            accountSource = MapAccountSource(source.AccountSource, requireIdentity: false),
            account = MapAccount(source.Account, requireIdentity: false),
            accountAddresses = MapAddressArray(source.AccountAddresses, requireIdentity: false),
            keyPair = new KeyPair(source.KeyPair.PublicKey, source.KeyPair.PrivateKey),
        };
    }

    /// <summary>
    /// One missing string refuses the whole answer, and the message doesn't say which it was.
    /// </summary>
    public static InitImportPrivateKeyResult MapInitImport(Core.InitImportPrivateKeyResult? source) =>
        source is { ImportBundle.Length: > 0, OrganizationId.Length: > 0, UserId.Length: > 0 }
            ? new() { importBundle = source.ImportBundle, organizationId = source.OrganizationId, userId = source.UserId }
            : throw Unusable("Init import response missing required fields");

    public static CompleteImportPrivateKeyResult MapCompleteImport(Core.CompleteImportPrivateKeyResult? source)
    {
        if (source is null) throw Unusable("Complete import response missing");
        // All three records are required. They are mapped in the order written, so with both the
        // account and the address missing, the error names the account.
        return new CompleteImportPrivateKeyResult
        {
            account = MapAccount(source.Account, requireIdentity: true)!,
            accountAddress = MapAccountAddress(source.AccountAddress, requireIdentity: true)!,
            accountSource = MapAccountSource(source.AccountSource, requireIdentity: true)!,
        };
    }

    /// <summary>
    /// Both strings must be non-empty, since a caller gets no other sign that the bundle is
    /// missing.
    /// </summary>
    public static ExportPrivateKeyResult MapExport(Core.ExportPrivateKeyResult? source) =>
        source is { ExportBundle.Length: > 0, OrganizationId.Length: > 0 }
            ? new() { exportBundle = source.ExportBundle, organizationId = source.OrganizationId }
            : throw Unusable("Export response missing required fields");

    /// <summary>
    /// Takes the outcome of a test, not the value, so each caller decides what counts as present.
    /// </summary>
    static void RequireHttp(bool present, string fieldName)
    {
        if (!present) throw Unusable($"Response missing required field '{fieldName}'");
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that it fits the throw expressions after
    /// "??" and in conditionals.
    /// </summary>
    static HttpException Unusable(string message) => new(0, message);
}
