namespace Quillmoor.Screens;

/// <summary>
/// The calls that tell what the home and every other screen rely on. One that is refused leaves a gap, so it is made again by
/// <see cref="Repeat"/>. The player hears of its first failure only.
/// </summary>
sealed class HomeCalls
{
    readonly List<Func<IEnumerator>> lasting = [];
    readonly List<Func<IEnumerator>> refused = [];

    /// <param name="create">Makes the call, once for each time that it is sent.</param>
    /// <param name="take">Shows its answer, also while the player is at home.</param>
    /// <param name="isForArrival">What it asks makes sense only when the player comes home.</param>
    public IEnumerator Send<TRequest, TResponse>(
        Func<ApiBase<TRequest, TResponse>> create, Action<TResponse>? take = null, bool isForArrival = false)
        where TRequest : ApiRequest, new()
        where TResponse : class, new()
    {
        if (!isForArrival) lasting.Add(Again);
        return Try(isRepeat: false);

        IEnumerator Again() => Try(isRepeat: true);

        IEnumerator Try(bool isRepeat)
        {
            var call = create();
            call.IsSilent = isRepeat;
            return call.SendRequest(take, cleanUp: () =>
            {
                if (!call.Succeeded) refused.Add(Again);
            });
        }
    }

    /// <summary>Asks for everything anew.</summary>
    public IEnumerator Renew()
    {
        refused.RemoveAll(lasting.Contains);
        var left = new Queue<Func<IEnumerator>>(lasting);
        try
        {
            while (left.TryDequeue(out var send)) yield return send();
        }
        finally
        {
            // An egg's show may take the page away in the middle.
            refused.AddRange(left);
        }
    }

    public IEnumerator Repeat()
    {
        foreach (var send in refused.ToArray())
            if (refused.Remove(send)) yield return send();
    }
}
