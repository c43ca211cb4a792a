namespace Quillmoor.Screens;

/// <summary>
/// The calls that tell what the home and every other screen rely on. One that is refused leaves a gap, so it is kept, and made again
/// by <see cref="Repeat"/>. The player hears of its first failure only.
/// </summary>
sealed class HomeCalls
{
    readonly List<Func<IEnumerator>> refused = [];

    public IEnumerator Send<TRequest, TResponse>(
        Func<ApiBase<TRequest, TResponse>> create, Action<TResponse>? take = null, bool isRepeat = false)
        where TRequest : ApiRequest, new()
        where TResponse : class, new()
    {
        var call = create();
        call.IsSilent = isRepeat;
        return call.SendRequest(take, cleanUp: () =>
        {
            if (!call.Succeeded) refused.Add(() => Send(create, take, isRepeat: true));
        });
    }

    public IEnumerator Repeat()
    {
        foreach (var send in refused.ToArray())
            if (refused.Remove(send)) yield return send();
    }
}
