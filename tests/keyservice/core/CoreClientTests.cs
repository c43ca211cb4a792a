using System.Text.Json;
using HalvikInc.Nimbrel.Sdk;
using HalvikInc.Nimbrel.Sdk.Services;

namespace Quillmoor.KeyService.Tests;

public class CoreClientTests : SdkTest
{
    readonly InMemoryStorage store = new();

    NimbrelClient Client =>
        NimbrelClient.Initialize(new NimbrelClientOptions { ApiUrl = Server.Url, ProjectApiKey = StandInService.ApiKey, Storage = store });

    [Theory]
    [InlineData("http://localhost", " ", "ProjectApiKey is required")]
    [InlineData(" ", "key", "ApiUrl is required")]
    [InlineData("http://localhost", "key", "ApiUrl must be an absolute HTTPS URI")]
    public void Bad_options_are_refused(string url, string key, string message) =>
        Assert.Equal("SDK_INITIALIZATION_FAILED", Fails<NimbrelError>(message, () => NimbrelClient.Initialize(url, key)).Code);

    [Theory]
    [InlineData("no JSON", "SDK_SESSION_STORAGE_MISSING", "Stored session is not a valid JSON payload.")]
    [InlineData("{}", "SDK_NOT_AUTHENTICATED", "Stored session is invalid or incomplete.")]
    [InlineData("null", "SDK_NOT_AUTHENTICATED", "Stored session is invalid or incomplete.")]
    [InlineData("forged", "SDK_INVALID_JWT", "Invalid JWT: failed signature verification")]
    [InlineData("truncated", "SDK_INVALID_JWT", "Invalid JWT: failed signature verification")]
    [InlineData("unsigned", "SDK_INVALID_JWT", "Invalid JWT: failed signature verification")]
    [InlineData("expiry as text", "SDK_INVALID_JWT", "Invalid JWT: Decoded payload is not valid JSON")]
    [InlineData("expiry in capitals", "SDK_INVALID_JWT", "JWT payload missing required fields")]
    [InlineData("expires this second", "SDK_SESSION_EXPIRED", "JWT has expired.")]
    [InlineData("key in capitals", "SDK_INVALID_JWT", "JWT public key does not match stored public key.")]
    public async Task A_stored_session_that_is_no_good_is_removed(string flaw, string code, string message)
    {
        string good = Service.Notarizer.SessionToken(PublicKey, Now + 1);
        string? token = flaw switch
        {
            "forged" => new Signer().SessionToken(PublicKey, Now + 1),
            "truncated" => good[..^4],
            "unsigned" => good[..good.LastIndexOf('.')],
            "expiry as text" => Service.Notarizer.Token("""{"exp":"1"}"""),
            "expiry in capitals" =>
                Service.Notarizer.Token("""{"EXP":1,"organization_id":"a","public_key":"b","session_type":"c","user_id":"d"}"""),
            "expires this second" => Service.Notarizer.SessionToken(PublicKey, Now),
            "key in capitals" => Service.Notarizer.SessionToken(PublicKey.ToUpperInvariant(), Now + 1),
            _ => null,
        };
        store.Set(SessionKey, token is null ? flaw : RecordOf(token));

        await FailsWith(code, message, () => Client.AuthenticateAsync());
        Assert.Null(store.Get(SessionKey));
    }

