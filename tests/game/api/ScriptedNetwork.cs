using System.Net;
using System.Net.Http;
using System.Text;

namespace Quillmoor.Tests;

/// <summary>A request as it has left the game.</summary>
public sealed record SentRequest(string Method, Uri Url, OrderedDictionary<string, string> Headers, string Body, int Frame)
{
    public string Path => Url.AbsolutePath;
    public string Token => ApiHeaders.BearerToken(Headers.GetValueOrDefault(ApiHeaders.Authorization));
}

/// <summary>What the network does with a request.</summary>
public delegate Task<HttpResponseMessage> Reply(SentRequest request, CancellationToken abort);

/// <summary>A network that gives the queued replies in turn, and after them the usual one.</summary>
public sealed class ScriptedNetwork : HttpMessageHandler
{
    readonly Queue<Reply> replies = [];

    public List<SentRequest> Sent { get; } = [];
    public Reply Usually { get; set; } = Replies.Success();

    public void Next(params IEnumerable<Reply> script) => script.ToList().ForEach(replies.Enqueue);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        var headers = request.Headers.NonValidated.Concat(request.Content?.Headers.NonValidated.AsEnumerable() ?? [])
            .Select(header => KeyValuePair.Create(header.Key, header.Value.ToString()));
        string body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(abort);
        var sent = new SentRequest(request.Method.Method, request.RequestUri ?? new("about:blank"), new(headers), body, Time.FrameCount);
        Sent.Add(sent);
        return await (replies.TryDequeue(out var reply) ? reply : Usually)(sent, abort);
    }
}

/// <summary>The things that a server, or the way to it, can do.</summary>
public static class Replies
{
    public static Reply Unreachable => (_, _) => throw new HttpRequestException(HttpRequestError.ConnectionError, "Refused");

    public static Reply Mangled => (_, _) => throw new HttpRequestException(HttpRequestError.InvalidResponse, "Mangled");

    public static Reply NotFound => Bytes([], HttpStatusCode.NotFound);

    public static Reply Silence => After(TimeSpan.FromDays(1), NotFound);

    public static Reply After(TimeSpan delay, Reply reply) => async (request, abort) =>
    {
        await Task.Delay(delay, Stage.Current.Platform.Clock, abort).ConfigureAwait(false);
        return await reply(request, abort).ConfigureAwait(false);
    };

    public static Reply Bytes(byte[] body, HttpStatusCode status = HttpStatusCode.OK) =>
        (_, _) => Task.FromResult(new HttpResponseMessage(status) { Content = new ByteArrayContent(body) });

    public static Reply Text(string body) => Bytes(Encoding.UTF8.GetBytes(body));

    public static Reply Error(ErrorType type, int code = 0, string message = "") =>
        Bytes(new ApiResponse { status = 400, type = (int)type, code = code, message = message }.ToUtf8());

    public static Reply Success(string json = "{}", int masterVersion = 0, string? key = null) => (request, abort) =>
    {
        string usualKey = ApiHeaders.ContentKey(request.Token, request.Headers[ApiHeaders.DeviceUniqueId]);
        string content = ResponseContent.Seal(Encoding.UTF8.GetBytes(json), key ?? usualKey);
        return Bytes(new ApiResponse { status = 200, content = content, masterDataLatestId = masterVersion }.ToUtf8())(request, abort);
    };
}
