using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>
/// Finds what quests advise wrongly: a recommended power that isn't right, and an element in a tip that doesn't help most.
/// </summary>
static class AdviceCommand
{
    public const string Usage = "[QUEST…] [--players N] [--seed FIRST]: puts recommended powers and the elements in tips to the test";

    /// <summary>A quest suits one party and not another: with a quarter of these, two or three true powers seem wrong.</summary>
    const int Players = 96;

    public static int Run(CommandLine line) =>
        BatchProcess.IsThisOne ? Run(line, Console.Out) : BatchProcess.Run(["advice", .. line.Words]);

    public static int Run(CommandLine line, TextWriter output)
    {
        int players = line.Number("--players") ?? Players;
        int firstSeed = line.Number("--seed") ?? 1;
        var content = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);
        Quest[] judged = [.. AdviceTrial.JudgedIn(content.Quests)];
        Quest[] quests = line.Rest() is [_, ..] ids ? [.. ids.Select(id => FindQuest(judged, id))] : judged;
        if (players < 1) throw new UsageException("--players needs 1 or more.");

        var sparring = new Sparring(content.Monsters, Console.Error.WriteLine);
        var trial = new AdviceTrial(content, sparring, AdviceTrial.PartiesOf(players, firstSeed, new Referee(sparring)));
        string[] faults = [.. quests.SelectMany(trial.FaultsOf)];
        foreach (string fault in faults) output.WriteLine(fault);
        output.WriteLine(faults.Length == 0 ? "All of it is true." : $"{faults.Length} to mend.");
        return faults.Length == 0 ? 0 : 1;
    }

    static Quest FindQuest(Quest[] judged, string id) => Array.Find(judged, quest => $"{quest.row.id}" == id)
        ?? throw new UsageException($"There is no quest '{id}', or it gives no advice: a damage challenge or the first dungeon.");
}
