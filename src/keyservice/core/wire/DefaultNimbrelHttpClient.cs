using System.Net.Http;
using System.Net.Http.Headers;
using System.Reflection;
using System.Text.Json;
using HalvikInc.Nimbrel.Sdk.Models;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using static HalvikInc.Nimbrel.Sdk.NimbrelErrorCode;

namespace HalvikInc.Nimbrel.Sdk.Utils;

/// <summary>Sends JSON to one HTTPS base URL and nowhere else, and turns every failure into a <see cref="NimbrelError"/>.</summary>
public sealed partial class DefaultNimbrelHttpClient(
    string baseUrl, string? projectApiKey, HttpClient? connection = null, ILogger? logger = null) : INimbrelHttpClient
{
    /// <summary>A thousand times the longest bundle, and far from filling the memory.</summary>
    internal const int LargestAnswer = 4 << 20;

    /// <summary>A redirect would carry the API key to wherever it points, and a cookie one user's session into the next one's.</summary>
    internal static readonly SocketsHttpHandler SharedHandler = new() { AllowAutoRedirect = false, UseCookies = false };

    static readonly HttpClient SharedConnection = new(SharedHandler) { MaxResponseContentBufferSize = LargestAnswer };
    static readonly string UserAgent = $"HalvikInc.Nimbrel.Sdk/{VersionOf(typeof(DefaultNimbrelHttpClient).Assembly)}";

    readonly Uri baseUri = ValidateBaseUri(baseUrl);
    readonly HttpClient connection = connection ?? SharedConnection;
    readonly ILogger logger = logger ?? NullLogger.Instance;

    public async Task<TResponse?> GetAsync<TResponse>(
        string endpoint, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default)
    {
        using var request = NewRequest(HttpMethod.Get, endpoint, headers);
        return await SendAsync<TResponse>(request, cancellation).ConfigureAwait(false);
    }

    public async Task<TResponse?> PostAsync<TRequest, TResponse>(
        string endpoint, TRequest payload, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default)
    {
        using var request = NewRequest(HttpMethod.Post, endpoint, headers);
        var type = NimbrelJsonContext.Find<TRequest>(advice: " Add a [JsonSerializable] attribute for it to that context.");
        request.Content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(payload, type));
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        logger.LogDebug("POST {Endpoint}", endpoint);
        return await SendAsync<TResponse>(request, cancellation).ConfigureAwait(false);
    }

    public async Task<TResponse?> PostAsync<TResponse>(
        string endpoint, IReadOnlyDictionary<string, string>? headers = null, CancellationToken cancellation = default)
    {
        using var request = NewRequest(HttpMethod.Post, endpoint, headers);
        return await SendAsync<TResponse>(request, cancellation).ConfigureAwait(false);
    }

    HttpRequestMessage NewRequest(HttpMethod method, string endpoint, IReadOnlyDictionary<string, string>? headers)
    {
        var request = new HttpRequestMessage(method, BuildUri(endpoint));
        ApplyHeaders(request.Headers, headers);
        return request;
    }

    void ApplyHeaders(HttpRequestHeaders target, IReadOnlyDictionary<string, string>? headers)
    {
        if (!string.IsNullOrEmpty(projectApiKey)) Add("X-API-KEY", projectApiKey);
        foreach (var (name, value) in headers?.AsEnumerable() ?? []) Add(name, value);
        if (!target.NonValidated.Contains("User-Agent")) Add("User-Agent", UserAgent);

        void Add(string name, string value)
        {
            // A line break would start a header of its own. The library's own check would quote the value, which is a secret.
            if (value.Any(char.IsControl)) throw new NimbrelError(InvalidArgument, $"Header {name} must not contain control characters");
            target.TryAddWithoutValidation(name, value);
        }
    }

    async Task<TResponse?> SendAsync<TResponse>(HttpRequestMessage request, CancellationToken cancellation)
    {
        var context = new ApiResponseContext { Endpoint = request.RequestUri?.AbsolutePath, Method = request.Method.Method };
        try
        {
            using var response = await connection.SendAsync(request, cancellation).ConfigureAwait(false);
            context.HttpStatusCode = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode)
                throw new NimbrelError(HttpError, $"HTTP {context.HttpStatusCode}: {response.ReasonPhrase}", apiResponse: context);

            // JSON is UTF-8, whatever character set the answer claims.
            using var reader = new StreamReader(await response.Content.ReadAsStreamAsync(cancellation).ConfigureAwait(false));
            string body = await reader.ReadToEndAsync(cancellation).ConfigureAwait(false);
            return body is "" ? default : NimbrelResponseJson.Deserialize<TResponse>(body);
        }
        catch (HttpRequestException error)
        {
            // Callers are not given the cause, and "see inner exception" alone helps nobody.
            logger.LogWarning("{Method} {Endpoint}: {Cause}", context.Method, context.Endpoint, error.GetBaseException().Message);
            throw new NimbrelError(NetworkError, $"Network request failed: {error.Message}", error);
        }
        catch (TaskCanceledException error) when (!cancellation.IsCancellationRequested)
        {
            throw new NimbrelError(NetworkError, $"Request timed out: {error.Message}", error);
        }
        catch (JsonException error)
        {
            throw new NimbrelError(InvalidResponse, $"Failed to parse JSON response: {error.Message}", error, context);
        }
    }

    static string VersionOf(Assembly assembly) =>
        assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion is { } version
        && !string.IsNullOrWhiteSpace(version)
            ? version.Split('+')[0]
            : assembly.GetName().Version?.ToString() ?? "0.0.0";
}
