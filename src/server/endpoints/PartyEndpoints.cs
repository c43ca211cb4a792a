namespace Quillmoor.Server;

/// <summary>Parties and the formations they stand in.</summary>
sealed class PartyEndpoints(Player player)
{
    Table<FormationLevelModel> Levels => player.Content.Monsters.FormationLevels;

    [Post("/monsterParty/list")]
    public MonsterPartyListResponse List(MonsterPartyListRequest request)
    {
        var types = PackedList.Integers(request.partyType).Select(type => (MonsterPartyType)type).Where(Enum.IsDefined).Distinct();
        UserMonsterPartyModel[] parties = [.. types.SelectMany(player.Parties.Of)];
        return new()
        {
            userMonsterParties = parties,
            userMonsters = player.Parties.MonstersIn(parties),
            userStarEvolutionMonsters = [.. player.Stars],
            userMonsterPartyCopyList = [.. player.PartyLinks],
            userFormations = player.Parties.Formations(),
            formationMaxLevel = Levels.Max(row => row.level),
        };
    }

    /// <summary>The request has the fields of a party, apart from its id.</summary>
    [Post("/monsterParty/save")]
    public MonsterPartySaveResponse Save(UserMonsterPartyModel party)
    {
        new PartyRules(player).Check(party);
        return new() { userMonsterParty = player.Parties.Save(party) };
    }

    [Post("/monsterParty/copy")]
    public void Link(MonsterPartyCopyRequest request) => player.Parties.Link(request.partyType);

    /// <summary>The gold is spent on a failed try too.</summary>
    [Post("/formation/tryToLevelUp")]
    public FormationTryToLevelUpResponse RaiseFormation(FormationTryToLevelUpRequest request)
    {
        var formation = Array.Find(player.Parties.Formations(), owned => owned.id == request.userFormationId)
            ?? throw Refusal.Invalid("The player has no such formation.");
        if (request.level != 0 && request.level != formation.level) throw Refusal.Invalid("The player was told another level's price.");
        var levels = Levels.Where(row => row.formationId == formation.formationId).ToDictionary(row => row.level);
        if (!levels.ContainsKey(formation.level + 1)) throw Refusal.Invalid("The formation is at its highest level.");

        player.Belongings.Take(new Reward(GameObjectType.Gold, 0, levels[formation.level].needGoldToTryLevelUp));
        bool success = player.Chance.Next(100) < levels[formation.level].levelUpSuccessRate;
        if (success)
        {
            player.Formations.FindOrAdd(formation.formationId, () => formation).level++;
            player.Missions.Count(MissionActionType.UpgradeFormation);
        }
        return new() { userFormation = formation, success = success, user = player.User() };
    }
}
