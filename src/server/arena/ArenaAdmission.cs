namespace Quillmoor.Server;

/// <summary>Keeps the player's arena parties within the rules of the event on show.</summary>
sealed class ArenaAdmission(Player player, TeamRules rules)
{
    public static readonly MonsterPartyType[] PartyTypes =
        [MonsterPartyType.EventArenaAttack1, MonsterPartyType.EventArenaAttack2, MonsterPartyType.EventArenaDefense];

    MonsterTables Tables => player.Content.Monsters;

    IEnumerable<UserMonsterPartyModel> SavedParties => player.SavedParties.Where(party => PartyTypes.Contains(party.partyType));

    /// <summary>The monsters that the event admits. Unless it allows several of one group, only the first of each.</summary>
    public List<UserMonsterModel> Admitted(IEnumerable<UserMonsterModel> monsters)
    {
        List<UserMonsterModel> admitted = [];
        foreach (var monster in monsters)
            if (Admits(monster.monsterId, admitted)) admitted.Add(monster);
        return admitted;
    }

    public void RequireAdmitted(UserMonsterPartyModel party)
    {
        if (Barred(party).Count > 0) throw Refusal.Notify(RefusalCode.ArenaRuleBroken, "The party breaks the event's rules.");
    }

    /// <summary>Takes whoever a new event bars out of the parties.</summary>
    public void RemoveBarred()
    {
        foreach (var party in SavedParties)
            foreach (var monster in Barred(party)) Vacate(party, monster);
    }

    /// <summary>Whether the monster would lose its place in a party by taking that form.</summary>
    public bool Bars(UserMonsterModel monster, int form) => PartiesClosedTo(monster, form).Any();

    /// <summary>Takes a monster that has evolved out of the parties that its form is barred from, and says whether there are any.</summary>
    public bool RemoveIfBarred(UserMonsterModel evolved)
    {
        var closed = PartiesClosedTo(evolved, evolved.monsterId).ToList();
        foreach (var party in closed) Vacate(party, evolved);
        return closed.Count > 0;
    }

    static void Vacate(UserMonsterPartyModel party, UserMonsterModel monster)
    {
        int place = Array.IndexOf(party.userMonsterIds, monster.id);
        party.PlaceMonsters(Without(party.userMonsterIds));
        party.EquipStars(Without(party.equippedUserStarEvolutionMonsterIds));

        ulong[] Without(ulong[] ids) => [.. ids.Select((id, index) => index == place ? 0 : id)];
    }

    bool Admits(int species, IEnumerable<UserMonsterModel> others)
    {
        if (!rules.Allows(Tables.Species[species])) return false;
        if (rules.AllowsKin) return true;
        var kin = Tables.Kin(species);
        return !others.Any(other => kin.Contains(other.monsterId));
    }

    // A form can leave its line, and become kin of somebody who stands there already. That one stays.
    IEnumerable<UserMonsterPartyModel> PartiesClosedTo(UserMonsterModel monster, int form) =>
        from party in SavedParties
        let members = player.Parties.MonstersIn(party)
        where members.Contains(monster) && !Admits(form, members.Where(other => other != monster))
        select party;

    List<UserMonsterModel> Barred(UserMonsterPartyModel party)
    {
        var members = player.Parties.MonstersIn(party);
        return [.. members.Except(Admitted(members))];
    }
}
