using HalvikInc.Nimbrel.Sdk;
using static HalvikInc.Nimbrel.Sdk.NimbrelErrorCode;

namespace Nimbrel.Exceptions;

/// <summary>Turns the core's one error into the exception that a caller is meant to catch.</summary>
static class ExceptionMapper
{
    public static Exception Map(NimbrelError error) => error.Code switch
    {
        InitializationFailed => new SdkException(SdkErrorCodes.INITIALIZATION_FAILED, error.Message, error),
        SessionStorageMissing or NotAuthenticated => new NotAuthenticatedException(error.Message),
        InvalidArgument => new ArgumentException(error.Message, error),
        HttpError or NetworkError or InvalidResponse =>
            new HttpException(error.ApiResponse?.HttpStatusCode ?? 0, error.Message, error.ApiResponse?.RawResponseBody),
        SessionExpired => new TokenExpiredException(error.Message),
        _ => new SdkException(SdkErrorCodes.AUTHENTICATION_FAILED, error.Message, error),
    };

    /// <summary>Calls the core. Errors other than its own pass through.</summary>
    public static T Mapping<T>(Func<T> call)
    {
        try
        {
            return call();
        }
        catch (NimbrelError error)
        {
            throw Map(error);
        }
    }
}
