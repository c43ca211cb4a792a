using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Asks the server for an opponent. Nothing has been paid yet, so the player may still turn back.</summary>
public sealed class PartyStatePvPMatching(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    /// <summary>A server on the same machine answers at once, and the page would only flash by with its button.</summary>
    const float ShortestSeconds = 1.5f;

    protected override void OnEnter(object? argument)
    {
        Hub.Header.Close();
        Pvp.SetIsToPvpMatching(false);
        Show(new PvPMatchingContext { SelectCancelEvent = Owner.CancelMatch });
        Run(Matching());
    }

    IEnumerator Matching()
    {
        var shortest = new WaitForSeconds(ShortestSeconds);
        yield return new WaitWhile(() => Pvp.IsLobbyAsking);
        var search = PvpMatching.Search();
        yield return search.SendRequest();
        if (!search.Succeeded)
        {
            Owner.CancelMatch();
            yield break;
        }

        yield return shortest;
        Owner.ChangeState(PartyStateType.PvpPartySelect);
    }
}
