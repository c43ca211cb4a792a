/*
 * Gives the core client a single exception type, told apart by string codes rather than by
 * subclasses. A caller catches NimbrelError and looks at Code; code that meets some other
 * exception can pass it through From, which wraps it with a fallback code. The answer and the log
 * context are optional and travel with the error.
 */
using System.Collections.ObjectModel;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>The one error of the core client. Its <see cref="Code"/> tells the kinds apart.</summary>
public sealed class NimbrelError(
    string? code,
    string? message,
    Exception? innerException = null,
    ApiResponseContext? apiResponse = null,
    IReadOnlyDictionary<string, object?>? logContext = null) : Exception(message, innerException)
{
    /// <summary>One of <see cref="NimbrelErrorCode"/>.</summary>
    public string Code { get; } = code ?? NimbrelErrorCode.Unknown;

    /// <summary>
    /// Null when the error was made without an answer, so test it before use.
    /// </summary>
    public ApiResponseContext? ApiResponse { get; } = apiResponse;

    /// <summary>
    /// Falls back to an empty dictionary, so readers can loop over it without a null test.
    /// </summary>
    public IReadOnlyDictionary<string, object?> LogContext { get; } = logContext ?? ReadOnlyDictionary<string, object?>.Empty;

    /// <summary>
    /// A NimbrelError comes back as the same instance and both fallbacks are ignored, so an inner
    /// code such as SDK_SESSION_EXPIRED survives outer handlers. Anything else is wrapped and kept
    /// as the inner exception, and its own message serves when no fallback message is given.
    /// </summary>
    public static NimbrelError From(Exception? exception, string fallbackCode, string? fallbackMessage = null) =>
        exception as NimbrelError ?? new NimbrelError(fallbackCode, fallbackMessage ?? exception?.Message, exception);

    public static bool IsAny(Exception? exception) => exception is NimbrelError;
}

/// <summary>The answer that an error is about.</summary>
public sealed class ApiResponseContext
{
    public int? HttpStatusCode { get; set; }
    public string? Endpoint { get; set; }
    public string? Method { get; set; }

    /// <summary>The default HTTP client leaves it out: an answer may hold a token, and errors get logged.</summary>
    public string? RawResponseBody { get; set; }
}

/// <summary>
/// Public constants are compiled into the callers, so a changed value reaches them only when they
/// are rebuilt.
/// </summary>
public static class NimbrelErrorCode
{
    public const string InitializationFailed = "SDK_INITIALIZATION_FAILED";
    public const string AuthenticationFailed = "SDK_AUTHENTICATION_FAILED";
    public const string NotAuthenticated = "SDK_NOT_AUTHENTICATED";
    public const string SessionExpired = "SDK_SESSION_EXPIRED";
    public const string SessionStorageMissing = "SDK_SESSION_STORAGE_MISSING";
    public const string SecureStorageUnavailable = "SDK_SECURE_STORAGE_UNAVAILABLE";
    public const string NetworkError = "SDK_NETWORK_ERROR";
    public const string HttpError = "SDK_HTTP_ERROR";
    public const string InvalidResponse = "SDK_INVALID_RESPONSE";
    public const string InvalidArgument = "SDK_INVALID_ARGUMENT";
    public const string InvalidJwt = "SDK_INVALID_JWT";
    public const string TurnkeyError = "SDK_TURNKEY_ERROR";
    public const string Unknown = "SDK_UNKNOWN";
}
