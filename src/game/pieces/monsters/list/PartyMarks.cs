namespace Quillmoor.Screens;

/// <summary>Tells cells in which parties their monster stands or their star is worn, by the cached parties.</summary>
public sealed class PartyMarks
{
    static readonly MonsterPartyType[] PvpTypes = [MonsterPartyType.PvpDefense, MonsterPartyType.PvpAttack2, MonsterPartyType.PvpAttack1];

    readonly UserMonsterPartyModel[] parties = Caches.User.GetUserMonsterParties();

    /// <summary>Whether the mark of a ranked party goes before that of a quest party, as for a player who comes from there.</summary>
    public bool PrefersPvp { get; init; } = Caches.Pvp.GetIsFromPvPPartySelect();

    /// <summary>Of several ranked parties, whether the lowest number shows; else the last of <see cref="PvpNumbersOf"/>.</summary>
    public bool PrefersLowestNumber { get; init; }

    /// <summary>
    /// Parties of every type, since nobody who stands in one can be fed to another, and the leader, who isn't to be given away unawares.
    /// </summary>
    /// <param name="onAllKnown">Runs unless a party call has failed.</param>
    public static IEnumerator FetchPartiesAndLeader(Action? onAllKnown = null)
    {
        MonsterPartyListApi[] calls =
        [
            MonsterPartyListApi.Of(MonsterPartyType.Quest),
            MonsterPartyListApi.Of(VersusParties.Pvp.Types),
            MonsterPartyListApi.Of(VersusParties.EventArena.Types),
        ];
        foreach (var call in calls) yield return call.SendRequest();
        yield return new FriendGetLeaderMonsterApi { Request = { isOwn = true } }.SendRequest();
        if (Array.TrueForAll(calls, call => call.Succeeded)) onAllKnown.SafeInvoke();
    }

    /// <summary>Sets one mark at most: a party's, or else the lock.</summary>
    public void Mark(MonsterCellContext cell)
    {
        var numbers = PvpNumbersOf(cell.Facts).DefaultIfEmpty();
        int pvpNumber = PrefersLowestNumber ? numbers.Min() : numbers.Last();
        var holders = PartiesOf(cell.Facts).Select(party => party.partyType).ToList();

        cell.IsInQuestParty = holders.Contains(MonsterPartyType.Quest) && !(PrefersPvp && pvpNumber != 0);
        cell.MarkPvpParty(cell.IsInQuestParty ? 0 : pvpNumber);
        cell.IsInArenaParty = holders.Count > 0 && holders.TrueForAll(type => type >= MonsterPartyType.EventArenaAttack1);
        cell.IsLocked = cell.Facts.IsLock && !cell.IsInAnyParty;
    }

    /// <summary>The numbers of the ranked parties that hold it: the defenders', then those of the second attack and of the first.</summary>
    public IEnumerable<int> PvpNumbersOf(OwnedFacts member) =>
        from type in PvpTypes
        from number in PartiesOf(member).Where(party => party.partyType == type).Select(party => party.partyNumber).Order()
        select number;

    IEnumerable<UserMonsterPartyModel> PartiesOf(OwnedFacts member) => parties.Where(
        party => (member is StarFacts ? party.equippedUserStarEvolutionMonsterIds : party.userMonsterIds).Contains(member.Id));
}
