using Nimbrel;
using Nimbrel.Exceptions;
using Nimbrel.Storage;
using Nimbrel.Utils;

namespace Quillmoor.KeyService.Tests;

/// <summary>The example of docs/keyservice.md. A test runs it, and another sees to it that the page says the same.</summary>
static class Example
{
    public static NimbrelSdk Start(string url, string apiKey) =>
        NimbrelSdk.Initialize(new SdkOptions { ApiUrl = url, ProjectApiKey = apiKey, Storage = new EncryptedPreferencesStorage() });

    public static async Task<AuthenticatedNimbrelSdk> LogIn(NimbrelSdk sdk, string email, Func<Task<string>> askForCode)
    {
        try
        {
            // The session that is stored may be somebody else's.
            var stored = sdk.Authenticate();
            if (stored.GetAuthenticatedData().email == email) return stored;
        }
        catch (Exception none) when (none is NotAuthenticatedException or TokenExpiredException) { }

        var mailed = await sdk.InitOtpLoginAsync(email);
        await sdk.CompleteOtpLoginAsync(email, mailed.otpId, await askForCode(), signup: true);
        return sdk.Authenticate();
    }

    public static async Task<string> Import(AuthenticatedNimbrelSdk user, string privateKey)
    {
        var started = await user.InitImportPrivateKeyAsync();
        string bundle = TurnkeyUtils.EncryptPrivateKeyToBundle(new()
        {
            privateKey = privateKey,
            keyFormat = "HEXADECIMAL",
            importBundle = started.importBundle,
            organizationId = started.organizationId,
            userId = started.userId,
        });
        var imported = await user.CompleteImportPrivateKeyAsync(bundle, "evm");
        return imported.accountAddress.address;
    }

    public static async Task<string> Export(AuthenticatedNimbrelSdk user, string address)
    {
        var target = TurnkeyUtils.GenerateP256KeyPair();
        var exported = await user.ExportPrivateKeyAsync(address, target.publicKeyUncompressed);
        return TurnkeyUtils.DecryptExportBundle(new()
        {
            exportBundle = exported.exportBundle,
            organizationId = exported.organizationId,
            embeddedKey = target.privateKey,
        });
    }
}
