using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using HalvikInc.Nimbrel.Sdk;
using HalvikInc.Nimbrel.Sdk.Utils;
using Nimbrel;
using Nimbrel.Adapter;
using Nimbrel.Models.Sdk;
using Nimbrel.Storage;
using Quillmoor.Engine;

// The SDK has one engine a process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Quillmoor.KeyService.Tests;

/// <summary>A started application whose deployment is the stand-in. The server starts when a test first asks for it.</summary>
public abstract class SdkTest : IAsyncDisposable
{
    protected const string Email = "wren@quillmoor.example";
    protected const string SessionKey = "halvik.nimbrel.sdk.session";

    // The P-256 key of RFC 6979, A.2.5.
    protected const string PrivateKey = "c9a293c34be6be57c3a75dc1d94913f4a5d50efee38e74ddc832cdeb8799b990";
    /// <summary>
    /// The prefix 03 says that y is odd, as the last byte 99 of `UncompressedKey` shows.
    /// </summary>
    protected const string PublicKey = "03" + PublicX;
    protected const string UncompressedKey = "04" + PublicX + "7903fe1008b8bc99a41ae9e95628bc64f2f1b20c2d7e9f5177a3c294d4462299";
    const string PublicX = "60fed4ba255a9d31c961eb74c6356d68c049b8923b61fa6ce669622e60f29fb6";

    /// <summary>The clock's start, in Unix seconds.</summary>
    protected const long Now = 1_900_000_000;

    /// <summary>
    /// Stays null in tests that make no calls, so there is nothing to stop at the end.
    /// </summary>
    StandInServer? server;

    // The client checks certificates as it always does, against one more root.
    static SdkTest()
    {
        // The handler is shared by the process and refuses changes after its first request. A
        // static constructor runs before any test instance exists, hence in time.
        DefaultNimbrelHttpClient.SharedHandler.UseProxy = false;
        DefaultNimbrelHttpClient.SharedHandler.SslOptions.CertificateChainPolicy = new X509ChainPolicy
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            CustomTrustStore = { StandInServer.Certificate },
            RevocationMode = X509RevocationMode.NoCheck,
        };
    }

    protected SdkTest()
    {
        Service = new StandInService(Clock);
        App = new TestEngine(Clock);
        // Set before `Restart`, so the host has it from its first start. The two public keys
        // belong to this test's own service, so bundles and tokens from another test's signers do
        // not match them.
        App.Resources[EngineHost.DeploymentResource] = JsonSerializer.Serialize(new
        {
            serviceUrl = "https://accounts.quillmoor.example",
            turnkeyUrl = StandInEnclave.Url,
            signerPublicKey = Service.EnclaveSigner.PublicKey,
            notarizerPublicKey = Service.Notarizer.PublicKey,
        });
        App.Restart();
    }

    private protected ManualClock Clock { get; } = new(DateTimeOffset.FromUnixTimeSeconds(Now));
    private protected TestEngine App { get; }
    private protected StandInService Service { get; }
    private protected StandInServer Server => server ??= new StandInServer(Service);

    public async ValueTask DisposeAsync()
    {
        // Reads the field, because the property would start a server only to stop it.
        if (server is not null) await server.DisposeAsync();
        App.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static byte[] Bytes(string hex) => Convert.FromHexString(hex);

    protected static string Hex(byte[] bytes) => Convert.ToHexStringLower(bytes);

    /// <summary>
    /// Wants exactly `T`: an `ArgumentNullException` does not pass for an `ArgumentException`. The
    /// message may stand anywhere in the text, and the error is returned for further checks.
    /// </summary>
    protected static T Fails<T>(string message, Action action) where T : Exception
    {
        var error = Assert.Throws<T>(action);
        Assert.Contains(message, error.Message);
        return error;
    }

    protected static async Task<NimbrelError> FailsWith(string code, string message, Func<Task> call)
    {
        var error = await Assert.ThrowsAsync<NimbrelError>(call);
        Assert.Equal(code, error.Code);
        Assert.StartsWith(message, error.Message);
        return error;
    }

    /// <summary>
    /// Reading `Server.Url` starts the server.
    /// </summary>
    protected SdkOptions Options(IStorage? storage) =>
        new() { ApiUrl = Server.Url, ProjectApiKey = StandInService.ApiKey, Storage = storage };

    protected NimbrelSdk StartSdk() => NimbrelSdk.Initialize(Options(new EncryptedPreferencesStorage()), enableLogging: true);

    /// <summary>
    /// The first call must finish before `Inbox` is read, since it is what puts the password there.
    /// `signup: true` suits new and known addresses alike, because the service reads it only for
    /// new ones.
    /// </summary>
    protected async Task<CompleteOtpLoginResult> LogIn(NimbrelSdk sdk, string email = Email)
    {
        var started = await sdk.InitOtpLoginAsync(email);
        return await sdk.CompleteOtpLoginAsync(email, started.otpId, Service.Inbox[email], signup: true);
    }
}
