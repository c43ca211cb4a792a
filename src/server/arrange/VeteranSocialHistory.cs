/*
 * Fills in the player's dealings with others through the game's own classes. Create picks the
 * leader, lets rivals ask for friendship and accepts some of them, then calls Fight for the season
 * and the arena if their runs are open. It needs a player who already has monsters and parties.
 */
namespace Quillmoor.Server;

/// <summary>The veteran's past with other players: a leader, friends, requests that wait, and both leagues under way.</summary>
sealed class VeteranSocialHistory(Player player)
{
    const int FriendCount = 7;
    const int RequestCount = 3;
    const int DefenceCount = 4;
    const int SeasonRate = 1280, ArenaRate = 1130;

    static readonly bool[] Results = [true, true, false, true, true, false, true];

    public void Create()
    {
        player.Profile.leaderId = player.Monsters.First().id;
        var rivals = new RivalFriendships(player);
        // An asker may be missing, so seven is the most friends this makes, not a promise.
        for (int friend = 0; friend < FriendCount; friend++)
            if (rivals.LetOneAsk(ago: TimeSpan.FromDays(1)) is { } asker) player.Friends.Accept(asker);
        for (int request = 0; request < RequestCount; request++) rivals.LetOneAsk(ago: TimeSpan.FromDays(1));

        var season = Season.Of(player);
        if (season.Terms.Run.IsOpen(player.Now)) Fight(season, SeasonRate);

        var arena = Arena.Of(player);
        // The party is formed even while the arena is closed; only the fights depend on the run.
        Arrange.FormArenaParty(player);
        player.Parties.Link(MonsterPartyType.EventArenaDefense);
        if (arena.Terms.Run.IsOpen(player.Now)) Fight(arena, ArenaRate);
    }

    /// <summary>Gives the player a rate and both logs in any league for which they have parties.</summary>
    public void Fight(League league, int rateBefore)
    {
        Arrange.Place(league, rateBefore);
        // Asks for seven opponents but keeps the made-up ones, so fewer results may be used.
        // ToList finishes reading the ladder before the first match is entered.
        foreach (var (opponent, won) in league.Ladder.Near(rateBefore, Results.Length).Where(one => one.IsMadeUp).Zip(Results).ToList())
        {
            var match = new OpenMatch
            {
                kind = MatchKind.Rated,
                opponent = opponent.Id,
                opposingSpecies = league.DefenceOf(opponent)?.Species ?? [],
                startedAt = player.Now.AddSeconds(-double.Lerp(50, 200, FixedChance.Of("length", opponent.Id))),
            };
            new MatchResult(league, match, won).Enter();
        }
        // Spreads out the attacks just entered: the first moves back 40 minutes, the second 137,
        // the third 234.
        foreach (var (index, match) in league.Record.attacks.Index()) match.time -= TimeSpan.FromMinutes(40 + 97 * index);
        for (int defence = 1; defence <= DefenceCount; defence++) league.Defences.SimulateAttack(player.Now.AddMinutes(-173 * defence));
    }
}
