using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How newcomers of one style fare in their first rated matches, in the season and in each event of the arena.</summary>
sealed class MatchReport(GameContent content, IReferee referee, PlayStyle style, ParallelQuery<int> seeds, TextWriter output)
{
    const int MatchesEach = 10;

    static readonly int[] MinutesPlayed = [0, 15, 60, 180];

    public void Write()
    {
        string minutes = string.Join(", ", MinutesPlayed);
        output.WriteLine($"{style.Name}: won of the first match and of the first {MatchesEach}, after {minutes} minutes of play");
        WriteLeague("season", player => player.FightMatches(MatchesEach));
        foreach (var plan in content.Arena.Events) WriteLeague(plan.name, player => player.FightInTheArena(plan.name, MatchesEach));
    }

    void WriteLeague(string name, Func<SimulatedPlayer, bool[]> fight)
    {
        var shares = MinutesPlayed.Select(minutes =>
        {
            var matches = FightAfter(minutes, fight);
            return $"{ShareWon(matches.Select(wins => wins[0])),8:0%}{ShareWon(matches.SelectMany(wins => wins)),5:0%}";
        });
        output.WriteLine($"  {name,-10}{string.Concat(shares)}");
    }

    static double ShareWon(IEnumerable<bool> matches) => matches.Average(won => won ? 1 : 0);

    // Players of their own for each figure: all begin at the first rate.
    List<bool[]> FightAfter(int minutes, Func<SimulatedPlayer, bool[]> fight) => seeds.Select(seed =>
    {
        using var player = new SimulatedPlayer(style, seed, referee, ContentSource.Home);
        player.Walk(TimeSpan.FromMinutes(minutes), patience: int.MaxValue);
        return fight(player);
    }).ToList();
}
