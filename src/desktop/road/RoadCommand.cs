/*
 * Turns the command line into one report for each style. Options are checked before the content is
 * loaded, so a wrong call fails before any walking starts. The styles share one content and one
 * referee and use the same seeds. With --matches or --weeks a report of its own walks the players;
 * otherwise the journeys are finished here first and RoadReport sums them up.
 */
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Lets simulated players walk the main road, and prints how it went.</summary>
static class RoadCommand
{
    public const string Usage =
        "[STYLE…] [--players N] [--seed FIRST] [--patience DAYS] [--quests | --matches | --weeks N]: simulated players on the road";

    const int UsualPatience = 3;

    public static int Run(CommandLine line) =>
        BatchProcess.IsThisOne ? Run(line, Console.Out) : BatchProcess.Run(["road", .. line.Words]);

    public static int Run(CommandLine line, TextWriter output)
    {
        int players = line.Number("--players") ?? 20;
        int firstSeed = line.Number("--seed") ?? 1;
        // Stays null when not given, so that --matches can refuse it; the usual patience is filled
        // in only where it is used.
        int? patience = line.Number("--patience");
        bool listsEveryQuest = line.Flag("--quests");
        bool fightsMatches = line.Flag("--matches");
        int? weeksAfter = line.Number("--weeks");
        // A style named twice is walked and printed twice.
        var styles = line.Rest().Count > 0 ? [.. line.Rest().Select(ReadStyle)] : PlayStyle.All;
        if (players < 1) throw new UsageException("--players needs 1 or more.");
        // A comparison with null is false, so an option that was left out passes this check and
        // the next.
        if (patience < 1) throw new UsageException("--patience needs 1 or more.");
        if (weeksAfter < 1) throw new UsageException("--weeks needs 1 or more.");
        // Counts the modes asked for: --quests with --weeks 4 makes two, and is refused.
        if (new[] { listsEveryQuest, fightsMatches, weeksAfter is not null }.Count(isAsked => isAsked) > 1)
            throw new UsageException("--quests, --matches and --weeks each print something else: choose one.");
        if (fightsMatches && patience is not null) throw new UsageException("--matches takes no --patience.");

        var content = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);
        var referee = new Referee(new Sparring(content.Monsters, Console.Error.WriteLine));
        foreach (var style in styles)
        {
            // Nobody walks yet: the query runs when a report or the array below goes through it.
            // --seed 5 with --players 3 gives players 5, 6 and 7, in that order.
            var seeds = ParallelEnumerable.Range(firstSeed, players).AsOrdered();
            if (fightsMatches)
            {
                new MatchReport(content, referee, style, seeds, output).Write();
                continue;
            }
            if (weeksAfter is { } weeks)
            {
                new AfterReport(content, referee, style, seeds, output).Write(weeks, patience ?? UsualPatience);
                continue;
            }
            Journey[] journeys = [.. seeds.Select(seed => Journey.Of(style, seed, referee, TimeSpan.MaxValue, patience ?? UsualPatience))];
            new RoadReport(content, referee, journeys, output).Write(style.Name, listsEveryQuest);
        }
        return 0;
    }

    /// <summary>
    /// The name must match exactly, capitals included.
    /// </summary>
    static PlayStyle ReadStyle(string name) => PlayStyle.All.FirstOrDefault(style => style.Name == name)
        ?? throw new UsageException($"The styles are {string.Join(", ", PlayStyle.All.Select(style => style.Name))}; not '{name}'.");
}
