/*
 * Imports private keys and exports them, as signed activities that are posted to the service. Each
 * call decodes the token, refuses an expired one, stamps an activity with the session's private
 * key, posts it through RelayAsync and checks the answer. An import takes two calls:
 * InitImportPrivateKeyAsync gives a bundle, the caller encrypts the key to it, and
 * CompleteImportPrivateKeyAsync sends the result. An export first asks AccountService where the
 * key comes from, since that decides the kind of activity. Decrypting the exported bundle is left
 * to the caller.
 */
using System.Globalization;
using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Utils;
using Quillmoor.KeyService;
using Turnkey;
using static HalvikInc.Nimbrel.Sdk.NimbrelErrorCode;

namespace HalvikInc.Nimbrel.Sdk.Services;

/// <summary>Moves keys into the enclave and out of it. The device stamps each activity; the service only relays it.</summary>
sealed class PrivateKeyService
{
    /// <summary>
    /// The token and the private key belong to the same login and are fixed for the life of the
    /// object, so a new login needs a new service.
    /// </summary>
    readonly string sessionJwt;
    readonly string targetPrivateKey;
    readonly INimbrelHttpClient http;
    readonly AccountService accounts;

    public PrivateKeyService(
        string apiUrl,
        string projectApiKey,
        string? sessionJwt,
        string? targetPrivateKey,
        INimbrelHttpClient? http = null,
        AccountService? accounts = null)
    {
        // Both secrets are checked before anything is built, so construction fails early when one
        // is blank.
        this.sessionJwt = Arguments.RequireToken(sessionJwt);
        this.targetPrivateKey = Arguments.Require(targetPrivateKey, "Target private key is required");
        this.http = http ?? new DefaultNimbrelHttpClient(apiUrl, projectApiKey);
        // Takes the field and not the parameter, so both services share one client even when the
        // default was just made.
        this.accounts = accounts ?? new AccountService(apiUrl, projectApiKey, sessionJwt, this.http);
    }

