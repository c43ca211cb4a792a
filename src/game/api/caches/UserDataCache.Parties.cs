/*
 * Holds the player's monster parties, the links by which one party type uses another's party, and
 * the formations, all in lists in memory that answers from the server fill. Parties arrive either
 * as whole lists for some types, which also drop what is gone and mark those types as known, or as
 * single rows that are only merged in. A link is just a row here: the party getters do not follow
 * it, so a caller asks for the copy first, as VersusParties.Find does.
 */
namespace Quillmoor.Api;

public sealed partial class UserDataCache
{
    static readonly MonsterPartyType[] PartyTypes = Enum.GetValues<MonsterPartyType>();

    readonly List<UserMonsterPartyModel> parties = [];
    /// <summary>
    /// Kept apart from the parties, because a type without any party must still count as known once
    /// its list has come.
    /// </summary>
    readonly HashSet<int> knownPartyTypes = [];
    readonly List<UserMonsterPartyCopyModel> partyCopies = [];
    readonly List<UserFormationModel> formations = [];

    /// <summary>Until then nobody can tell which monsters are spare.</summary>
    public bool KnowsAllParties => Array.TrueForAll(PartyTypes, type => knownPartyTypes.Contains((int)type));

    public UserMonsterPartyModel? GetUserMonsterParty(int id) => parties.Find(party => party.id == id);
    public UserMonsterPartyModel[] GetUserMonsterParties() => [.. parties];
    /// <summary>
    /// Gives the first match in list order, so a type with several parties needs the lookup by type
    /// and number.
    /// </summary>
    public UserMonsterPartyModel? GetUserMonsterPartyByType(MonsterPartyType type) => parties.Find(party => party.partyType == type);

    public UserMonsterPartyModel? GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType type, int partyNumber) =>
        parties.Find(party => party.partyType == type && party.partyNumber == partyNumber);

    /// <summary>Takes the whole lists of those types. What is missing there has been dropped, perhaps by another device.</summary>
    public void SetUserMonsterParties(List<int> types, UserMonsterPartyModel[] received)
    {
        // Drops only within the given types. With types [1], held parties (1,1), (1,2) and (2,1),
        // and only (1,1) received, (1,2) goes and (2,1) stays.
        parties.RemoveAll(party => types.Contains((int)party.partyType) && !received.Any(row => KeyOf(row) == KeyOf(party)));
        UpdateUserMonsterParties(received);
        knownPartyTypes.UnionWith(types);
    }

    public void UpdateUserMonsterParties(UserMonsterPartyModel[] received) => received.ForEach(UpdateUserMonsterParty);
    public void UpdateUserMonsterParty(UserMonsterPartyModel? party) => parties.Merge(party, KeyOf);
    [UnusedByGame] public void RemoveUserMonsterParty(MonsterPartyType type) => parties.RemoveAll(party => party.partyType == type);

    /// <summary>The type whose party this type uses; -1 when it has its own.</summary>
    public int GetUserMonsterPartyCopy(MonsterPartyType type) =>
        (int?)partyCopies.Find(copy => copy.partyType == type)?.originalPartyType ?? -1;

    public void UpdateUserMonsterPartyCopies(UserMonsterPartyCopyModel[]? received)
    {
        // Clearing first means that null or an empty list removes every link, and each type then
        // has its own parties again.
        partyCopies.Clear();
        received?.ForEach(UpdateUserMonsterPartyCopy);
    }

    public void UpdateUserMonsterPartyCopy(UserMonsterPartyCopyModel copy) => partyCopies.Merge(copy, row => row.partyType);
    public void RemoveUserMonsterPartyCopy(MonsterPartyType type) => partyCopies.RemoveAll(copy => copy.partyType == type);

    public UserFormationModel? GetUserFormation(ulong id) => formations.Find(formation => formation.id == id);
    public UserFormationModel? GetUserFormationByFormationId(int id) => formations.Find(formation => formation.formationId == id);
    [UnusedByGame] public List<UserFormationModel> GetUserFormations() => formations;
    public void UpdateUserFormations(UserFormationModel[] received) => formations.MergeAll(received, row => row.id);

    /// <summary>
    /// Parties are matched by type and number, not by id. The tuple compares by value, which the ==
    /// in SetUserMonsterParties relies on.
    /// </summary>
    static (MonsterPartyType, int) KeyOf(UserMonsterPartyModel party) => (party.partyType, party.partyNumber);
}
