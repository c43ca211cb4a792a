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
    public static IEnumerator FetchPartiesAndLeader()
    {
        yield return MonsterPartyListApi.Of(MonsterPartyType.Quest).SendRequest();
        yield return MonsterPartyListApi.Of(VersusParties.Pvp.Types).SendRequest();
        yield return MonsterPartyListApi.Of(VersusParties.EventArena.Types).SendRequest();
        yield return new FriendGetLeaderMonsterApi { Request = { isOwn = true } }.SendRequest();
    }

    /// <summary>
    /// For the ways to a choice of whom to give away. If the parties or the leader could not be fetched when the scene opened, they are
    /// asked for again.
    /// </summary>
    /// <param name="goOn">Runs only once the parties of every type are known.</param>
    public static IEnumerator RequireParties(Action goOn)
    {
        if (Caches.User is not { KnowsAllParties: true, KnowsLeader: true })
            using (new ConnectingScope()) yield return FetchPartiesAndLeader();
        if (Caches.User.KnowsAllParties) goOn();
    }

    /// <summary>Names the parties of every type in which it stands, a line for each; empty for none.</summary>
    public static string NamePartiesOf(UserMonsterModel monster) => string.Join(
        '\n', Caches.User.GetUserMonsterParties().Where(party => party.userMonsterIds.Contains(monster.id)).Select(NameOf));

    public bool HasAny(OwnedFacts member) => PartiesOf(member).Any();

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

    static string NameOf(UserMonsterPartyModel party)
    {
        var type = party.partyType;
        if (type == MonsterPartyType.Quest) return Texts.Format("PARTY_OF_QUESTS", party.partyNumber);
        return VersusParties.Pvp.Types.Contains(type)
            ? Texts.Format("PARTY_OF_VERSUS", VersusParties.Pvp.NameOf(type), party.partyNumber)
            : Texts.Format("PARTY_OF_ARENA", VersusParties.EventArena.NameOf(type));
    }

    IEnumerable<UserMonsterPartyModel> PartiesOf(OwnedFacts member) => parties.Where(
        party => (member is StarFacts ? party.equippedUserStarEvolutionMonsterIds : party.userMonsterIds).Contains(member.Id));
}
