/*
 * Tests the ways to start the SDK, from a settings asset or from options, and what it refuses or
 * warns about on the way. Bad settings have to fail with a fixed error code and a telling message,
 * and a missing or broken deployment must stop all work without costing the user a stored session.
 * The last tests pin down how keys and e-mail addresses are shortened for display and how core
 * errors turn into the exceptions that callers catch.
 */
using HalvikInc.Nimbrel.Sdk;
using Nimbrel;
using Nimbrel.Adapter;
using Nimbrel.Exceptions;
using Nimbrel.Settings;
using Nimbrel.Utils;

namespace Quillmoor.KeyService.Tests;

public class SettingsTests : SdkTest
{
    /// <summary>
    /// A blank override falls back to the deployment's address, and a set one is trimmed but
    /// otherwise used as written. The host is compared without regard to case, so the second case
    /// brings no custom-address warning. The last case adds up to two errors, no HTTPS and no key,
    /// and one warning for the custom address.
    /// </summary>
    [Theory]
    [InlineData(" ", "key", "https://accounts.quillmoor.example", "All settings are valid")]
    [InlineData("HTTPS://ACCOUNTS.quillmoor.example", "key", "HTTPS://ACCOUNTS.quillmoor.example", "All settings are valid")]
    [InlineData(" https://staging.quillmoor.example ", "key", "https://staging.quillmoor.example", "1 warning(s)")]
    [InlineData("", "", "https://accounts.quillmoor.example", "1 error(s)")]
    [InlineData("http://127.0.0.1", "", "http://127.0.0.1", "2 error(s), 1 warning(s)")]
    public void Settings_are_judged(string url, string key, string used, string summary)
    {
        var settings = new NimbrelSDKSettings { ApiUrlOverride = url, ProjectApiKey = key };
        Assert.Equal((used, summary), (settings.CurrentApiUrl, settings.ValidateSettings().GetSummary()));
    }

    /// <summary>
    /// The messages tell the stage that failed: no asset, unreadable JSON, failed validation, and
    /// an address with a query, which passes validation but is refused when the SDK is built.
    /// </summary>
    [Theory]
    [InlineData(null, "^Nimbrel SDK settings not found")]
    [InlineData("{", "^Failed to initialize Nimbrel SDK from settings$")]
    [InlineData("""{"apiUrl":"http://localhost"}""", "validation failed: API URL must use HTTPS.*, Project API Key is required$")]
    [InlineData("""{"apiUrl":"https://a.example?b","projectApiKey":"key"}""", "^Failed to initialize Nimbrel SDK$")]
    public void A_bad_asset_stops_the_start(string? asset, string pattern)
    {
        if (asset is not null) App.Resources["NimbrelSettings"] = asset;
        var error = Assert.Throws<SdkException>(() => NimbrelSdk.Initialize());
        Assert.Equal("INITIALIZATION_FAILED", error.ErrorCode);
        Assert.Matches(pattern, error.Message);
    }

    [Fact]
    public async Task A_good_asset_starts_an_sdk_that_writes_nothing_to_disk()
    {
        App.Resources["NimbrelSettings"] =
            $$"""{"projectApiKey":"{{StandInService.ApiKey}}","apiUrl":"{{Server.Url}}","enableDebugLogging":true}""";
        await LogIn(NimbrelSdk.Initialize());

        Assert.True(SessionStorage.HasSession());
        // The session exists, yet nothing was saved, so an SDK started from the asset keeps it off
        // the disk.
        Assert.Empty(App.Disk);
        Assert.Contains("info: [Nimbrel SDK] Project API Key: ****************7a90", App.Lines);
        Assert.Equal(1, App.Warnings("Configuration warnings: Using a custom API URL"));
    }

