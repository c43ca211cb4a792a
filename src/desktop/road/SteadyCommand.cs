/*
 * Measures parties that stay the same along the whole road. Twenty simulated players walk it
 * first, and SteadyTrial is built from their journeys. Then either the one named party is measured
 * or each that the trial's search comes up with, and the best are printed with their margin of
 * error.
 */
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How much of the road a party wins that never changes: the one that is named, or the best few that can be found.</summary>
static class SteadyCommand
{
    public const string Usage = "[MONSTER×5] [--seed FIRST]: how much of the road a party wins that never changes, or which win most";

    const int Players = 20;
    const int Starts = 24;
    const int Shown = 5;

    public static int Run(CommandLine line) =>
        BatchProcess.IsThisOne ? Run(line, Console.Out) : BatchProcess.Run(["steady", .. line.Words]);

    public static int Run(CommandLine line, TextWriter output)
    {
        int seed = line.Number("--seed") ?? 1;
        var content = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);
        MonsterModel[] named = [.. line.Rest().Select(word => FindMonster(content.Monsters, word))];
        // No names at all means a search; any other number than a full party is refused.
        if (named.Length is not (0 or PartyLineup.MonsterNumber))
            throw new UsageException($"Name {PartyLineup.MonsterNumber} monsters, or none.");

        var sparring = new Sparring(content.Monsters, Console.Error.WriteLine);
        var referee = new Referee(sparring);
        // With --seed 7 these are players 7 to 26. They walk when the trial below collects them
        // into its list.
        var players = ParallelEnumerable.Range(seed, Players).AsOrdered()
            .Select(player => Journey.Of(PlayStyle.Sensible, player, referee, TimeSpan.MaxValue, patience: 3));
        var trial = new SteadyTrial(content, sparring, [.. players], seed);
        // Sorting has to come before DistinctBy, which keeps the first of each key: the same
        // species in another order count as one party, and the arrangement with the highest share
        // stays. The ids are ordered only for the key, so 5 1 3 2 4 and 1 2 3 4 5 meet there while
        // the party keeps its own order.
        var results = (named.Length > 0 ? [named] : trial.Search(Starts))
            .Select(party => (Party: party, Share: trial.Measure(party)))
            .OrderByDescending(result => result.Share)
            .DistinctBy(result => string.Join(' ', result.Party.Select(species => species.id).Order()));
        foreach (var (party, share) in results.Take(Shown))
        {
            // The ids stand in party order, separated by spaces, just as the command takes them to
            // measure that party again.
            string ids = string.Join(' ', party.Select(species => species.id));
            string names = string.Join(", ", party.Select(species => species.nameEN));
            output.WriteLine($"{share:0.0%} ± {trial.ErrorOf(share):0.0%}  {ids}  {names}");
        }
        return 0;
    }

    /// <summary>
    /// A word that isn't a number and a number without a species both end as null, and so in the
    /// same message.
    /// </summary>
    static MonsterModel FindMonster(MonsterTables tables, string id) =>
        (int.TryParse(id, out int number) ? tables.Species.Find(number) : null) ?? throw new UsageException($"There is no monster '{id}'.");
}
