using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Adapter;
using Nimbrel.Exceptions;
using Nimbrel.Models.Api;
using Nimbrel.Models.Sdk;
using Nimbrel.Utils;

namespace Nimbrel;

/// <summary>A user's accounts and keys. Wrong arguments throw within the call; all else arrives on the main thread.</summary>
public sealed partial class AuthenticatedNimbrelSdk
{
    readonly AuthenticatedNimbrelClient client;

    internal AuthenticatedNimbrelSdk(AuthenticatedNimbrelClient client) => this.client = client;

    public AuthenticatedData GetAuthenticatedData() => DtoMapper.MapAuthenticatedData(ExceptionMapper.Mapping(client.GetAuthenticatedData));

    public Task<AccountResponse[]> ListAccountsAsync() => DelegateAsync(client.ListAccountsAsync(), DtoMapper.MapAccountArray);

    public Task<AccountAddressResponse[]> ListAccountAddressesAsync(string accountId)
    {
        Guards.NotEmpty(accountId);
        return DelegateAsync(client.ListAccountAddressesAsync(accountId), DtoMapper.MapAddressArrayRequired);
    }

    public Task<AccountResponse> UpdateAccountDisplayNameAsync(string accountId, string? displayName)
    {
        Guards.NotEmpty(accountId);
        return DelegateAsync(client.UpdateAccountDisplayNameAsync(accountId, displayName), account => account is null
            ? throw new HttpException(0, "Update account display name returned no account")
            : DtoMapper.MapAccount(account, requireIdentity: true));
    }

    /// <summary>Gives the bundle for <see cref="TurnkeyUtils.EncryptPrivateKeyToBundle"/>.</summary>
    public Task<InitImportPrivateKeyResult> InitImportPrivateKeyAsync() =>
        DelegateAsync(client.InitImportPrivateKeyAsync(), DtoMapper.MapInitImport);

    /// <summary>The <paramref name="chainType"/> is "evm" or "solana".</summary>
    public Task<CompleteImportPrivateKeyResult> CompleteImportPrivateKeyAsync(string encryptedBundle, string chainType)
    {
        Guards.NotEmpty(encryptedBundle);
        Guards.NotEmpty(chainType);
        return DelegateAsync(client.CompleteImportPrivateKeyAsync(encryptedBundle, chainType), DtoMapper.MapCompleteImport);
    }

    /// <summary>Gives the bundle for <see cref="TurnkeyUtils.DecryptExportBundle"/>.</summary>
    public Task<ExportPrivateKeyResult> ExportPrivateKeyAsync(string address, string targetPublicKey)
    {
        Guards.NotEmpty(address);
        Guards.NotEmpty(targetPublicKey);
        return DelegateAsync(client.ExportPrivateKeyAsync(address, targetPublicKey), DtoMapper.MapExport);
    }

    static async Task<TResult> DelegateAsync<TAnswer, TResult>(Task<TAnswer> call, Func<TAnswer, TResult> map)
    {
        try
        {
            return map(await call.ResumeOnMainThread());
        }
        catch (NimbrelError error)
        {
            throw ExceptionMapper.Map(error);
        }
    }
}
