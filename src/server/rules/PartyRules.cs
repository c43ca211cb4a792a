namespace Quillmoor.Server;

/// <summary>What a party must keep to that a player saves.</summary>
/// <remarks>The editors hold to the same, so only a forged save fails, or one that another device has overtaken.</remarks>
sealed class PartyRules(Player player)
{
    public void Check(UserMonsterPartyModel party)
    {
        CheckNewStars(party);
        switch (party.partyType)
        {
            case MonsterPartyType.PvpAttack1 or MonsterPartyType.PvpAttack2 or MonsterPartyType.PvpDefense:
                CheckAgainstOtherParties(party);
                CheckNewcomersForKin(party);
                break;
            case MonsterPartyType.EventArenaAttack1 or MonsterPartyType.EventArenaAttack2 or MonsterPartyType.EventArenaDefense:
                if (party.partyNumber != 1) throw Refusal.Invalid("The arena has one party of each type.");
                Arena.Of(player).Admission.RequireAdmitted(party);
                break;
        }
        CheckNames(party);
    }

    IEnumerable<UserMonsterPartyModel> SavedOfType(UserMonsterPartyModel party) =>
        player.SavedParties.Where(saved => saved.partyType == party.partyType);

    // A monster that has evolved since it took its star may have another cast time now. It keeps the star.
    void CheckNewStars(UserMonsterPartyModel party)
    {
        var tables = player.Content.Monsters;
        var before = SavedOfType(party).Where(saved => saved.partyNumber == party.partyNumber).SelectMany(Pairs);
        foreach (var (monsterId, starId) in Pairs(party).Where(pair => pair.Star != 0).Except(before))
        {
            var kind = tables.Stars[new StarBox(player).Owned(starId).starEvolutionMonsterId];
            if (!tables.Fits(kind, player.Box.Owned(monsterId).monsterId)) throw Refusal.Invalid("The star has another cast time.");
        }

        static IEnumerable<(ulong Monster, ulong Star)> Pairs(PartyLineup lineup) =>
            lineup.userMonsterIds.Zip(lineup.equippedUserStarEvolutionMonsterIds);
    }

    void CheckAgainstOtherParties(UserMonsterPartyModel party)
    {
        UserMonsterPartyModel[] others = [.. SavedOfType(party).Where(saved => saved.partyNumber != party.partyNumber)];
        if (player.Parties.MonstersIn(others).Intersect(player.Parties.MonstersIn(party)).Any())
            throw Refusal.Invalid("A monster stands in only one party of a type.");
        if (player.Parties.StarsIn(others).Intersect(player.Parties.StarsIn(party)).Any())
            throw Refusal.Invalid("A star goes with only one party of a type.");
    }

    // Members who have become kin since they joined, by a change of the tables, must not lock their party.
    void CheckNewcomersForKin(UserMonsterPartyModel party)
    {
        var members = player.Parties.MonstersIn(party);
        var before = player.Parties.MonstersIn(SavedOfType(party).Where(saved => saved.partyNumber == party.partyNumber));
        foreach (var newcomer in members.Except(before))
        {
            var group = player.Content.Monsters.Kin(newcomer.monsterId);
            if (members.Any(other => other != newcomer && group.Contains(other.monsterId)))
                throw Refusal.Invalid("Only one of a group stands in a party.");
        }
    }

    /// <summary>All that it names must exist, be the player's, and stand in one place.</summary>
    void CheckNames(UserMonsterPartyModel party)
    {
        if (!Enum.IsDefined(party.partyType) || party.partyNumber is < 1 or > PartyLineup.MostOfAType)
            throw Refusal.Invalid("There is no such party.");
        if (!player.Content.Monsters.Formations.Has(party.formationId)) throw Refusal.Invalid("There is no such formation.");

        var before = player.Parties.Of(party.partyType).FirstOrDefault(saved => saved.partyNumber == party.partyNumber) ?? new();
        int monsters = player.Parties.MonstersIn(party).Count(MonsterBox.IsResident);
        if (monsters != CountNamed(party.userMonsterIds, before.userMonsterIds, player.Monsters))
            throw Refusal.Invalid("Each monster must be in the player's box, and stand in one slot only.");

        int kinds = player.Parties.StarsIn(party).DistinctBy(star => star.starEvolutionMonsterId).Count();
        if (kinds != CountNamed(party.equippedUserStarEvolutionMonsterIds, before.equippedUserStarEvolutionMonsterIds, player.Stars))
            throw Refusal.Invalid("Each star must be the player's, and the only one of its kind.");
    }

    /// <summary>Without those who have left the tables since they were saved: they keep their places.</summary>
    static int CountNamed<TRow>(ulong[] ids, ulong[] before, PlayerRows<TRow> owned) where TRow : class =>
        ids.Count(id => id != 0 && (owned.Find(id) is not null || !before.Contains(id)));
}
