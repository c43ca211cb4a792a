namespace HalvikInc.Nimbrel.Sdk.Utils;

public sealed partial class DefaultNimbrelHttpClient
{
    internal const string BaseUrlRule = "must be an absolute HTTPS URI without user info, query, fragment, or ambiguous path escapes.";

    /// <summary>Percent, dot, slash and backslash: servers disagree on whether these leave a directory.</summary>
    static readonly string[] AmbiguousEscapes = ["%25", "%2e", "%2f", "%5c"];

    /// <summary>The result ends in a slash, so that its path stands before every endpoint.</summary>
    public static Uri ValidateBaseUri(string? baseUrl)
    {
        if (!Uri.TryCreate(baseUrl, UriKind.Absolute, out var uri)
            || uri is not { Scheme: "https", Host: not "", UserInfo: "", Query: "", Fragment: "" }
            || !uri.IsWellFormedOriginalString()
            || uri.GetLeftPart(UriPartial.Authority).Contains('@')
            || ContainsAmbiguousPathEscape(baseUrl))
            throw new ArgumentException($"Base URL {BaseUrlRule}", nameof(baseUrl));
        return uri.AbsoluteUri.EndsWith('/') ? uri : new Uri(uri.AbsoluteUri + "/");
    }

    internal Uri BuildUri(string endpoint)
    {
        // The slash goes before anything is parsed: on Unix, "/accounts" would pass for the absolute address of a file.
        if (string.IsNullOrWhiteSpace(endpoint) || endpoint is ['/', '/', ..] || endpoint.Contains('\\')
            || !Uri.TryCreate(endpoint is ['/', .. var rest] ? rest : endpoint, UriKind.RelativeOrAbsolute, out var relative)
            || relative.IsAbsoluteUri)
            throw new ArgumentException("Endpoint must be a relative URI.", nameof(endpoint));

        var uri = new Uri(baseUri, relative);
        bool isWithin = uri.Scheme == baseUri.Scheme && uri.Host == baseUri.Host && uri.Port == baseUri.Port
            && !ContainsAmbiguousPathEscape(uri.AbsolutePath)
            && uri.AbsolutePath.StartsWith(baseUri.AbsolutePath, StringComparison.Ordinal);
        return isWithin ? uri : throw new ArgumentException("Endpoint must remain within the configured base URI.", nameof(endpoint));
    }

    static bool ContainsAmbiguousPathEscape(string text) =>
        AmbiguousEscapes.Any(escape => text.Contains(escape, StringComparison.OrdinalIgnoreCase));
}
