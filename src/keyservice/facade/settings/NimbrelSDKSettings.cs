/*
 * Holds the project key, the endpoint and the debug flag as read from a JSON resource, and turns
 * them into SdkOptions. LoadFromResources keeps the first settings it reads in a static field
 * until Forget empties it. ValidateSettings collects every problem for display, whereas
 * ConfigValidator stops at the first and throws.
 */
using System.ComponentModel;
using System.Text.Json;
using System.Text.Json.Serialization;
using Nimbrel.Adapter;
using Quillmoor.KeyService;

namespace Nimbrel.Settings;

/// <summary>The settings asset from which <see cref="NimbrelSdk.Initialize()"/> starts.</summary>
[DisplayName("Nimbrel SDK/Settings")]
public sealed class NimbrelSDKSettings
{
    public const string ResourcesPath = "NimbrelSettings";

    // Emptied when an engine starts.
    static NimbrelSDKSettings? cached;

    /// <summary>
    /// Read anew at each access, so nothing here keeps an older deployment's address.
    /// </summary>
    public static string DefaultApiUrl => Deployment.Current.ServiceUrl;

    /// <summary>
    /// Nullable despite its default, because the JSON may hold an explicit null.
    /// </summary>
    [JsonPropertyName("projectApiKey"), Category("Security Settings"), PasswordField("Enter Project API Key...")]
    [Description("Project API Key for authentication. Keep this out of version control.")]
    public string? ProjectApiKey { get; init; } = "";

    [JsonPropertyName("apiUrl"), Category("Advanced")]
    [Description("Leave blank for the production endpoint. Set it only for a development or staging endpoint given by the service.")]
    public string? ApiUrlOverride { get; init; } = "";

    [JsonPropertyName("enableDebugLogging"), Category("Debug Settings")]
    public bool EnableDebugLogging { get; init; }

    /// <summary>For tools; the SDK doesn't read it.</summary>
    [JsonPropertyName("validateApiConnectivity")]
    public bool ValidateApiConnectivity { get; init; }

    /// <summary>
    /// An override of null, "" or only spaces falls back to the default; any other loses its
    /// surrounding spaces.
    /// </summary>
    [JsonIgnore]
    public string CurrentApiUrl => string.IsNullOrWhiteSpace(ApiUrlOverride) ? DefaultApiUrl : ApiUrlOverride.Trim();

    /// <summary>
    /// Case is ignored, but nothing else is evened out: the default address with an added slash
    /// counts as custom and draws the warning.
    /// </summary>
    [JsonIgnore]
    public bool IsUsingDefaultApiUrl => CurrentApiUrl.Equals(DefaultApiUrl, StringComparison.OrdinalIgnoreCase);

    public static NimbrelSDKSettings CreateDefault() => new();

    public static NimbrelSDKSettings? LoadFromResources()
    {
        // Only a successful read is kept. While the resource is missing, each call looks for it
        // and warns again. Malformed JSON isn't caught, so its JsonException reaches the caller.
        cached ??= EngineHost.Current.ReadResource(ResourcesPath) is { } json ? JsonSerializer.Deserialize<NimbrelSDKSettings>(json) : null;
        if (cached is null) EngineHost.Warn("Settings file not found. Please create one via 'Nimbrel SDK > Settings' menu.");
        return cached;
    }

    public ValidationResult ValidateSettings()
    {
        var result = new ValidationResult();
        // A blank override has already become the default, so this error appears only if the
        // default itself is empty. The "else" keeps one bad URL from being reported twice.
        if (CurrentApiUrl is "") result.AddError("API URL is required");
        else if (!ApiUrlPolicy.TryValidate(CurrentApiUrl, out string? error)) result.AddError(error);

        // A warning leaves the result valid.
        if (!IsUsingDefaultApiUrl)
            result.AddWarning($"Using a custom API URL ({CurrentApiUrl}) instead of the Nimbrel production endpoint ({DefaultApiUrl}).");
        if (string.IsNullOrEmpty(ProjectApiKey)) result.AddError("Project API Key is required");
        return result;
    }

    /// <summary>
    /// Passes on the URL in effect, not the raw override. The debug flag isn't part of the options.
    /// </summary>
    public SdkOptions GetSdkOptions() => new() { ProjectApiKey = ProjectApiKey, ApiUrl = CurrentApiUrl };

    /// <summary>Shows the last four characters, unless they are the whole key.</summary>
    public string GetMaskedApiKey() =>
        ProjectApiKey is { Length: > 4 } key ? key[^4..].PadLeft(key.Length, '*') : new string('*', ProjectApiKey?.Length ?? 0);

    /// <summary>
    /// Settings already handed out stay as they are; only the next load reads the resource again.
    /// </summary>
    internal static void Forget() => cached = null;
}
