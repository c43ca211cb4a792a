namespace Nimbrel.Exceptions;

/// <summary>A failure of the SDK itself. Its <see cref="ErrorCode"/> is one of <see cref="SdkErrorCodes"/>.</summary>
public sealed class SdkException(string errorCode, string message, Exception? innerException = null) : Exception(message, innerException)
{
    public string ErrorCode { get; } = errorCode;
}

public static class SdkErrorCodes
{
    public const string INVALID_CONFIG = nameof(INVALID_CONFIG);
    public const string PLATFORM_NOT_SUPPORTED = nameof(PLATFORM_NOT_SUPPORTED);
    public const string INITIALIZATION_FAILED = nameof(INITIALIZATION_FAILED);
    public const string NETWORK_ERROR = nameof(NETWORK_ERROR);
    public const string AUTHENTICATION_FAILED = nameof(AUTHENTICATION_FAILED);
}

/// <summary>A call that was refused, never answered, or answered with something unusable.</summary>
public sealed class HttpException : Exception
{
    public HttpException(int statusCode, string message, string? responseBody = null) : base(message)
    {
        StatusCode = statusCode;
        ResponseBody = responseBody;
    }

    public HttpException(int statusCode, string message, Exception innerException) : base(message, innerException) =>
        StatusCode = statusCode;

    /// <summary>0 if no status is known.</summary>
    public int StatusCode { get; }

    public string? ResponseBody { get; }
}

/// <summary>No usable session is stored.</summary>
public sealed class NotAuthenticatedException(string message) : Exception(message);

/// <summary>The session has run out.</summary>
public sealed class TokenExpiredException(string message) : Exception(message);
