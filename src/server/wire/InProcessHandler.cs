using System.IO.Pipelines;
using System.Net;
using System.Net.Http;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Quillmoor.Server;

/// <summary>
/// Takes a game's requests straight to the server in its own process. The network's code would take an eighth of a start to compile.
/// Those to any other address go over the network, through the system's proxy if there is one.
/// </summary>
public sealed class InProcessHandler : HttpMessageHandler
{
    // Most games never need them, and would load the network's classes before their first picture.
    readonly Lazy<HttpMessageInvoker> network = new(() => new(new SocketsHttpHandler()));
    readonly Lazy<HttpMessageInvoker> withoutProxy = new(() => new(new SocketsHttpHandler { UseProxy = false }));

    /// <summary>Without one, its address is as silent as any other that nobody listens at.</summary>
    public LocalServer? Server { get; set; }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort) =>
        Server is { } server && request.RequestUri?.GetLeftPart(UriPartial.Authority) == server.Address ? Ask(server, request, abort)
        : (IsNearby(request.RequestUri) ? withoutProxy : network).Value.SendAsync(request, abort);

    protected override void Dispose(bool disposing)
    {
        foreach (var way in new[] { network, withoutProxy })
            if (disposing && way.IsValueCreated) way.Value.Dispose();
        base.Dispose(disposing);
    }

    /// <summary>No proxy leads to this computer's own servers, but for one that is said to serve for every address.</summary>
    static bool IsNearby(Uri? address) => address is { IsLoopback: true } && Environment.GetEnvironmentVariable("no_proxy") is not "";

    static async Task<HttpResponseMessage> Ask(LocalServer server, HttpRequestMessage request, CancellationToken abort)
    {
        var connection = new Connection { RequestAborted = abort };
        var http = new DefaultHttpContext();
        http.Features.Set<IHttpRequestLifetimeFeature>(connection);
        await Fill(http.Request, request).ConfigureAwait(false);
        var body = new Pipe();
        http.Response.Body = body.Writer.AsStream();
        _ = Task.Run(() => Answer(server, http, connection, body.Writer), CancellationToken.None);

        var content = new StreamContent(body.Reader.AsStream());
        try
        {
            // With the first bytes, or the end, the headers are there too.
            var begun = await body.Reader.ReadAsync(abort).ConfigureAwait(false);
            body.Reader.AdvanceTo(begun.Buffer.Start);
        }
        catch
        {
            // The server would wait for a reader for ever.
            content.Dispose();
            throw;
        }
        content.Headers.ContentLength = http.Response.ContentLength;
        var answer = new HttpResponseMessage((HttpStatusCode)http.Response.StatusCode) { Content = content };
        answer.Headers.TryAddWithoutValidation(nameof(http.Response.Headers.Date), http.Response.Headers.Date.ToString());
        return answer;
    }

    static async Task Fill(HttpRequest asked, HttpRequestMessage request)
    {
        var address = request.RequestUri!;
        asked.Method = request.Method.Method;
        asked.Host = HostString.FromUriComponent(address);
        asked.Path = PathString.FromUriComponent(address);
        asked.QueryString = QueryString.FromUriComponent(address);
        foreach (var (name, values) in request.Headers.NonValidated) asked.Headers[name] = values.ToString();
        if (request.Content is null) return;
        foreach (var (name, values) in request.Content.Headers.NonValidated) asked.Headers[name] = values.ToString();
        asked.Body = new MemoryStream(await request.Content.ReadAsByteArrayAsync().ConfigureAwait(false));
    }

    static async Task Answer(LocalServer server, HttpContext http, Connection connection, PipeWriter body)
    {
        Exception? trouble = null;
        try
        {
            await server.Answer(http);
        }
        catch when (http.Response.ContentLength is null && !http.RequestAborted.IsCancellationRequested)
        {
            // Nothing has been said yet, so this can be: a file is locked, say.
            http.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
        catch (Exception failure)
        {
            trouble = failure;
        }
        await body.CompleteAsync(trouble is not null || connection.IsCut ? new IOException("The server has hung up.", trouble) : null);
    }

    sealed class Connection : IHttpRequestLifetimeFeature
    {
        public bool IsCut { get; private set; }

        public CancellationToken RequestAborted { get; set; }

        public void Abort() => IsCut = true;
    }
}
