/*
 * Checks the options before the SDK starts and throws the first mistake as an SdkException with
 * INVALID_CONFIG. The rule for the URL stands apart in ApiUrlPolicy because
 * NimbrelSDKSettings.ValidateSettings applies it too, and both must agree.
 */
using System.Diagnostics.CodeAnalysis;
using Nimbrel.Exceptions;

namespace Nimbrel.Settings;

static class ConfigValidator
{
    public static void ValidateInitializationOptions(SdkOptions? options)
    {
        // The arms are tried from the top: null comes first so that the others can read
        // properties, and a missing key hides a bad URL until the key is set.
        string? mistake = options switch
        {
            null => "SdkOptions cannot be null",
            { ProjectApiKey: null or "" } => "ProjectApiKey is required",
            { ApiUrl: null or "" } => "ApiUrl is required",
            _ => ApiUrlPolicy.TryValidate(options.ApiUrl, out string? error) ? null : error,
        };
        if (mistake is not null) throw new SdkException(SdkErrorCodes.INVALID_CONFIG, mistake);
    }
}

/// <summary>Refuses early, and with advice, the addresses that the core would refuse.</summary>
static class ApiUrlPolicy
{
    const string HttpsOnly =
        "API URL must use HTTPS. Plain HTTP is rejected for every host, including localhost, 127.0.0.1, and ::1 — the core Nimbrel SDK "
        + "validates the base URL as HTTPS-only before any request is sent. To work against a local server, put a TLS terminator in "
        + "front of it (see \"Local development against a non-production endpoint\" in the README).";

    public static bool TryValidate(string? apiUrl, [NotNullWhen(false)] out string? error)
    {
        // The scheme may be read only once parsing has succeeded, as uri is null otherwise. Uri
        // lowercases the scheme, so "HTTPS" in capitals passes.
        error = !Uri.TryCreate(apiUrl, UriKind.Absolute, out var uri) ? "API URL must be a valid URL"
            : uri.Scheme != Uri.UriSchemeHttps ? HttpsOnly
            : null;
        return error is null;
    }
}
