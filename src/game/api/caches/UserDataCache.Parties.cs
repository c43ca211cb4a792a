namespace Quillmoor.Api;

public sealed partial class UserDataCache
{
    readonly List<UserMonsterPartyModel> parties = [];
    readonly List<UserMonsterPartyCopyModel> partyCopies = [];
    readonly List<UserFormationModel> formations = [];

    public UserMonsterPartyModel? GetUserMonsterParty(int id) => parties.Find(party => party.id == id);
    public UserMonsterPartyModel[] GetUserMonsterParties() => [.. parties];
    public UserMonsterPartyModel? GetUserMonsterPartyByType(MonsterPartyType type) => parties.Find(party => party.partyType == type);

    public UserMonsterPartyModel? GetUserMonsterPartyByTypeAndPartyNumber(MonsterPartyType type, int partyNumber) =>
        parties.Find(party => party.partyType == type && party.partyNumber == partyNumber);

    public void UpdateUserMonsterParties(UserMonsterPartyModel[] received) => received.ForEach(UpdateUserMonsterParty);
    public void UpdateUserMonsterParty(UserMonsterPartyModel? party) => parties.Merge(party, row => (row.partyType, row.partyNumber));
    public void RemoveUserMonsterParty(MonsterPartyType type) => parties.RemoveAll(party => party.partyType == type);

    /// <summary>The type whose party this type uses; -1 when it has its own.</summary>
    public int GetUserMonsterPartyCopy(MonsterPartyType type) =>
        (int?)partyCopies.Find(copy => copy.partyType == type)?.originalPartyType ?? -1;

    public void UpdateUserMonsterPartyCopies(UserMonsterPartyCopyModel[]? received)
    {
        partyCopies.Clear();
        received?.ForEach(UpdateUserMonsterPartyCopy);
    }

    public void UpdateUserMonsterPartyCopy(UserMonsterPartyCopyModel copy) => partyCopies.Merge(copy, row => row.partyType);
    public void RemoveUserMonsterPartyCopy(MonsterPartyType type) => partyCopies.RemoveAll(copy => copy.partyType == type);

    public UserFormationModel? GetUserFormation(ulong id) => formations.Find(formation => formation.id == id);
    public UserFormationModel? GetUserFormationByFormationId(int id) => formations.Find(formation => formation.formationId == id);
    [UnusedByGame] public List<UserFormationModel> GetUserFormations() => formations;
    public void UpdateUserFormations(UserFormationModel[] received) => formations.MergeAll(received, row => row.id);
}
