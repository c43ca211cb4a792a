using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The page of a lobby, which stays true while others fight on.</summary>
public abstract class LobbyState<TOwner>(TOwner owner) : StateBase<TOwner>(owner) where TOwner : IStateOwner
{
    PvpMainMenuDefenceSuccessContext? defence;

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

    /// <summary>
    /// Asks anew for a page that is open. The call goes on if the player leaves it: what the defenders have won is told only once.
    /// </summary>
    protected static IEnumerator AskToTheEnd(IEnumerator call)
    {
        var asking = GlobalCoroutine.Instance.StartCoroutine(BeforeAnyMatch(call));
        yield return new WaitWhile(() => !asking.IsDone);
    }

    /// <summary>Tells what the player's defence has earned since they last heard of it. The result ends when they have read it.</summary>
    /// <param name="untold">That of the lobby's own matches.</param>
    /// <param name="rate">The rate as it is now.</param>
    protected IWait? TellOfDefence(DefenceGain untold, int rate)
    {
        int gain = untold.Take();
        if (defence is { IsOnScreen: true }) defence.Follow(rate);
        else if (gain > 0) defence = ShowOver(new PvpMainMenuDefenceSuccessContext(gain) { RateBefore = rate - gain });
        return defence;
    }
}
