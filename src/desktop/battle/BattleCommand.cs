using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>A battle on the command line: its log, or how many of many the party wins.</summary>
static class BattleCommand
{
    public const string Usage =
        "--quest ID | --against PARTY [--party \"7@3 4@3\"] [--formation ID] [--seed N] [--language L] [--times N] | "
        + ReplayCommand.Usage;

    public static int Run(CommandLine line) =>
        line.Words.Contains("--times") && !BatchProcess.IsThisOne ? BatchProcess.Run(["battle", .. line.Words]) : Run(line, Console.Out);

    public static int Run(CommandLine line, TextWriter output)
    {
        if (line.Option("--replay") is { } which) return ReplayCommand.Run(which, line, output);

        var content = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);
        var party = ReadParty(line.Option("--party")) ?? content.Kit(StartingKit.New).monsters;
        var fight = ReadOpponent(line, content, party);
        var narrator = new BattleNarrator(
            output, Launch.LanguageOf(line.Choice("--language", Launch.Languages) ?? "en"), ContentSource.Folder);
        int formationId = line.Number("--formation") ?? 1;
        int seed = line.Number("--seed") ?? 1;
        int? times = line.Number("--times");
        line.End();
        if (!content.Monsters.Formations.Has(formationId)) throw new UsageException($"There is no formation {formationId}.");
        if (times < 1) throw new UsageException("--times needs 1 or more.");

        var sparring = new Sparring(content.Monsters, Console.Error.WriteLine)
        {
            FormationId = formationId,
            Watch = times is null ? narrator.Tell : null,
        };
        if (times is { } count) Summarise([.. ParallelEnumerable.Range(0, count).Select(run => fight(sparring, seed + run))], output);
        else narrator.Tell(fight(sparring, seed));
        return 0;
    }

    static Func<Sparring, int, Outcome> ReadOpponent(CommandLine line, GameContent content, MonsterAtLevel[] party)
    {
        switch (line.Number("--quest"), ReadParty(line.Option("--against")))
        {
            case ({ } id, null):
                var course =
                    Course.Of(content.Quests, content.Quests.Quests.Find(id) ?? throw new UsageException($"There is no quest {id}."));
                return (sparring, seed) => sparring.Fight(party, course, seed);
            case (null, { } rivals):
                return (sparring, seed) => sparring.Duel(party, rivals, seed);
            default:
                throw new UsageException("A battle needs either --quest or --against.");
        }
    }

    static MonsterAtLevel[]? ReadParty(string? text)
    {
        if (text is null) return null;
        try
        {
            var party = Array.ConvertAll(text.Split([' ', '|', ','], StringSplitOptions.RemoveEmptyEntries), MonsterAtLevel.Parse);
            if (party.Any(monster => monster.Level < 1)) throw new UsageException("Levels start at 1.");
            return party.Length is > 0 and <= PartyLineup.MonsterNumber
                ? party
                : throw new UsageException($"A party has 1 to {PartyLineup.MonsterNumber} monsters.");
        }
        catch (FormatException mistake)
        {
            throw new UsageException(mistake.Message);
        }
    }

    static void Summarise(Outcome[] outcomes, TextWriter output)
    {
        output.WriteLine($"Won {outcomes.Count(outcome => outcome.IsWin)} of {outcomes.Length}.");
        output.WriteLine($"Turns on average: {outcomes.Average(outcome => outcome.TeamTurns):0.0}");
        if (outcomes.Average(outcome => outcome.ChallengeDamage) is > 0 and var damage) output.WriteLine($"Damage on average: {damage:0}");
    }
}
