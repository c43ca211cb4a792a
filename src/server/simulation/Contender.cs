/*
 * Plays one rated match for a simulated player, in the season or in the arena. Both ways line up
 * attack parties from the strongest monsters and end in Wins, which finds an opponent, lets the
 * referee decide and enters the result in the league.
 */
namespace Quillmoor.Server;

/// <summary>A simulated player's rated match, for which they field their strongest monsters.</summary>
sealed class Contender(Player player, IReferee referee)
{
    List<UserMonsterModel> Strongest => [.. player.Box.Residents.OrderByDescending(monster => monster.bp)];

    /// <summary>The best stand in the first of the three parties, and the others share the rest.</summary>
    public bool WinsInTheSeason()
    {
        var monsters = Strongest;
        // Holds back two monsters so that the other parties get one each: with four in the box,
        // two lead. It takes at least three to fill every party.
        int leading = Math.Min(PartyLineup.MonsterNumber, monsters.Count - 2);
        var bench = monsters[leading..];
        player.Parties.Line(MonsterPartyType.PvpAttack1, number: 1, monsters[..leading]);
        // Dealt out in turn by strength: places 0, 2 and 4 go here, 1 and 3 to the third party.
        player.Parties.Line(MonsterPartyType.PvpAttack1, number: 2, bench.Where((_, place) => place % 2 == 0));
        player.Parties.Line(MonsterPartyType.PvpAttack1, number: 3, bench.Where((_, place) => place % 2 == 1));
        return Wins(Season.Of(player), MonsterPartyType.PvpAttack1, arena: null);
    }

    /// <summary>
    /// The pattern "is var" always matches and only names the plan for the checks that follow.
    /// </summary>
    public bool CanEnter(string arenaEvent) =>
        player.Content.Arena.Present is var plan
        && plan.name == arenaEvent
        && plan.row.IsDurationBattle(player.Now)
        && Arena.Of(player).Admission.Admitted(Strongest).Count > 0;

    public bool WinsInTheArena()
    {
        var arena = Arena.Of(player);
        player.Parties.Line(MonsterPartyType.EventArenaAttack1, number: 1, arena.Admission.Admitted(Strongest));
        return Wins(arena, MonsterPartyType.EventArenaAttack1, arena.Describe());
    }

    bool Wins(League league, MonsterPartyType attack, EventArenaEventModel? arena)
    {
        league.Energy.Set(league.Terms.MaxEnergy);
        var pairing = league.Matches.Find(MatchKind.Rated, friendId: "");
        // Kept in a local, because the record's open match is cleared before the result is
        // entered.
        var match = league.Record.open!; // just found
        var team = player.AsPerson.TeamOf(attack, league.Terms.Teams);
        bool won = referee.WinsMatch(team, pairing.Defence, league.Terms.MaxTurn, arena, player.Chance.Next());
        league.Record.open = null;
        new MatchResult(league, match, won).Enter();
        return won;
    }
}
