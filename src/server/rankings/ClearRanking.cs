namespace Quillmoor.Server;

/// <summary>The species with which a quest has been cleared, by the number of players. Each run of an event counts anew.</summary>
sealed class ClearRanking(Player player, Quest quest)
{
    const int Length = 30;

    /// <summary>The share of the made-up players who try a quest that they are strong enough for.</summary>
    const double Turnout = 0.7;

    readonly string opensAt = player.Content.Quests.Dungeons[quest.row.dungeonId].row.openAt;

    Database Database => player.World.Database;

    int RunId => Run.IdOf(opensAt);

    public void Enter(UserMonsterModel[] party)
    {
        foreach (var monster in party)
            Database.Write("INSERT OR IGNORE INTO quest_clears VALUES (?1, ?2, ?3, ?4)", quest.row.id, RunId, monster.monsterId, player.Id);
    }

    public ClearMonsterRankingModel[] MostUsed()
    {
        var ofAccounts = Database.Rows(
            row => (Species: row.GetInt32(0), Players: row.GetInt32(1)),
            "SELECT species, count(*) FROM quest_clears WHERE quest = ?1 AND run = ?2 GROUP BY species",
            quest.row.id, RunId);
        var ofRivals = player.Content.Others.Rivals.SelectMany(SpeciesOf).Select(species => (Species: species, Players: 1));
        return
        [
            .. ofAccounts.Concat(ofRivals)
                .Where(use => player.Content.Monsters.Species.Has(use.Species))
                .GroupBy(use => use.Species, use => use.Players)
                .Select(uses => new ClearMonsterRankingModel { monsterId = uses.Key, UU = uses.Sum() })
                .OrderByDescending(row => row.UU).ThenBy(row => row.monsterId)
                .Take(Length),
        ];
    }

    /// <summary>Empty unless the made-up player has cleared the quest.</summary>
    IEnumerable<int> SpeciesOf(Rival rival)
    {
        bool hasNotPlayedYet = rival.LastPlayedAt(player.Now) < WireTime.Parse(opensAt);
        if (hasNotPlayedYet || FixedChance.Of("clear", rival.id, quest.row.id, RunId) >= Turnout) return [];

        var team = player.World.RivalTeams.Of(rival, MonsterPartyType.Quest, TeamRules.OneParty);
        return team.ShownPower(player.Content.Monsters) >= quest.row.recommendedBp ? team.SpeciesIn(partyNumber: 1).Distinct() : [];
    }
}
