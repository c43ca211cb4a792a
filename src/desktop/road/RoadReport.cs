/*
 * Prints a summary of finished journeys and then a table with a row for each quest. Write picks
 * the quests: those that end their dungeon, or the whole main road if asked. Most figures are read
 * from the recorded outings, but the two chances in a row are fought anew by Chance with the teams
 * of the first tries. There must be at least one journey, as the medians and extremes fail on
 * nothing.
 */
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>The curve of the road for players of one style. Times and powers are medians, of those who got there.</summary>
sealed class RoadReport(GameContent content, IReferee referee, Journey[] journeys, TextWriter output)
{
    /// <summary>A first try is fought again so often, to learn its chance.</summary>
    const int Trials = 10;

    QuestTables Tables => content.Quests;

    public void Write(string title, bool listsEveryQuest)
    {
        WriteSummary(title);
        // The headings are 5, 10, 6, 5, 9 and 22 characters wide, and WriteQuest pads its columns
        // to the same widths: change both together.
        output.WriteLine("  quest  cleared by  minute  power  first try  in the first formation");
        foreach (var quest in Tables.MainRoad.Where(quest => listsEveryQuest || Tables.EndsItsDungeon(quest))) WriteQuest(quest);
        output.WriteLine();
    }

    /// <summary>
    /// Takes the upper of the two middle values instead of their mean: of 20 values, the eleventh.
    /// It goes through the values twice, so they must be repeatable, and it throws if there are
    /// none.
    /// </summary>
    static double Median(IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);

    void WriteSummary(string title)
    {
        // One outing for each player and quest, left out where the player never got to try.
        var ordinary = Tables.MainRoad.Where(quest => !Tables.EndsItsDungeon(quest)).SelectMany(FirstTries).ToList();
        var drawn = journeys.SelectMany(journey => journey.Drawn).ToList();
        double firstForms = (double)drawn.Count(content.Monsters.IsFirstForm) / drawn.Count;

        output.WriteLine($"{title}: {journeys.Count(journey => journey.HasReachedTheEnd)} of {journeys.Length} reach the end");
        WriteSpread("quests cleared", journey => journey.Cleared);
        WriteSpread("battles", journey => journey.Outings.Count);
        WriteSpread("hours", journey => Math.Round(journey.Played.TotalHours, 1));
        WriteSpread("days", journey => journey.Outings[^1].Day + 1);
        WriteSpread("longest standstill in minutes", journey => Math.Round(journey.LongestStandstill.TotalMinutes));
        output.WriteLine($"  ordinary quests won at the first try {ordinary.Average(outing => outing.IsWin ? 1 : 0):0%}");
        output.WriteLine($"  first forms among {drawn.Count} draws {firstForms:0%}");
    }

    void WriteSpread(string name, Func<Journey, double> figure) =>
        output.WriteLine($"  {name} {Median(journeys.Select(figure))} ({journeys.Min(figure)} to {journeys.Max(figure)})");

    /// <summary>
    /// FirstTry gives null for a quest that a player never fought, and OfType drops those.
    /// </summary>
    IEnumerable<Outing> FirstTries(Quest quest) => journeys.Select(journey => journey.FirstTry(quest.row.id)).OfType<Outing>();

    void WriteQuest(Quest quest)
    {
        Team[] teams = [.. FirstTries(quest).Select(outing => outing.Team)];
        // A quest that nobody tried gets no row, since its medians and averages would throw. One
        // that was tried but never cleared keeps its row, with the minute left blank.
        if (teams.Length == 0) return;
        Outing[] clears = [.. journeys.Select(journey => journey.FirstClear(quest.row.id)).OfType<Outing>()];
        string minute = clears.Length > 0 ? $"{Median(clears.Select(outing => outing.Played.TotalMinutes)):0}" : "";
        double power = Median(teams.Select(team => (double)team.ShownPower(content.Monsters)));
        double chance = teams.AsParallel().Average(team => Chance(team, quest));
        // The same teams put into their first formation: the gap to the column before shows what
        // their own choice of formation brings.
        double unchanged = teams.AsParallel().Average(team => Chance(team.In(team.Formations[0]), quest));
        output.WriteLine($"  {quest.row.id,5}  {clears.Length,10}  {minute,6}  {power,5:0}  {chance,9:0%}  {unchanged,22:0%}");
    }

    /// <summary>
    /// The seeds follow from the team's power: 1234 gives 12340 to 12349. Another run repeats them,
    /// and teams of different power don't share any.
    /// </summary>
    double Chance(Team team, Quest quest) => Enumerable.Range(0, Trials)
        .Average(trial => referee.Fight(team, Tables, quest, rareWaveId: 0, seed: team.Power * Trials + trial).IsWin ? 1 : 0);
}
