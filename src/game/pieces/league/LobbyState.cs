using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The page of a lobby, which stays true while others fight on.</summary>
public abstract class LobbyState<TOwner>(TOwner owner) : StateBase<TOwner>(owner) where TOwner : IStateOwner
{
    PvpMainMenuDefenceSuccessContext? defence;

    /// <summary>What the player has read of their defence's gain, until the server has heard of it.</summary>
    int gainRead;

    /// <summary>Whether the player is busy with something that no notice should cover.</summary>
    protected abstract bool HoldsNoticesBack { get; }

    /// <summary>Makes the search for an opponent wait for the calls: the answer to a lobby takes back a match that is being made.</summary>
    protected static IEnumerator BeforeAnyMatch(IEnumerator calls)
    {
        var cache = Pvp;
        cache.LobbiesAsking++;
        try
        {
            yield return calls;
        }
        finally
        {
            cache.LobbiesAsking--;
        }
    }

    /// <summary>Asks anew for a page that is open. The call goes on if the player leaves it, so that a search still waits for it.</summary>
    protected IEnumerator AskAgain<TRequest, TResponse>(PageCalls calls, NoticeApi<TRequest, TResponse> lobby)
        where TRequest : NoticeRequest, new()
        where TResponse : class, new()
    {
        lobby.Request.read = gainRead;
        var asking = GlobalCoroutine.Instance.StartCoroutine(BeforeAnyMatch(calls.Ask(lobby)));
        yield return new WaitWhile(() => !asking.IsDone);
        if (lobby.Succeeded) gainRead = 0;
    }

    /// <summary>Tells what the player's defence has earned, and the server that they have read it.</summary>
    protected IEnumerator TellOfDefence(int gain)
    {
        while (HoldsNoticesBack) yield return null;
        if (defence is { IsOnScreen: true })
        {
            defence.Follow(gain);
            yield break;
        }
        if (gain == 0) yield break;

        defence = ShowOver(new PvpMainMenuDefenceSuccessContext(gain));
        yield return defence;
        gainRead = defence.Gain;
        if (gainRead > 0) yield return Load();
    }

    /// <summary>Tells of each rated match that the player has left, and the server that they have read it: then it takes the penalty.</summary>
    /// <param name="ask">Makes the question, once for each time that it is sent.</param>
    /// <param name="noticeIn">What its answer tells; null for nothing.</param>
    protected IEnumerator TellOfLeaving<TRequest, TResponse>(
        Func<NoticeApi<TRequest, TResponse>> ask, Func<TResponse, LeavingNotice?> noticeIn)
        where TRequest : NoticeRequest, new()
        where TResponse : class, new()
    {
        int read = 0;
        while (true)
        {
            var question = ask();
            question.Request.read = read;
            yield return question.SendConnecting();
            if (!question.Succeeded || noticeIn(question.Answer) is not { } notice) break;
            yield return notice.Open();
            read = notice.Count;
        }
        if (read > 0) yield return Load(); // Rate, place, crown and streak follow.
    }
}