    /// <summary>
    /// Each use reads the clock anew, so within one import the number in PrivateKeyName can be some
    /// milliseconds later than TimestampMs.
    /// </summary>
    static string NowInMilliseconds => SdkClock.Now.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);

    public async Task<InitImportPrivateKeyResult> InitImportPrivateKeyAsync(CancellationToken cancellation = default)
    {
        // The token supplies the organization and user ids for the activity. An expired one stops
        // the call before anything is signed or sent.
        var claims = SessionJwt.DecodeAndRequireUnexpired(sessionJwt);
        var signed = NewSigner().StampInitImportPrivateKey(new()
        {
            OrganizationId = claims.TurnkeySubOrgId,
            Type = "ACTIVITY_TYPE_INIT_IMPORT_PRIVATE_KEY",
            TimestampMs = NowInMilliseconds,
            Parameters = new() { UserId = claims.TurnkeyUserId },
        });

        var answer = await RelayAsync<InitImportPrivateKeyRequest, InitImportPrivateKeyResponse>(
            "init-import", new() { SignedInitImportPrivateKeyRequest = signed }, cancellation).ConfigureAwait(false);
        // A null answer, a null bundle and an empty bundle all fail the pattern and end in the
        // same error. The ids returned are the token's claims, not values from the answer.
        return answer?.ImportBundle is { Length: > 0 } bundle
            ? new() { ImportBundle = bundle, OrganizationId = claims.TurnkeySubOrgId, UserId = claims.TurnkeyUserId }
            : throw new NimbrelError(TurnkeyError, "Turnkey init import response did not include a bundle");
    }

    public async Task<CompleteImportPrivateKeyResult> CompleteImportPrivateKeyAsync(
        string encryptedBundle, string chainType, CancellationToken cancellation = default)
    {
        // The arguments are checked before the token, so a blank one is reported even when the
        // session has expired.
        Arguments.Require(encryptedBundle, "Encrypted bundle must not be empty");
        Arguments.Require(chainType, "Chain type must not be empty");
        var claims = SessionJwt.DecodeAndRequireUnexpired(sessionJwt);
        // Curve and address format must fit each other, so they are chosen as a pair. Case is
        // ignored: "EVM" gives CURVE_SECP256K1 with ADDRESS_FORMAT_ETHEREUM. A new chain needs an
        // arm here and a place in the error text.
        var (curve, addressFormat) = chainType.ToLowerInvariant() switch
        {
            "evm" => ("CURVE_SECP256K1", "ADDRESS_FORMAT_ETHEREUM"),
            "solana" => ("CURVE_ED25519", "ADDRESS_FORMAT_SOLANA"),
            _ => throw new NimbrelError(InvalidArgument, $"Unsupported chain type: {chainType}. Supported: evm, solana"),
        };
        var signed = NewSigner().StampImportPrivateKey(new()
        {
            OrganizationId = claims.TurnkeySubOrgId,
            Type = "ACTIVITY_TYPE_IMPORT_PRIVATE_KEY",
            TimestampMs = NowInMilliseconds,
            Parameters = new()
            {
                UserId = claims.TurnkeyUserId,
                AddressFormats = [addressFormat],
                Curve = curve,
                EncryptedBundle = encryptedBundle,
                PrivateKeyName = $"Imported Private Key {NowInMilliseconds}",
            },
        });

        // The chain type is sent as the caller wrote it: "EVM" passes the switch above and goes
        // out as "EVM", not "evm".
        var answer = await RelayAsync<CompleteImportPrivateKeyRequest, CompleteImportPrivateKeyResponse>(
            "complete-import", new() { ChainType = chainType, SignedCompleteImportPrivateKeyRequest = signed }, cancellation)
            .ConfigureAwait(false);
        // Only a missing answer is an error; the account, address and source inside it may still
        // be null.
        return answer is null
            ? throw new NimbrelError(TurnkeyError, "Complete import response was null")
            : new() { Account = answer.Account, AccountAddress = answer.AccountAddress, AccountSource = answer.AccountSource };
    }

    public async Task<ExportPrivateKeyResult> ExportPrivateKeyAsync(
        string address, string targetPublicKey, CancellationToken cancellation = default)
    {
        Arguments.Require(address, "Address must not be empty");
        Arguments.Require(targetPublicKey, "Target public key must not be empty");
        var claims = SessionJwt.DecodeAndRequireUnexpired(sessionJwt);

        // The source has to be known before signing, because it decides both the activity and the
        // id in it. An export therefore costs two requests.
        var detail = await accounts.GetAddressDetailAsync(address, cancellation).ConfigureAwait(false);
        // No answer at all and an answer without a source end in the same error.
        var source = detail?.AccountSource
            ?? throw new NimbrelError(InvalidResponse, "Account source was not returned for the specified address");
        // Stamped after the lookup, so the timestamp does not age while that request runs.
        var signed = StampExport(source, claims.TurnkeySubOrgId, address, targetPublicKey);

        var answer = await RelayAsync<ExportPrivateKeyRequest, ExportPrivateKeyResponse>(
            "export", new() { SourceType = source.SourceType, SignedExportPrivateKeyRequest = signed }, cancellation).ConfigureAwait(false);
        // The organization id is again the token's claim, which gives the caller a value to
        // compare the bundle with that did not come with the bundle.
        return answer?.ExportBundle is { Length: > 0 } bundle
            ? new ExportPrivateKeyResult { ExportBundle = bundle, OrganizationId = claims.TurnkeySubOrgId }
            : throw new NimbrelError(TurnkeyError, "Export private key response did not contain a bundle");
    }

    /// <summary>An imported key is asked for by its id, one that stems from a recovery phrase by its address.</summary>
    Http.SignedRequest StampExport(AccountSourceResponse source, string? organizationId, string address, string targetPublicKey)
    {
        var signer = NewSigner();
        // The order of the arms matters: the guarded one catches a missing id, so the next can
        // count on having it. Case is ignored here as well. A null source type reaches the last
        // arm and shows as '' in the message.
        return source.SourceType?.ToLowerInvariant() switch
        {
            "private-key" when string.IsNullOrEmpty(source.TurnkeyResourceId) =>
                throw new NimbrelError(InvalidResponse, "turnkeyResourceId is missing from account source"),
            "private-key" => signer.StampExportPrivateKey(new()
            {
                OrganizationId = organizationId,
                Type = "ACTIVITY_TYPE_EXPORT_PRIVATE_KEY",
                TimestampMs = NowInMilliseconds,
                Parameters = new() { PrivateKeyId = source.TurnkeyResourceId, TargetPublicKey = targetPublicKey },
            }),
            "recovery-phrase" => signer.StampExportWalletAccount(new()
            {
                OrganizationId = organizationId,
                Type = "ACTIVITY_TYPE_EXPORT_WALLET_ACCOUNT",
                TimestampMs = NowInMilliseconds,
                Parameters = new() { Address = address, TargetPublicKey = targetPublicKey },
            }),
            _ => throw new NimbrelError(InvalidResponse, $"Unsupported source type: '{source.SourceType}'"),
        };
    }

    /// <summary>
    /// The stamp is made with the session's private key, which has to be the partner of the public
    /// key in the token.
    /// </summary>
    Http NewSigner() => Http.FromTargetPrivateKey(targetPrivateKey);

    /// <summary>
    /// The call name completes the path, so "export" is posted to public-api/v1/private-keys/export
    /// with the session's bearer header.
    /// </summary>
    Task<TResponse?> RelayAsync<TRequest, TResponse>(string call, TRequest request, CancellationToken cancellation) =>
        http.PostAsync<TRequest, TResponse>($"public-api/v1/private-keys/{call}", request, Arguments.Bearer(sessionJwt), cancellation);
}
