using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Services;
using HalvikInc.Nimbrel.Sdk.Utils;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>A user's accounts and keys. It keeps its own copy of the session, which a logout doesn't reach.</summary>
public sealed class AuthenticatedNimbrelClient
{
    readonly SessionData session;
    readonly AccountService accounts;
    readonly PrivateKeyService keys;

    internal AuthenticatedNimbrelClient(string apiUrl, string projectApiKey, SessionData session, INimbrelHttpClient http)
    {
        this.session = session;
        accounts = new AccountService(apiUrl, projectApiKey, session.SessionJwt, http);
        keys = new PrivateKeyService(apiUrl, projectApiKey, session.SessionJwt, session.TargetPrivateKey, http, accounts);
    }

    public AuthenticatedData GetAuthenticatedData() => session.SessionJwt is { Length: > 0 } token
        ? new AuthenticatedData { Email = session.Email ?? "", SessionJwt = token, SessionJwtPayload = SessionJwt.DecodeSessionJwt(token) }
        : throw new NimbrelError(NimbrelErrorCode.NotAuthenticated, "Authentication data not available");

    public Task<AccountResponse?[]> ListAccountsAsync(CancellationToken cancellation = default) => accounts.ListAccountsAsync(cancellation);

    public Task<AccountAddressResponse?[]> ListAccountAddressesAsync(string accountId, CancellationToken cancellation = default) =>
        accounts.ListAccountAddressesAsync(accountId, cancellation);

    public Task<AccountResponse?> UpdateAccountDisplayNameAsync(
        string accountId, string? displayName, CancellationToken cancellation = default) =>
        accounts.UpdateAccountDisplayNameAsync(accountId, displayName, cancellation);

    public Task<InitImportPrivateKeyResult> InitImportPrivateKeyAsync(CancellationToken cancellation = default) =>
        keys.InitImportPrivateKeyAsync(cancellation);

    public Task<CompleteImportPrivateKeyResult> CompleteImportPrivateKeyAsync(
        string encryptedBundle, string chainType, CancellationToken cancellation = default) =>
        keys.CompleteImportPrivateKeyAsync(encryptedBundle, chainType, cancellation);

    public Task<ExportPrivateKeyResult> ExportPrivateKeyAsync(
        string address, string targetPublicKey, CancellationToken cancellation = default) =>
        keys.ExportPrivateKeyAsync(address, targetPublicKey, cancellation);
}
