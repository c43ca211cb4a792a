using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The page of a lobby, which stays true while others fight on.</summary>
public abstract class LobbyState<TOwner>(TOwner owner) : StateBase<TOwner>(owner) where TOwner : IStateOwner
{
    PvpMainMenuDefenceSuccessContext? defence;

    /// <summary>Makes the search for an opponent wait for the calls: the answer to a lobby takes back a match that is being made.</summary>
    protected static IEnumerator BeforeAnyMatch(IEnumerator calls)
    {
        Pvp.IsLobbyAsking = true;
        try
        {
            yield return calls;
        }
        finally
        {
            Pvp.IsLobbyAsking = false;
        }
    }

    /// <summary>Tells what the player's defence has earned since they last heard of it. The result ends when they have read it.</summary>
    /// <param name="gain">What the server tells, once.</param>
    /// <param name="rate">The rate as it is now.</param>
    protected IWait? TellOfDefence(int gain, int rate)
    {
        if (defence is { IsOnScreen: true }) defence.Follow(rate);
        else if (gain > 0) defence = ShowOver(new PvpMainMenuDefenceSuccessContext(gain) { RateBefore = rate - gain });
        return defence;
    }
}
