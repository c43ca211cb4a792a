using System.Text.Json;
using HalvikInc.Nimbrel.Sdk.Models;
using HalvikInc.Nimbrel.Sdk.Services;
using HalvikInc.Nimbrel.Sdk.Utils;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Quillmoor.KeyService;
using static HalvikInc.Nimbrel.Sdk.NimbrelErrorCode;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>Logs a user in to the account and key service. The session lives in the store, not in this object.</summary>
public sealed class NimbrelClient
{
    readonly string apiUrl;
    readonly string projectApiKey;
    readonly INimbrelHttpClient http;
    readonly AuthService auth;

    NimbrelClient(NimbrelClientOptions options)
    {
        if (string.IsNullOrWhiteSpace(options.ProjectApiKey)) throw new NimbrelError(InitializationFailed, "ProjectApiKey is required");
        if (string.IsNullOrWhiteSpace(options.ApiUrl)) throw new NimbrelError(InitializationFailed, "ApiUrl is required");
        try
        {
            DefaultNimbrelHttpClient.ValidateBaseUri(options.ApiUrl);
        }
        catch (ArgumentException rejection)
        {
            throw new NimbrelError(InitializationFailed, $"ApiUrl {DefaultNimbrelHttpClient.BaseUrlRule}", rejection);
        }

        apiUrl = options.ApiUrl;
        projectApiKey = options.ProjectApiKey;
        Storage = options.Storage ?? new InMemoryStorage();
        var loggers = options.LoggerFactory ?? NullLoggerFactory.Instance;
        http = options.HttpClient
            ?? new DefaultNimbrelHttpClient(apiUrl, projectApiKey, logger: loggers.CreateLogger<DefaultNimbrelHttpClient>());
        auth = new AuthService(apiUrl, projectApiKey, http, logger: loggers.CreateLogger<AuthService>());
    }

    internal IStorage Storage { get; }

    public static NimbrelClient Initialize(NimbrelClientOptions options)
    {
        ArgumentNullException.ThrowIfNull(options);
        return new NimbrelClient(options);
    }

    public static NimbrelClient Initialize(string apiUrl, string projectApiKey) =>
        new(new NimbrelClientOptions { ApiUrl = apiUrl, ProjectApiKey = projectApiKey });

    /// <summary>Has the service mail a one-time password.</summary>
    public Task<InitOtpLoginResponse?> InitOtpLoginAsync(string? email, CancellationToken cancellation = default) =>
        auth.InitOtpLoginAsync(email, cancellation);

    /// <summary>Trades the password for a session and stores it. The token is checked only by <see cref="Authenticate"/>.</summary>
    public async Task<CompleteOtpLoginResult> CompleteOtpLoginAsync(
        string? email, string? otpId, string? otpCode, bool signup, CancellationToken cancellation = default)
    {
        var result = await auth.CompleteOtpLoginAsync(email, otpId, otpCode, signup, cancellation).ConfigureAwait(false);
        var session = new SessionData
        {
            Email = email,
            SessionJwt = result.SessionJwt,
            TargetPrivateKey = result.KeyPair?.PrivateKey,
            TargetPublicKey = result.KeyPair?.PublicKey,
            SavedAt = SdkClock.Now.ToUnixTimeSeconds(),
        };
        // Written over the old one, not after deleting it: a store that refuses the write must not cost the session it holds.
        Storage.Set(SessionData.StorageKey, session.ToJson());
        return result;
    }

    public void Logout() => Storage.Delete(SessionData.StorageKey);

    /// <summary>Checks the stored session, and removes it if it is no good.</summary>
    public AuthenticatedNimbrelClient Authenticate() => AuthenticateFrom(Storage.Get(SessionData.StorageKey));

    public async Task<AuthenticatedNimbrelClient> AuthenticateAsync(CancellationToken cancellation = default) =>
        AuthenticateFrom(await Storage.GetAsync(SessionData.StorageKey, cancellation).ConfigureAwait(false));

    AuthenticatedNimbrelClient AuthenticateFrom(string? record)
    {
        if (string.IsNullOrEmpty(record))
            throw new NimbrelError(NotAuthenticated, "Authentication data not found. Please complete OTP login first.");

        SessionData session;
        try
        {
            session = ReadSession(record);
        }
        catch (NimbrelError error) when (error.Code != InitializationFailed) // a missing setting is no fault of the session
        {
            Logout();
            throw;
        }
        return new AuthenticatedNimbrelClient(apiUrl, projectApiKey, session, http);
    }

    static SessionData ReadSession(string record)
    {
        SessionData? session;
        try
        {
            session = JsonSerializer.Deserialize(record, NimbrelJsonContext.Default.SessionData);
        }
        catch (JsonException error)
        {
            throw new NimbrelError(SessionStorageMissing, "Stored session is not a valid JSON payload. Please login again.", error);
        }

        if (session is null || !session.IsComplete())
            throw new NimbrelError(NotAuthenticated, "Stored session is invalid or incomplete. Please login again.");
        try
        {
            SessionJwt.ValidateSessionJwt(session.SessionJwt, session.TargetPublicKey);
            return session;
        }
        catch (Exception error) when (error is not NimbrelError)
        {
            throw new NimbrelError(AuthenticationFailed, $"JWT validation failed: {error.Message}", error);
        }
    }
}
