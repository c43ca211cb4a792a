using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>
/// One call from its first request to its end. A call is one or more runs: a run sends the request, up to five times if no answer
/// comes, and then either ends the call or asks for another run. What a failure leads to is in the other half of this class.
/// </summary>
sealed partial class ApiCall(ApiBase api, Action? onAnswer, Action? onNgWord)
{
    const int RETRY_MAX = 5;
    const int RetryFlagLimit = 3;
    const float PauseStep = 0.1f;

    /// <summary>A run with the retry flag tells the server that it repeats a request, and counts towards the limit.</summary>
    enum RunKind { None, Plain, Flagged }

    readonly AnswerOrder answers = Stage.Service<AnswerOrder>();
    RunKind current, next;
    int heardBefore, toldBefore;

    /// <summary>How often the server may have carried it out: an answer that was lost tells nothing of that.</summary>
    int timesSent;

    public IEnumerator Send(bool retryFlag)
    {
        next = retryFlag ? RunKind.Flagged : RunKind.Plain;
        while (next != RunKind.None)
        {
            current = next;
            next = RunKind.None;
            yield return Run();
        }
    }

    IEnumerator Run()
    {
        if (api.Declaration.Authrized && NetworkManager.Instance is { HasExpiredToken: true, Token: var token })
            yield return LogInAgain(token);
        if (current == RunKind.Flagged) api.RetryFlagCount++;
        yield return api.RetryFlagCount < RetryFlagLimit ? Attempts() : RetryLimitHit();
    }

    IEnumerator Attempts()
    {
        byte[] requestJson = api.WriteRequest();
        var deadline = Time.MachineUtcNow + WebExchange.UsualTimeout;
        int attempts = api.IgnoreErrorHandling || api.IgnoreRetry ? 1 : RETRY_MAX;
        for (int attempt = 1; !ShellServices.IsGoingBackToTitle; attempt++)
        {
            var message = new ApiMessage(api, requestJson, isRepeat: current == RunKind.Flagged || attempt > 1);
            using var exchange = new WebExchange(message.ToHttp(), deadline);
            var clock = new ClockCheck();
            ApiLog.Request(api.Path);
            if (timesSent++ == 0) toldBefore = Caches.User.TimesTold;
            heardBefore = answers.Heard;
            yield return exchange;
            clock.Compare(exchange.Date);

            if (exchange.HasAnswer || exchange.Result == WebResult.TimedOut || attempt == attempts)
            {
                yield return exchange.HasAnswer ? OnAnswer(exchange, message) : OnTransportFailure(exchange);
                yield break;
            }
            yield return new WaitForSeconds(attempt * PauseStep);
        }
    }

    IEnumerator OnAnswer(WebExchange exchange, ApiMessage message)
    {
        ApiLog.Response(api.Path, exchange);
        ApiResponse? envelope = null;
        if (!Parses(() => envelope = ApiResponse.Parse(exchange.Body))) yield return OnParseFailure();
        if (envelope is null) yield break;

        api.Receive(envelope);
        bool isReadable = Parses(() => api.ReadAnswer(ResponseContent.Open(envelope.content, message.ContentKey)));
        if (api.StatusCode == StatusCode.Success || api.IgnoreErrorHandling) yield return isReadable ? Deliver() : OnParseFailure();
        else yield return api.ErrorType == ErrorType.Auth ? OnTokenRefused(message.Token) : OnServerError();
    }

    IEnumerator Deliver()
    {
        // The answer may name rows that came with the new master data, so that is fetched first.
        if (api.NeedsMasterData && Stage.Find<IApiDataHelper>() is { } master)
        {
            using var turn = answers.Join();
            yield return CheckNewMasterData(master);
            yield return turn;
        }
        if (api is { IsSilent: true, CountsWhenLate: false } && answers.Heard != heardBefore)
        {
            // It may tell of the time before what the player has done meanwhile.
            api.Hash = ApiHeaders.NewRequestHash();
            timesSent = 0;
            next = RunKind.Plain;
            yield break;
        }
        bool isLate = api.CountsWhenLate || timesSent > 1;
        bool isOutdated = isLate && api.NeedsMasterData && Caches.User.TimesTold != toldBefore;
        api.AcceptAnswer();
        if (api is { IsSilent: false, NeedsMasterData: true }) answers.Heard++;
        if (isOutdated) CacheEvents.Instance.Doubted.SafeInvoke();
        api.OnCompleted();
        onAnswer.SafeInvoke();
    }

    IEnumerator CheckNewMasterData(IApiDataHelper master)
    {
        int latest = api.Response.masterDataLatestId;
        if (master.HasNewMasterVersion(latest)) yield return new WaitWhile(() => master.IsGetAllMasterDataApiRunning);
        // In a routine of its own: a refusal that stops it must not lose the answer that has come already.
        if (master.HasNewMasterVersion(latest)) yield return GlobalCoroutine.Instance.StartCoroutine(master.UpdateAllMasterData());
    }

    static bool Parses(Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            return false;
        }
    }
}
