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
        [.. parties.SelectMany(StarSlots).Distinct().Select(player.Stars.Find).OfType<UserStarModel>()];

    /// <summary>Every player has every formation, at level 1 until it is raised.</summary>
    public UserFormationModel[] Formations() =>
    [
        .. player.Content.Monsters.Formations.Select(formation =>
            player.Formations.Find(formation.id)
                ?? new UserFormationModel { id = (ulong)formation.id, formationId = formation.id, level = 1 }),
    ];

    /// <summary>Saving to a linked type ends the link.</summary>
    public UserMonsterPartyModel Save(UserMonsterPartyModel party)
    {
        Check(party);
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

    static ulong[] StarSlots(UserMonsterPartyModel party) => party.equippedUserStarEvolutionMonsterIds;

    static int IdOf(MonsterPartyType type, int number) => (int)type * 10 + number;

    IEnumerable<UserMonsterPartyModel> Saved(MonsterPartyType type) => player.SavedParties.Where(party => party.partyType == type);

    static UserMonsterPartyModel Mirror(UserMonsterPartyModel party, MonsterPartyType type)
    {
        var mirror = WireJson.Copy(party);
        mirror.id = IdOf(type, party.partyNumber);
        mirror.partyType = type;
        return mirror;
    }

    void Check(UserMonsterPartyModel party)
    {
        if (!Enum.IsDefined(party.partyType) || party.partyNumber is < 1 or > PartyLineup.MostOfAType)
            throw Refusal.Invalid("There is no such party.");
        if (!player.Content.Monsters.Formations.Has(party.formationId)) throw Refusal.Invalid("There is no such formation.");

        var before = Of(party.partyType).FirstOrDefault(saved => saved.partyNumber == party.partyNumber) ?? new();
        if (MonstersIn(party).Count(MonsterBox.IsResident) != CountNamed(party.userMonsterIds, before.userMonsterIds, player.Monsters))
            throw Refusal.Invalid("Each monster must be in the player's box, and stand in one slot only.");

        int kinds = StarsIn(party).DistinctBy(star => star.starEvolutionMonsterId).Count();
        if (kinds != CountNamed(StarSlots(party), StarSlots(before), player.Stars))
            throw Refusal.Invalid("Each star must be the player's, and the only one of its kind.");
    }

    /// <summary>Without those who have left the tables since they were saved: they keep their places.</summary>
    static int CountNamed<TRow>(ulong[] ids, ulong[] before, PlayerRows<TRow> owned) where TRow : class =>
        ids.Count(id => id != 0 && (owned.Find(id) is not null || !before.Contains(id)));
}
