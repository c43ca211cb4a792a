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
        foreach (var monster in monsters.Where(monster => rules.Allows(Tables.Species[monster.monsterId])))
        {
            var kin = Tables.Kin(monster.monsterId);
            if (rules.AllowsKin || !admitted.Exists(other => kin.Contains(other.monsterId))) admitted.Add(monster);
        }
        return admitted;
    }

    public void RequireAdmitted(UserMonsterPartyModel party)
    {
        if (Barred(party).Count > 0) throw Refusal.Notify(RefusalCode.ArenaRuleBroken, "The party breaks the event's rules.");
    }

    /// <summary>Takes whoever may no longer be in a party out of it, and says who that was: a new event has come, or one has evolved.</summary>
    public List<UserMonsterModel> RemoveBarred()
    {
        List<UserMonsterModel> removed = [];
        foreach (var party in SavedParties)
        {
            var barred = Barred(party);
            foreach (var monster in barred) Vacate(party, Array.IndexOf(party.userMonsterIds, monster.id));
            removed.AddRange(barred);
        }
        return removed;
    }

    static void Vacate(UserMonsterPartyModel party, int place)
    {
        party.PlaceMonsters(Without(party.userMonsterIds));
        party.EquipStars(Without(party.equippedUserStarEvolutionMonsterIds));

        ulong[] Without(ulong[] ids) => [.. ids.Select((id, index) => index == place ? 0 : id)];
    }

    List<UserMonsterModel> Barred(UserMonsterPartyModel party)
    {
        var members = player.Parties.MonstersIn(party);
        return [.. members.Except(Admitted(members))];
    }
}