    [Theory]
    [InlineData("start", "SDK_TURNKEY_ERROR", "Turnkey init import response did not include a bundle", "{}")]
    [InlineData("evm", "SDK_TURNKEY_ERROR", "Complete import response was null", "")]
    [InlineData("bitcoin", "SDK_INVALID_ARGUMENT", "Unsupported chain type: bitcoin. Supported: evm, solana")]
    [InlineData("export", "SDK_INVALID_RESPONSE", "Account source was not returned", "{}")]
    [InlineData("export", "SDK_INVALID_RESPONSE", "Unsupported source type: 'ledger'", """{"accountSource":{"sourceType":"ledger"}}""")]
    [InlineData("export", "SDK_INVALID_RESPONSE", "turnkeyResourceId is missing", """{"accountSource":{"sourceType":"PRIVATE-KEY"}}""")]
    [InlineData(
        "export", "SDK_TURNKEY_ERROR", "Export private key response", """{"accountSource":{"sourceType":"recovery-phrase"}}""", "{}")]
    public async Task A_key_transfer_stops_at_the_first_thing_missing(string call, string code, string message, params string[] answers)
    {
        var user = LoggedInOffline();
        Server.AnswerNextWith(answers);
        await FailsWith(code, message, () => call switch
        {
            "start" => user.InitImportPrivateKeyAsync(),
            "export" => user.ExportPrivateKeyAsync("address", UncompressedKey),
            _ => user.CompleteImportPrivateKeyAsync("bundle", chainType: call),
        });
        Assert.Equal(answers.Length, Server.Calls.Count);
    }

    [Fact]
    public async Task Missing_lists_are_empty_and_a_missing_name_is_left_out()
    {
        var user = LoggedInOffline();
        Server.AnswerNextWith("{}", "", "");
        Assert.Empty(await user.ListAccountsAsync());
        Assert.Empty(await user.ListAccountAddressesAsync("a b+c"));
        Assert.Null(await user.UpdateAccountDisplayNameAsync("a", null));

        Assert.EndsWith("?accountId=a%20b%2Bc", Server.Calls[1].Target);
        Assert.Equal("""{"accountId":"a"}""", Server.Calls[2].Body);
    }

    [Fact]
    public async Task A_solana_key_comes_back_as_it_went_in()
    {
        // RFC 8032, 7.1, test 1: seed and public key.
        string key = Turnkey.Encoding.Base58Encode(Bytes(
            "9d61b19deffd5a60ba844af492ec2cc44449c5697b326919703bac031cae7f60"
            + "d75a980182b10ab7d54bfed3c964073a0ee172f3daa62325af021a68f707511a"));
        await LogIn(Nimbrel.NimbrelSdkTestAccess.Wrap(Client));
        var user = Client.Authenticate();

        var started = await user.InitImportPrivateKeyAsync();
        string bundle = NimbrelCrypto.EncryptPrivateKeyToBundle(new()
        {
            PrivateKey = key,
            KeyFormat = "SOLANA",
            ImportBundle = started.ImportBundle,
            OrganizationId = started.OrganizationId,
            UserId = started.UserId,
        });
        var imported = await user.CompleteImportPrivateKeyAsync(bundle, "Solana");
        Assert.StartsWith("""{"chainType":"Solana",""", Server.Calls[^1].Body);

        var exported = await user.ExportPrivateKeyAsync(imported.AccountAddress?.Address ?? "", UncompressedKey);
        Assert.Equal(key, NimbrelCrypto.DecryptExportBundle(new()
        {
            ExportBundle = exported.ExportBundle,
            OrganizationId = exported.OrganizationId,
            EmbeddedKey = PrivateKey,
            KeyFormat = "SOLANA",
        }));
    }

    [Fact]
    public async Task A_stolen_token_without_its_key_moves_no_keys()
    {
        var login = await LogIn(StartSdk());
        var thief = new PrivateKeyService(Server.Url, StandInService.ApiKey, login.sessionJwt, PrivateKey);
        await FailsWith("SDK_HTTP_ERROR", "HTTP 401", () => thief.InitImportPrivateKeyAsync());
    }

    [Fact]
    public void The_unavailable_store_throws_within_the_call() =>
        Fails<NimbrelError>("ISecureStorage is not available", () => new UnavailableSecureStorage().SetAsync("a", "b"));

    static string RecordOf(string token) =>
        JsonSerializer.Serialize(new { email = Email, sessionJwt = token, targetPrivateKey = PrivateKey, targetPublicKey = PublicKey });

    AuthenticatedNimbrelClient LoggedInOffline()
    {
        store.Set(SessionKey, RecordOf(Service.Notarizer.SessionToken(PublicKey, Now + 1)));
        return Client.Authenticate();
    }
}
