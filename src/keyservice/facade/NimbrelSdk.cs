using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Adapter;
using Nimbrel.Exceptions;
using Nimbrel.Models.Api;
using Nimbrel.Models.Sdk;
using Nimbrel.Settings;
using Nimbrel.Utils;
using static Nimbrel.Exceptions.SdkErrorCodes;
using Core = HalvikInc.Nimbrel.Sdk.Models;

namespace Nimbrel;

/// <summary>The way into the account and key service. Results and errors of its tasks arrive on the main thread.</summary>
public sealed class NimbrelSdk
{
    readonly NimbrelClient client;

    internal NimbrelSdk(NimbrelClient client) => this.client = client;

    NimbrelSdk(SdkOptions options, bool enableLogging)
        : this(NimbrelClientFactory.Create(options, enableLogging, publishStorage: true).Client) { }

    /// <summary>From the settings asset. The session is kept in memory only.</summary>
    public static NimbrelSdk Initialize()
    {
        try
        {
            var settings = LoadValidSettings();
            if (settings.EnableDebugLogging)
            {
                EngineHost.Log($"API URL: {settings.CurrentApiUrl}");
                EngineHost.Log($"Project API Key: {settings.GetMaskedApiKey()}");
            }
            return Initialize(settings.GetSdkOptions(), settings.EnableDebugLogging);
        }
        catch (Exception error) when (error is not SdkException)
        {
            throw new SdkException(INITIALIZATION_FAILED, "Failed to initialize Nimbrel SDK from settings", error);
        }
    }

    public static NimbrelSdk Initialize(SdkOptions options, bool enableLogging = false)
    {
        try
        {
            ConfigValidator.ValidateInitializationOptions(options);
            EngineHost.Log($"Initialized on platform: {PlatformHelper.GetPlatformName()}");
            EngineHost.Log($"Mobile platform: {PlatformHelper.IsMobilePlatform()}");
            return new NimbrelSdk(options, enableLogging);
        }
        catch (Exception error) when (error is not SdkException)
        {
            throw new SdkException(INITIALIZATION_FAILED, "Failed to initialize Nimbrel SDK", error);
        }
    }

    /// <summary>Has the service mail a one-time password.</summary>
    public async Task<InitOtpLoginResponse> InitOtpLoginAsync(string email)
    {
        try
        {
            var answer = await client.InitOtpLoginAsync(email).ResumeOnMainThread();
            return answer?.OtpId is { Length: > 0 } otpId
                ? new InitOtpLoginResponse { otpId = otpId }
                : throw new SdkException(NETWORK_ERROR, "Init OTP login response was empty");
        }
        catch (Exception error) when (error is not SdkException)
        {
            throw new SdkException(NETWORK_ERROR, $"Init OTP login failed: {error.Message}", error);
        }
    }

    /// <summary>Trades the password for a session and stores it.</summary>
    public async Task<CompleteOtpLoginResult> CompleteOtpLoginAsync(string email, string? otpId, string otpCode, bool signup)
    {
        Core.CompleteOtpLoginResult answer;
        try
        {
            answer = await client.CompleteOtpLoginAsync(email, otpId, otpCode, signup).ResumeOnMainThread();
        }
        catch (Exception error)
        {
            throw new SdkException(AUTHENTICATION_FAILED, $"Complete OTP login failed: {error.Message}", error);
        }

        try
        {
            return DtoMapper.MapCompleteOtpLogin(answer);
        }
        catch (SdkException)
        {
            // The core has stored the incomplete session already.
            client.Logout();
            throw;
        }
    }

    public void Logout() => client.Logout();

    /// <exception cref="NotAuthenticatedException">No session is stored, or it can't be read just now.</exception>
    /// <exception cref="TokenExpiredException">The session had run out, and is now removed.</exception>
    public AuthenticatedNimbrelSdk Authenticate() =>
        // Whole on the main thread, where sessions are stored: or a login could end in between, and its session be removed for the old one.
        MainThreadDispatcher.Run(() => new AuthenticatedNimbrelSdk(ExceptionMapper.Mapping(client.Authenticate)));

    static NimbrelSDKSettings LoadValidSettings()
    {
        var settings = NimbrelSDKSettings.LoadFromResources() ?? throw new SdkException(
            INITIALIZATION_FAILED, "Nimbrel SDK settings not found. Please create settings via 'Nimbrel SDK > Settings' menu.");
        var result = settings.ValidateSettings();
        if (!result.IsValid)
            throw new SdkException(INITIALIZATION_FAILED, $"Nimbrel SDK settings validation failed: {string.Join(", ", result.Errors)}");
        if (result.Warnings.Length > 0) EngineHost.Warn($"Configuration warnings: {string.Join(", ", result.Warnings)}");
        return settings;
    }
}

/// <summary>For tests that bring a core client of their own.</summary>
static class NimbrelSdkTestAccess
{
    public static NimbrelSdk Wrap(NimbrelClient client) => new(client);
}
