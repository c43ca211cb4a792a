using System.Reflection;

namespace Quillmoor.Api;

/// <summary>What all endpoints share, whatever they send and receive. An object is filled, and then makes one call.</summary>
public abstract class ApiBase
{
    private protected ApiBase() => Declaration = PerseAttribute();

    public ApiPathAttribute Declaration { get; }
    public string Path => Declaration.Path;
    public HttpMethod Medhod => Declaration.Method;
    public bool IgnoreErrorHandling => Declaration.IgnoreErrorHandling;
    public bool IgnoreRetry => Declaration.IgnoreRetry;

    /// <summary>
    /// For a call that the game makes by itself, and again later. The player hears nothing of its failures, and it is asked
    /// anew if something that the player does has overtaken it.
    /// </summary>
    public bool IsSilent { get; set; }

    /// <summary>
    /// For a call whose loss would cost the player something, so that its caller asks whether to send it again. It then ends without an
    /// answer where others lead to the title in the end. The same object must be sent again: the server may have carried it out already.
    /// </summary>
    public bool HasOwnQuestion { get; set; }

    /// <summary>What the caller offers against the refusal with this code. It takes the place of the notice.</summary>
    public (int Code, Action Offer)? Remedy { get; set; }

    /// <summary>The last envelope that came.</summary>
    public ApiResponse Response { get; private set; } = new();

    /// <summary>The status of the last envelope. It reads Success even when none has come: ask <see cref="Succeeded"/>.</summary>
    public StatusCode StatusCode { get; set; } = StatusCode.Success;

    public ErrorType ErrorType { get; set; }

    /// <summary>Whether the server has said yes, and its answer is in the caches.</summary>
    public bool Succeeded { get; private protected set; }

    public Action<StatusCode>? Failed { get; set; }
    public Action? Completed { get; set; }

    /// <summary>
    /// The same in every attempt, so that the server carries out a repeated request only once. A call that is asked anew gets another.
    /// </summary>
    internal string Hash { get; set; } = ApiHeaders.NewRequestHash();

    internal int RetryFlagCount { get; set; }

    /// <summary>
    /// Whether its answer waits for newer master data, whose rows it may name. Not for what fetches that data, and what logs in for it:
    /// they would wait for themselves. An answer that names no row tells nothing of the player, so it neither overtakes others nor is too old.
    /// </summary>
    protected internal virtual bool NeedsMasterData => true;

    /// <summary>
    /// Whether an answer counts that others have overtaken. A silent call is usually sent anew then, as its answer may be out of date. But
    /// the report of hatched eggs, for one, must not reach the server twice. So its late answer counts, and what the player owns is fetched
    /// again, in case something newer was written over. That is needed as well after feeding a star, whose answer doesn't say what is left:
    /// the game takes the meal away itself, from a box that may have been told anew meanwhile.
    /// </summary>
    protected internal virtual bool CountsWhenLate => false;

    protected internal virtual UserLoginApi CreateReloginApi() => new();

    protected internal virtual void OnFailed(StatusCode error) => Failed.SafeInvoke(error);

    protected internal virtual void OnCompleted() => Completed.SafeInvoke();

    internal void Receive(ApiResponse envelope)
    {
        Response = envelope;
        StatusCode = (StatusCode)envelope.status;
        ErrorType = (ErrorType)envelope.type;
    }

    internal abstract byte[] WriteRequest();

    /// <summary>Reads the answer's JSON; no bytes leave an empty answer.</summary>
    internal abstract void ReadAnswer(byte[] json);

    /// <summary>Lets the answer change the caches.</summary>
    internal abstract void AcceptAnswer();

    /// <summary>Lets the request end the battle on another device for which it was refused.</summary>
    internal abstract void AgreeToEndBattle();

    ApiPathAttribute PerseAttribute() =>
        GetType().GetCustomAttribute<ApiPathAttribute>() ?? throw new InvalidOperationException($"{GetType().Name} needs an [ApiPath].");
}

/// <summary>An endpoint: with its [ApiPath] it says where to, what goes out, what comes back and what that changes.</summary>
public abstract class ApiBase<TRequest, TResponse> : ApiBase
    where TRequest : ApiRequest, new()
    where TResponse : class, new()
{
    public TRequest Request { get; } = new() { skipGetMasterData = ShellServices.Navigation is not null };

    /// <summary>What the server has answered; empty until then.</summary>
    public TResponse Answer { get; private set; } = new();

    public Action<TResponse>? Success { get; set; }

    /// <summary>The ordinary way to call.</summary>
    /// <param name="onSuccess">Runs only if the server says yes, after the caches have taken the answer.</param>
    /// <param name="cleanUp">Runs last, however the call ends: also without an answer, and when the routine is stopped.</param>
    /// <param name="onNgWord">Takes the place of the dialog about a forbidden word.</param>
    public IEnumerator SendRequest(Action<TResponse>? onSuccess = null, Action? cleanUp = null, Action? onNgWord = null)
    {
        try
        {
            yield return new ApiCall(this, onAnswer: null, onNgWord).Send(retryFlag: false);
            if (Succeeded) onSuccess.SafeInvoke(Answer);
        }
        finally
        {
            cleanUp.SafeInvoke();
        }
    }

    /// <summary>The ordinary way to call, behind the connecting indicator.</summary>
    public IEnumerator SendConnecting(Action<TResponse>? onSuccess = null)
    {
        using (ShellServices.Connecting?.Hold()) yield return SendRequest();
        if (Succeeded) onSuccess.SafeInvoke(Answer);
    }

    /// <summary>For the few callers that want to hear of a refusal too. The callback runs at most once, and may not run at all.</summary>
    public IEnumerator SendRequest(
        Action<StatusCode, TResponse> completedCallback, bool retryFlag = false, Action? onErrorCallback = null) =>
        new ApiCall(this, () => completedCallback(StatusCode, Answer), onErrorCallback).Send(retryFlag);

    /// <summary>Writes the answer into the caches. An endpoint that ignores error handling gets its refusals here too.</summary>
    protected virtual void OnSuccess(TResponse answer)
    {
    }

    internal sealed override byte[] WriteRequest() => WireJson.WriteBytes(Request);

    internal sealed override void ReadAnswer(byte[] json) => Answer = json.Length == 0 ? new() : WireJson.Read<TResponse>(json);

    internal sealed override void AcceptAnswer()
    {
        OnSuccess(Answer);
        Succeeded = StatusCode == StatusCode.Success;
        Success.SafeInvoke(Answer);
    }

    internal sealed override void AgreeToEndBattle()
    {
        if (Request is AgreedRequest request) request.endsBattle = true;
        Hash = ApiHeaders.NewRequestHash();
    }
}
