/*
 * Calls the accounts endpoints of the service on behalf of one session. The constructor makes sure
 * that a token is present, and each request then sends it as a bearer header. The reads share
 * GetAsync, while the rename posts a body. PrivateKeyService also relies on GetAddressDetailAsync,
 * to learn where a key comes from before it exports it.
 */
using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Utils;

namespace HalvikInc.Nimbrel.Sdk.Services;

/// <summary>Reads and renames a user's accounts. Whether the token still holds is left to the service.</summary>
sealed class AccountService(string apiUrl, string projectApiKey, string? sessionJwt, INimbrelHttpClient? http = null)
{
    const string Accounts = "public-api/v1/accounts";
    const string IdRequired = "Account ID is required";

    /// <summary>
    /// A blank token throws here, at construction. In the methods this field hides the parameter of
    /// the same name, so they see the checked value.
    /// </summary>
    readonly string sessionJwt = Arguments.RequireToken(sessionJwt);
    /// <summary>
    /// When a client is passed in, the address and the project key are not used here.
    /// </summary>
    readonly INimbrelHttpClient http = http ?? new DefaultNimbrelHttpClient(apiUrl, projectApiKey);

    public async Task<AccountResponse?[]> ListAccountsAsync(CancellationToken cancellation = default)
    {
        var answer = await GetAsync<ListAccountsResponse>("list", cancellation).ConfigureAwait(false);
        // Callers can loop without testing the array for null.
        return answer?.Accounts ?? [];
    }

    public async Task<AccountAddressResponse?[]> ListAccountAddressesAsync(string accountId, CancellationToken cancellation = default)
    {
        // Escaping keeps the id a single query value: "a&b" is sent as "a%26b".
        string id = Uri.EscapeDataString(Arguments.Require(accountId, IdRequired));
        var answer = await GetAsync<ListAccountAddressesResponse>($"list-addresses?accountId={id}", cancellation).ConfigureAwait(false);
        return answer?.AccountAddresses ?? [];
    }

    public async Task<AccountResponse?> UpdateAccountDisplayNameAsync(
        string accountId, string? displayName, CancellationToken cancellation = default)
    {
        Arguments.Require(accountId, IdRequired);
        var request = new UpdateAccountDisplayNameRequest { AccountId = accountId, DisplayName = displayName };
        var answer = await http.PostAsync<UpdateAccountDisplayNameRequest, UpdateAccountDisplayNameEnvelope>(
            $"{Accounts}/update-display-name", request, Arguments.Bearer(sessionJwt), cancellation).ConfigureAwait(false);
        return answer?.Account;
    }

    /// <summary>
    /// Unlike the list calls, this hands a null answer on, and the caller must test for it.
    /// </summary>
    public Task<GetAddressDetailResponse?> GetAddressDetailAsync(string address, CancellationToken cancellation = default) =>
        GetAsync<GetAddressDetailResponse>($"get-address-detail?address={Uri.EscapeDataString(address)}", cancellation);

    Task<TResponse?> GetAsync<TResponse>(string call, CancellationToken cancellation) =>
        http.GetAsync<TResponse>($"{Accounts}/{call}", Arguments.Bearer(sessionJwt), cancellation);
}
