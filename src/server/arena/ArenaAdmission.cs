namespace Quillmoor.Server;

/// <summary>Keeps the player's arena parties within the rules of the event on show.</summary>
sealed class ArenaAdmission(Player player, TeamRules rules)
{
    public static readonly MonsterPartyType[] PartyTypes =
        [MonsterPartyType.EventArenaAttack1, MonsterPartyType.EventArenaAttack2, MonsterPartyType.EventArenaDefense];

    MonsterTables Tables => player.Content.Monsters;

    /// <summary>Those of them who may stand together. Of kin, the first stays.</summary>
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

    public void InsistOn(UserMonsterPartyModel party)
    {
        if (Barred(party).Count > 0) throw Refusal.Notify(RefusalCode.ArenaRuleBroken, "The party breaks the event's rules.");
    }

    /// <summary>Takes out of the parties whoever may no longer stand there: a new event has come, or they have evolved.</summary>
    /// <returns>Who has had to leave.</returns>
    public HashSet<UserMonsterModel> SendOffBarred()
    {
        HashSet<UserMonsterModel> gone = [];
        foreach (var party in player.SavedParties.Where(party => PartyTypes.Contains((MonsterPartyType)party.partyType)))
        {
            var barred = Barred(party);
            barred.ForEach(monster => Vacate(party, Array.IndexOf(party.userMonsterIds, monster.id)));
            gone.UnionWith(barred);
        }
        return gone;
    }

    static void Vacate(UserMonsterPartyModel party, int place)
    {
        switch (place)
        {
            case 0: party.userMonsterId1 = party.equippedUserStarEvolutionMonsterId1 = 0; break;
            case 1: party.userMonsterId2 = party.equippedUserStarEvolutionMonsterId2 = 0; break;
            case 2: party.userMonsterId3 = party.equippedUserStarEvolutionMonsterId3 = 0; break;
            case 3: party.userMonsterId4 = party.equippedUserStarEvolutionMonsterId4 = 0; break;
            case 4: party.userMonsterId5 = party.equippedUserStarEvolutionMonsterId5 = 0; break;
        }
    }

    List<UserMonsterModel> Barred(UserMonsterPartyModel party)
    {
        var members = player.Parties.MonstersIn(party);
        return [.. members.Except(Admitted(members))];
    }
}
