using System.Net.Http;

namespace Quillmoor.Api;

/// <summary>How a request has ended. A protocol error is an answer whose HTTP status is not a success.</summary>
public enum WebResult { InProgress, Success, ProtocolError, ConnectionError, DataProcessingError, TimedOut }

/// <summary>One request on its way, and then its whole answer. Yield it to wait; disposing it breaks it off.</summary>
public sealed class WebExchange : IWait, IDisposable
{
    public static readonly TimeSpan UsualTimeout = TimeSpan.FromSeconds(60);

    const long LargestBody = 256 << 20;

    readonly CancellationTokenSource abort = new();
    // By the machine's clock: another answer may correct the game's date, and that must end nobody's wait.
    readonly DateTime started = Time.MachineUtcNow, deadline;
    readonly Job<Outcome> job;
    Outcome outcome = new(WebResult.InProgress);

    public WebExchange(string url) : this(new WebMessage(url), Time.MachineUtcNow + UsualTimeout)
    {
    }

    public WebExchange(WebMessage message, DateTime deadline)
    {
        this.deadline = deadline;
        job = Job.Await(Send(message, Stage.Current.Platform.Http, abort.Token));
    }

    public WebResult Result => outcome.Result;

    /// <summary>Whether the server has answered, with whatever status.</summary>
    public bool HasAnswer => Result is WebResult.Success or WebResult.ProtocolError;

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public int ResponseCode => outcome.Status;

    public byte[] Body => outcome.Body ?? [];

    public string Error => outcome.Error;

    /// <summary>When the server has answered, by its own clock and in whole seconds, if it says so.</summary>
    public DateTimeOffset? Date => outcome.Date;

    public TimeSpan Elapsed => Time.MachineUtcNow - started;

    public bool KeepWaiting
    {
        get
        {
            if (Result != WebResult.InProgress) return false;
            if (job.IsDone) outcome = job.Result;
            else if (Time.MachineUtcNow > deadline) TimeOut();
            return Result == WebResult.InProgress;
        }
    }

    public void Dispose() => abort.Cancel();

    void TimeOut()
    {
        outcome = new Outcome(WebResult.TimedOut, Error: "Request timeout");
        abort.Cancel();
    }

    static async Task<Outcome> Send(WebMessage message, HttpMessageHandler network, CancellationToken abort)
    {
        try
        {
            using var client = new HttpMessageInvoker(network, disposeHandler: false);
            using var request = message.Build();
            using var response = await client.SendAsync(request, abort).ConfigureAwait(false);
            byte[] body = await ReadBody(response.Content, abort).ConfigureAwait(false);
            int status = (int)response.StatusCode;
            var date = response.Headers.Date;
            return response.IsSuccessStatusCode
                ? new Outcome(WebResult.Success, status, body, Date: date)
                : new Outcome(WebResult.ProtocolError, status, body, response.ReasonPhrase ?? "HTTP error", date);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or InvalidDataException or OperationCanceledException)
        {
            return new Outcome(IsUnusableData(error) ? WebResult.DataProcessingError : WebResult.ConnectionError, Error: error.Message);
        }
    }

    /// <summary>The client's own buffer would hold each picture once more, so it only serves bodies of unknown length.</summary>
    static async Task<byte[]> ReadBody(HttpContent content, CancellationToken abort)
    {
        if (content.Headers.ContentLength is not (<= LargestBody and var length))
        {
            await content.LoadIntoBufferAsync(LargestBody, abort).ConfigureAwait(false);
            return await content.ReadAsByteArrayAsync(abort).ConfigureAwait(false);
        }
        byte[] body = new byte[length];
        using var stream = await content.ReadAsStreamAsync(abort).ConfigureAwait(false);
        await stream.ReadExactlyAsync(body, abort).ConfigureAwait(false);
        return body;
    }

    static bool IsUnusableData(Exception error) => error is InvalidDataException
        or HttpRequestException { HttpRequestError: HttpRequestError.InvalidResponse or HttpRequestError.ConfigurationLimitExceeded };

    sealed record Outcome(WebResult Result, int Status = 0, byte[]? Body = null, string Error = "", DateTimeOffset? Date = null);
}
