using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How newcomers of one style fare in their first rated matches, in the season and in each event of the arena.</summary>
sealed class MatchReport(GameContent content, IReferee referee, PlayStyle style, ParallelQuery<int> seeds, TextWriter output)
{
    const int MatchesEach = 10;

    static readonly int[] MinutesPlayed = [0, 15, 60, 180];

    public void Write()
    {
        output.WriteLine($"{style.Name}: won of the first {MatchesEach} matches, after {string.Join(", ", MinutesPlayed)} minutes of play");
        WriteLeague("season", player => player.FightMatches(MatchesEach));
        foreach (var plan in content.Arena.Events) WriteLeague(plan.name, player => player.FightInTheArena(plan.name, MatchesEach));
    }

    void WriteLeague(string name, Func<SimulatedPlayer, int> wins)
    {
        var shares = MinutesPlayed.Select(minutes => $"{AverageOf(wins, minutes) / MatchesEach,6:0%}");
        output.WriteLine($"  {name,-10}{string.Concat(shares)}");
    }

    // Players of their own for each figure: all begin at the first rate.
    double AverageOf(Func<SimulatedPlayer, int> wins, int minutes) => seeds.Average(seed =>
    {
        using var player = new SimulatedPlayer(style, seed, referee, AppContext.BaseDirectory);
        player.Walk(TimeSpan.FromMinutes(minutes), patience: TimeSpan.MaxValue);
        return wins(player);
    });
}
