namespace HalvikInc.Nimbrel.Sdk.Utils;

/// <summary>The way to the service. An endpoint is relative to its base URL, and an empty answer is null.</summary>
public interface INimbrelHttpClient
{
    Task<TResponse?> GetAsync<TResponse>(
        string endpoint, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default);

    Task<TResponse?> PostAsync<TRequest, TResponse>(
        string endpoint, TRequest payload, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default);

    Task<TResponse?> PostAsync<TResponse>(
        string endpoint, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default);
}
