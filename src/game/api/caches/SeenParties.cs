using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>
/// Saved parties as the player has been shown them. Another device may change them at any time, so whoever is about to use one, or to
/// replace it, looks again first.
/// </summary>
public sealed class SeenParties
{
    readonly Action show;
    readonly (MonsterPartyType Type, int Number)[] parties;
    readonly string[] seen;

    /// <param name="show">Shows them anew, as the cache has them.</param>
    /// <param name="parties">Each by its type and its number, from 1.</param>
    public SeenParties(Action show, params IEnumerable<(MonsterPartyType Type, int Number)> parties)
    {
        this.show = show;
        this.parties = [.. parties];
        seen = Describe();
    }

    /// <summary>As far as this device knows by now.</summary>
    public bool HaveChanged => !Describe().SequenceEqual(seen);

    /// <param name="goOn">They are still the same, or the server can't be asked.</param>
    /// <param name="tell">They have changed, and are shown as they are now. Gets the words for it.</param>
    public IEnumerator UnlessChanged(Action goOn, Action<string> tell)
    {
        yield return MonsterPartyListApi.Again(parties.Select(party => party.Type).Distinct()).SendConnecting();
        if (HaveChanged)
        {
            show();
            tell(Texts.Get(parties.Length == 1 ? "PARTY_CHANGED" : "PARTIES_CHANGED"));
        }
        else
        {
            goOn();
        }
    }

    string[] Describe() => Array.ConvertAll(parties, party =>
        User.GetUserMonsterPartyByTypeAndPartyNumber(party.Type, party.Number) is { } saved
            ? string.Join<ulong>(' ', [(ulong)saved.formationId, .. saved.userMonsterIds, .. saved.equippedUserStarEvolutionMonsterIds])
            : "");
}
