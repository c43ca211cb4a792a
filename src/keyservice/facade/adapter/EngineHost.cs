using System.Text.Json;
using Nimbrel.Settings;
using Nimbrel.Storage;
using Quillmoor.KeyService;
using Turnkey;

namespace Nimbrel.Adapter;

/// <summary>Joins the SDK to an application.</summary>
public static class EngineHost
{
    /// <summary>The settings asset that holds the <see cref="Deployment"/>.</summary>
    public const string DeploymentResource = "NimbrelDeployment";

    static IEngine? current;

    internal static IEngine Current =>
        current ?? throw new InvalidOperationException("The SDK has no engine: call EngineHost.Start first.");

    /// <summary>Runs the start-up hooks. Call it on the main thread, while that thread has its synchronization context.</summary>
    public static void Start(IEngine engine, TimeProvider clock)
    {
        current = engine;
        SdkClock.Source = clock;
        Deployment.ReadOnFirstUse(() => ReadDeployment(engine));
        Crypto.Diagnostics.OnWarning = Warn;
        ForgetEarlierEngine();

        LegacySessionPurge.OnRuntimeLoad();
        MainThreadDispatcher.AutoCapture();
        InterimDeviceBoundKeyProvider.AutoCaptureEngineValues();
    }

    internal static void Log(string message) => Current.Log($"[Nimbrel SDK] {message}");

    internal static void Warn(string message) => Current.LogWarning($"[Nimbrel SDK] {message}");

    /// <summary>A test starts one application after another in the same process, and each must find the SDK as new.</summary>
    static void ForgetEarlierEngine()
    {
        MainThreadDispatcher.Forget();
        InterimDeviceBoundKeyProvider.Forget();
        NimbrelSDKSettings.Forget();
        SessionStorageProvider.ResetForTests();
    }

    static Deployment ReadDeployment(IEngine engine)
    {
        string? json = engine.ReadResource(DeploymentResource);
        try
        {
            var options = new JsonSerializerOptions(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true };
            return JsonSerializer.Deserialize<Deployment>(json ?? "{}", options) ?? new Deployment();
        }
        catch (JsonException mistake)
        {
            Warn($"{DeploymentResource} can't be read, so no address or signer is set. {mistake.Message}");
            return new Deployment();
        }
    }
}
