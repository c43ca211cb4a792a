using System.Net.Http;
using HttpVerb = System.Net.Http.HttpMethod;

namespace Quillmoor.Api;

/// <summary>A request for a <see cref="WebExchange"/>: a plain GET unless it says more.</summary>
public sealed record WebMessage(string Url)
{
    public HttpMethod Method { get; init; }
    public byte[] Body { get; init; } = [];
    public (string Name, string Value)[] Headers { get; init; } = [];

    /// <exception cref="HttpRequestException">The address is none of the web.</exception>
    internal HttpRequestMessage Build()
    {
        if (!Uri.TryCreate(Url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw new HttpRequestException("That is no web address.");

        var verb = Method switch { HttpMethod.GET => HttpVerb.Get, HttpMethod.POST => HttpVerb.Post, HttpMethod.DELETE => HttpVerb.Delete };
        var request = new HttpRequestMessage(verb, address) { Content = Body.Length > 0 ? new ByteArrayContent(Body) : null };
        foreach (var (name, value) in Headers)
        {
            // .NET sends a header like Content-Type only as part of a content, so a request without a body gets an empty one.
            if (!request.Headers.TryAddWithoutValidation(name, value))
                (request.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }
}
