namespace Quillmoor.Battle;

/// <summary>One side of a duel: a player's stored parties, and the units that are made of them.</summary>
public sealed class PvpUserParty
{
    public string Name { get; init; } = "";
    public UserBattleMonsterPartyModel[] UserMonsterParties { get; init; } = [];
    public UserBattleMonsterModel[] UserMonsters { get; init; } = [];
    public UserStarModel[] UserStars { get; init; } = [];
    public UserBattleFormationModel[] UserFormations { get; init; } = [];

    /// <summary>One for each of <see cref="UserMonsterParties"/>, after <see cref="SetupParty"/>.</summary>
    public PvpBattleParty[] PvpBattleParties { get; private set; } = [];

    public int CurrentPartyNumber { get; private set; }

    public int BeatenPartyCount => PvpBattleParties.Count(party => party.State == PvpBattlePartyState.AllDead);

    /// <summary>Makes the units of all parties. The first party becomes the current one; nobody is put on the field.</summary>
    public void SetupParty(BattleContext context, BattleSide side)
    {
        PvpBattleParties =
            [.. UserMonsterParties.Select(party => new PvpBattleParty(party.partyNumber, CreateUnits(context, side, party)))];
        CurrentPartyNumber = GetAliveBattleParty()?.PartyNumber ?? 0;
    }

    public void SetupCurrentParty(PvpBattleParty party) => CurrentPartyNumber = party.PartyNumber;

    public PvpBattleParty? GetCurrentBattleParty() => GetBattleParty(CurrentPartyNumber);

    public PvpBattleParty? GetAliveBattleParty() => FindParty(party => party.State != PvpBattlePartyState.AllDead);

    public PvpBattleParty? GetBattleParty(int partyNumber) => FindParty(party => party.PartyNumber == partyNumber);

    public bool IsAllDead() => BeatenPartyCount == PvpBattleParties.Length;

    public UserBattleMonsterPartyModel? GetUserMosnterPartyByNumber(int number) =>
        UserMonsterParties.Length == 0 ? new() { formationId = FormationModel.FirstId } : Array.Find(UserMonsterParties, party => party.partyNumber == number);

    public UserBattleFormationModel? GetUserFormationByFormationId(int formationId) =>
        Array.Find(UserFormations, formation => formation.formationId == formationId);

    public UserBattleMonsterModel? GetUserMonster(ulong userMonsterId) => Array.Find(UserMonsters, monster => monster.id == userMonsterId);

    public UserStarModel? GetUserStar(ulong userStarId) => Array.Find(UserStars, star => star.id == userStarId);

    /// <summary>How a party stands. Without a record of that formation the level is 0, which has no bonuses.</summary>
    public UserBattleFormationModel FormationOf(PvpBattleParty party)
    {
        int formationId = GetUserMosnterPartyByNumber(party.PartyNumber)?.formationId ?? 0;
        return GetUserFormationByFormationId(formationId) ?? new() { formationId = formationId };
    }

    // A side without parties has an empty one, so that its duel can begin and end like any other.
    PvpBattleParty? FindParty(Predicate<PvpBattleParty> isWanted) =>
        PvpBattleParties.Length == 0 ? new(0, []) : Array.Find(PvpBattleParties, isWanted);

    BattleCharacter?[] CreateUnits(BattleContext context, BattleSide side, UserBattleMonsterPartyModel party)
    {
        var formation = GetUserFormationByFormationId(party.formationId);
        var units = new BattleCharacter?[PartyLineup.MonsterNumber];
        foreach (var (slot, id) in party.userMonsterIds.Index())
        {
            if (id == 0 || GetUserMonster(id) is not { } owned || context.Rules.FindMonster(owned.monsterId) is not { } monster) continue;
            var star = GetUserStar(party.equippedUserStarEvolutionMonsterIds[slot]);
            units[slot] = context.CreateCharacter(side, party.partyNumber, formation, slot, monster, owned, star);
        }
        return units;
    }
}
