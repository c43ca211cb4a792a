namespace Quillmoor.Shell;

/// <summary>
/// The calls that fetch what a page shows, or what the player owns. If one is refused, or cut short, that is fetched again within a minute:
/// nobody has to remember it.
/// </summary>
/// <param name="hours">The watch by which it is fetched anew.</param>
/// <param name="isSilent">The page is only brought up to date: the player neither waits for it nor hears of a refusal.</param>
public sealed class PageCalls(PeriodWatch hours, bool isSilent)
{
    public bool IsSilent => isSilent;

    /// <summary>Whether the server has said yes to all that it was asked so far.</summary>
    public bool HaveSucceeded { get; private set; } = true;

    /// <param name="show">Runs only if the server says yes, after the caches have taken the answer.</param>
    public IEnumerator Ask<TRequest, TResponse>(ApiBase<TRequest, TResponse> call, Action<TResponse>? show = null)
        where TRequest : ApiRequest, new()
        where TResponse : class, new()
    {
        call.IsSilent = isSilent;
        return call.SendRequest(show, cleanUp: () =>
        {
            if (call.Succeeded) return;
            HaveSucceeded = false;
            hours.TryAgain();
        });
    }
}
