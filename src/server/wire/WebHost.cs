using System.Net;
using System.Net.Sockets;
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

    readonly Socket port;
    readonly ConnectionLimit limit;
    readonly TaskCompletionSource<RequestDelegate> handler = new(TaskCreationOptions.RunContinuationsAsynchronously);
    KestrelServer? kestrel;
    IOException? failure;

    /// <param name="port">0 for any free one.</param>
    /// <param name="opensLater">Takes the port, but lets nobody in before <see cref="Open"/>.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public WebHost(int port, int mostConnections = 2000, bool opensLater = false)
    {
        limit = new ConnectionLimit(mostConnections);
        this.port = Take(port);
        Address = $"http://{this.port.LocalEndPoint}";
        if (!opensLater) Open();
    }

    public string Address { get; }

    /// <summary>Requests wait until this is called: what answers them needs to know the address first.</summary>
    public void Serve(RequestDelegate answer) => handler.SetResult(answer);

    public async Task Answer(HttpContext http) => await (await handler.Task)(http);

    /// <summary>Lets everybody on this machine in, from now on.</summary>
    /// <exception cref="IOException">Somebody else has opened the port, now or at an earlier try.</exception>
    public void Open()
    {
        if (kestrel is not null) return;
        if (failure is not null) throw failure;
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
        options.Listen((IPEndPoint)port.LocalEndPoint!, listen => listen.Use(limit.Guard));
        var sockets = new SocketTransportOptions { CreateBoundListenSocket = _ => port };
        kestrel = new KestrelServer(
            Options.Create(options), new SocketTransportFactory(Options.Create(sockets), NullLoggerFactory.Instance), NullLoggerFactory.Instance);
        try
        {
            Task.Run(() => kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
        }
        catch (SocketException trouble)
        {
            // On Linux, two may take a port, and only the first to listen keeps it.
            Dispose();
            kestrel = null;
            throw failure = Unusable(new Uri(Address).Port, trouble);
        }
    }

    public void Dispose()
    {
        kestrel?.Dispose();
        port.Dispose();
    }

    static Socket Take(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return socket;
        }
        catch (SocketException trouble)
        {
            socket.Dispose();
            throw Unusable(port, trouble);
        }
    }

    static IOException Unusable(int port, SocketException trouble) => new($"Port {port} can't be used: {trouble.Message}", trouble);

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features)
    {
        limit.BeginRequest(features);
        return new DefaultHttpContext(features);
    }

    Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext http) => Answer(http);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext http, Exception? failure) => limit.EndRequest(http.Features);
}
