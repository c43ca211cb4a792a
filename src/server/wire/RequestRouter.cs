using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server;

/// <summary>Takes every request: plays a fault if one is ordered, else hands it to the file store or the endpoints.</summary>
sealed class RequestRouter(Dispatcher dispatcher, FileStore store, Faults faults, TimeProvider clock)
{
    public async Task Handle(HttpContext http)
    {
        if (ComesFromAWebPage(http.Request))
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        var call = await Call.Receive(http.Request);
        switch (faults.Take(call.Path))
        {
            case Fault.Refused:
                http.Abort();
                break;
            case Fault.Garbage:
                await Send(http, new Reply("text/html", "<html><body>Please sign in to this network.</body></html>"u8.ToArray()));
                break;
            case Fault.Error when FileStore.Serves(call.Path):
                http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
                break;
            case Fault.Error error:
                await Send(http, Reply.Json(dispatcher.Error(error.Type, error.Code, error.Message).ToUtf8()));
                break;
            case Fault.Cut:
                await SendHalf(http, await Answer(call, http.Request));
                break;
            case Fault.Slow slow:
                await Task.Delay(slow.Delay, clock, http.RequestAborted);
                goto default;
            case Fault.Late late:
                var reply = await Answer(call, http.Request);
                await Task.Delay(late.Delay, clock, http.RequestAborted);
                await Send(http, reply);
                break;
            default:
                await Send(http, await Answer(call, http.Request));
                break;
        }
    }

    // Any page in the player's browser can reach this machine: openly, or by pointing its own name at it.
    static bool ComesFromAWebPage(HttpRequest request) =>
        request.Headers.Origin.Count > 0 || request.Host.Host is not ("127.0.0.1" or "localhost");

    async Task<Reply?> Answer(Call call, HttpRequest request) =>
        FileStore.Serves(call.Path) ? store.Find(call.Path, request) : Reply.Json((await dispatcher.Answer(call)).ToUtf8());

    async Task Send(HttpContext http, Reply? reply)
    {
        // The web server would take the machine's time, and not the one that was handed in.
        http.Response.Headers.Date = clock.GetUtcNow().ToString("R", CultureInfo.InvariantCulture);
        if (reply is null)
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        await using var body = reply.Body;
        http.Response.ContentType = reply.MediaType;
        http.Response.ContentLength = body.Length;
        await body.CopyToAsync(http.Response.Body);
    }

    // Kestrel closes the connection of an answer that ends before its promised length.
    static async Task SendHalf(HttpContext http, Reply? reply)
    {
        await using var body = reply?.Body ?? Stream.Null;
        http.Response.ContentLength = body.Length + 1;
        byte[] half = new byte[body.Length / 2];
        await body.ReadExactlyAsync(half);
        await http.Response.Body.WriteAsync(half);
    }
}

/// <summary>The body of an answer. A file is read as it is sent.</summary>
sealed record Reply(string MediaType, Stream Body)
{
    public Reply(string mediaType, byte[] body) : this(mediaType, new MemoryStream(body))
    {
    }

    public static Reply Json(byte[] body) => new("application/json", body);
}
