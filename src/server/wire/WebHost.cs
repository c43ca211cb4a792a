using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Quillmoor.Server;

/// <summary>
/// Kestrel on the loopback address, without the application host: that would slow the start and take over the process's signals.
/// </summary>
public sealed class WebHost : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>The longest battle's replay, the largest thing that a client sends, is a fifth of it.</summary>
    const int LargestRequest = 256 << 10;

    // All callers are on this machine. Whoever is slower than this holds a request open on purpose.
    static readonly MinDataRate Slowest = new(bytesPerSecond: LargestRequest / 5, gracePeriod: TimeSpan.FromSeconds(10));

    readonly KestrelServer kestrel;
    readonly ConnectionLimit limit;
    readonly TaskCompletionSource<RequestDelegate> handler = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <param name="port">0 for any free one.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public WebHost(int port, int mostConnections = 2000)
    {
        limit = new ConnectionLimit(mostConnections);
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            Limits =
            {
                MaxRequestBodySize = LargestRequest,
                MinRequestBodyDataRate = Slowest,
                RequestHeadersTimeout = Slowest.GracePeriod,
            },
        };
        ListenOptions? listening = null;
        options.Listen(IPAddress.Loopback, port, listen =>
        {
            listening = listen;
            listen.Use(limit.Guard);
        });
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        kestrel = new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
        Task.Run(() => kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
        Address = $"http://{listening?.IPEndPoint}";
    }

    public string Address { get; }

    /// <summary>Requests wait until this is called: what answers them needs to know the address first.</summary>
    public void Serve(RequestDelegate answer) => handler.SetResult(answer);

    public void Dispose() => kestrel.Dispose();

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features)
    {
        limit.BeginRequest(features);
        return new DefaultHttpContext(features);
    }

    async Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext http) => await (await handler.Task)(http);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext http, Exception? failure) => limit.EndRequest(http.Features);
}
