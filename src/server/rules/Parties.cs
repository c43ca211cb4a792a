namespace Quillmoor.Server;

/// <summary>
/// Three parties of each type. An arena type can be linked to its arena's first attack type, and then mirrors that one's parties.
/// </summary>
sealed class Parties(Player player)
{
    public UserMonsterPartyModel Owned(int id) => player.SavedParties.Find(id) ?? throw Refusal.Invalid("The player has no such party.");

    public IEnumerable<UserMonsterPartyModel> Of(MonsterPartyType type) => player.PartyLinks.Find((long)type) is { } link
        ? Saved(link.originalPartyType).Select(party => Mirror(party, type))
        : Saved(type);

    public UserMonsterModel[] MonstersIn(params IEnumerable<UserMonsterPartyModel> parties) =>
        [.. parties.SelectMany(party => party.userMonsterIds).Distinct().Select(player.Monsters.Find).OfType<UserMonsterModel>()];

    public UserStarModel[] StarsIn(params IEnumerable<UserMonsterPartyModel> parties) =>
        [.. parties.SelectMany(party => party.equippedUserStarEvolutionMonsterIds).Distinct().Select(player.Stars.Find).OfType<UserStarModel>()];

    /// <summary>Every player has every formation, at level 1 until it is raised.</summary>
    public UserFormationModel[] Formations() =>
    [
        .. player.Content.Monsters.Formations.Select(formation =>
            player.Formations.Find(formation.id)
                ?? new UserFormationModel { id = (ulong)formation.id, formationId = formation.id, level = 1 }),
    ];

    /// <summary>Saving to a linked type ends the link. What a player asks for must keep to the <see cref="PartyRules"/>.</summary>
    public UserMonsterPartyModel Save(UserMonsterPartyModel party)
    {
        if (player.PartyLinks.Find((long)party.partyType) is { } link) player.PartyLinks.Remove(link);

        party.id = IdOf(party.partyType, party.partyNumber);
        var saved = player.SavedParties.FindOrAdd(party.id, () => party);
        saved.Update(party);
        return saved;
    }

    /// <summary>Saves the first five of these monsters as a party.</summary>
    public UserMonsterPartyModel Line(MonsterPartyType type, int number, IEnumerable<UserMonsterModel> monsters)
    {
        var party = new UserMonsterPartyModel { partyType = type, partyNumber = number, formationId = FormationModel.FirstId };
        party.PlaceMonsters([.. monsters.Select(monster => monster.id)]);
        return Save(party);
    }

    /// <summary>For monsters that are about to leave the box.</summary>
    public void RequireNotInParty(IEnumerable<ulong> monsterIds)
    {
        if (player.SavedParties.SelectMany(party => party.userMonsterIds).Intersect(monsterIds).Any())
            throw Refusal.Notify(RefusalCode.MonsterInParty, "A party needs this monster.");
    }

    public void Link(MonsterPartyType type)
    {
        var original = type switch
        {
            MonsterPartyType.PvpAttack2 or MonsterPartyType.PvpDefense => MonsterPartyType.PvpAttack1,
            MonsterPartyType.EventArenaAttack2 or MonsterPartyType.EventArenaDefense => MonsterPartyType.EventArenaAttack1,
            _ => throw Refusal.Invalid("This type of party can't be linked."),
        };
        foreach (var party in Saved(type)) player.SavedParties.Remove(party);
        player.PartyLinks.FindOrAdd(
            (long)type, () => new() { id = (int)type, userId = (int)player.Id, partyType = type, originalPartyType = original });
    }

    static int IdOf(MonsterPartyType type, int number) => (int)type * 10 + number;

    IEnumerable<UserMonsterPartyModel> Saved(MonsterPartyType type) => player.SavedParties.Where(party => party.partyType == type);

    static UserMonsterPartyModel Mirror(UserMonsterPartyModel party, MonsterPartyType type)
    {
        var mirror = WireJson.Copy(party);
        mirror.id = IdOf(type, party.partyNumber);
        mirror.partyType = type;
        return mirror;
    }
}