    /// <summary>
    /// The key is judged before the address, as the first case lacks both and names only the key. A
    /// loopback address gets no exemption from HTTPS.
    /// </summary>
    [Theory]
    [InlineData("", "", "ProjectApiKey is required")]
    [InlineData("key", "", "ApiUrl is required")]
    [InlineData("key", "nowhere", "API URL must be a valid URL")]
    [InlineData("key", "http://[::1]", "API URL must use HTTPS.")]
    public void Bad_options_are_refused(string key, string url, string message)
    {
        var error = Fails<SdkException>(message, () => NimbrelSdk.Initialize(new SdkOptions { ProjectApiKey = key, ApiUrl = url }));
        Assert.Equal("INVALID_CONFIG", error.ErrorCode);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"notarizerPublicKey":null}""")]
    [InlineData("""{"notarizerPublicKey":"0x04","signerPublicKey":"0x04"}""")]
    [InlineData("broken")]
    public async Task Without_a_deployment_all_is_refused_and_the_session_kept(string deployment)
    {
        // The login has to come first, while the deployment is still good, so that there is a
        // session to lose.
        var login = await LogIn(StartSdk());
        string proper = App.Resources[EngineHost.DeploymentResource];
        App.Resources[EngineHost.DeploymentResource] = deployment;
        App.Restart();

        // StartSdk runs before Assert.Throws does, as it is evaluated to form the delegate. So the
        // start itself must succeed, and only Authenticate may throw.
        Assert.Equal("INITIALIZATION_FAILED", Assert.Throws<SdkException>(StartSdk().Authenticate).ErrorCode);
        Assert.Contains("API URL is required", NimbrelSDKSettings.CreateDefault().ValidateSettings().Errors);
        Fails<Exception>("NotarizerPublicKey is not", () => SessionJwt.VerifySessionJwt(login.sessionJwt ?? ""));
        // A session passed in by the caller takes another way than a stored one, and it must be
        // refused as well.
        var kept = new AuthenticationOptions { Email = Email, SessionJwt = login.sessionJwt, TargetPrivateKey = PrivateKey };
        Fails<SdkException>("NotarizerPublicKey is not", () => new AuthenticatedNimbrelSdk(Options(null), kept));
        Fails<ArgumentException>("baseUrl is required", () => Turnkey.Http.FromTargetPrivateKey(PrivateKey));
        Fails<SdkException>("SignerPublicKey is not", () => TurnkeyUtils.EncryptPrivateKeyToBundle(new()));

        App.Resources[EngineHost.DeploymentResource] = proper;
        App.Restart();
        // With the deployment back, the stored session opens without a new login, so none of the
        // refusals above removed it.
        Assert.Equal(Email, StartSdk().Authenticate().GetAuthenticatedData().email);
    }

    /// <summary>
    /// The counterpart of the test above: a session that cannot even be parsed is of no use under
    /// any deployment, so it is removed without one.
    /// </summary>
    [Fact]
    public void A_broken_session_is_removed_even_without_a_deployment()
    {
        App.Resources.Remove(EngineHost.DeploymentResource);
        App.Restart();
        var store = new InMemoryStorage();
        store.Set(SessionKey, "broken");

        Fails<NotAuthenticatedException>("not a valid JSON payload", () => NimbrelSdk.Initialize(Options(store)).Authenticate());
        Assert.Null(store.Get(SessionKey));
    }

    /// <summary>
    /// The last four characters show only if there are more than four. "abcd" is hidden whole,
    /// because showing its last four would show the key.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("abcd", "****")]
    [InlineData("abcde", "*bcde")]
    public void A_key_is_masked(string key, string masked) =>
        Assert.Equal(masked, new NimbrelSDKSettings { ProjectApiKey = key }.GetMaskedApiKey());

    /// <summary>
    /// Member data, since an attribute takes only constants and these rows build strings. Of a
    /// proper address the first character and the domain remain. A line break in front becomes "?"
    /// and those in the domain are dropped, so that no address can break a log line. A domain of 63
    /// characters stays whole; one of 64 is cut to 63 and an ellipsis.
    /// </summary>
    public static TheoryData<string?, string> Addresses => new()
    {
        { null, "<empty>" },
        { "wren", "<redacted>" },
        { "@moor", "<redacted>" },
        { "\nwren@mo\r\nor", "?***@moor" },
        { "wren@" + new string('m', 63), "w***@" + new string('m', 63) },
        { "wren@" + new string('m', 64), "w***@" + new string('m', 63) + "…" },
    };

    [Theory]
    [MemberData(nameof(Addresses))]
    public void An_address_is_reduced(string? email, string reduced) => Assert.Equal(reduced, EmailRedaction.Reduce(email));

    /// <summary>
    /// A null code means that callers get an exception without an SDK error code. The type is
    /// compared exactly, so a derived exception would fail, and the message must come through
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData("SDK_INITIALIZATION_FAILED", typeof(SdkException), "INITIALIZATION_FAILED")]
    [InlineData("SDK_SESSION_STORAGE_MISSING", typeof(NotAuthenticatedException), null)]
    [InlineData("SDK_INVALID_ARGUMENT", typeof(ArgumentException), null)]
    [InlineData("SDK_NETWORK_ERROR", typeof(HttpException), null)]
    [InlineData("SDK_INVALID_RESPONSE", typeof(HttpException), null)]
    [InlineData("SDK_SECURE_STORAGE_UNAVAILABLE", typeof(SdkException), "AUTHENTICATION_FAILED")]
    [InlineData("sdk_session_expired", typeof(SdkException), "AUTHENTICATION_FAILED")]
    public void A_core_error_becomes_what_callers_catch(string code, Type type, string? sdkCode)
    {
        var mapped = ExceptionMapper.Map(new NimbrelError(code, "why"));
        Assert.Equal((type, sdkCode, "why"), (mapped.GetType(), (mapped as SdkException)?.ErrorCode, mapped.Message));
    }
}
