using System.Text.RegularExpressions;
using Quillmoor.Battle;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>Writes the battle log as plain text.</summary>
sealed partial class BattleNarrator(TextWriter output, LanguageType language, string contentFolder)
{
    readonly Dictionary<string, string> texts = TextTableFile
        .ReadTexts(File.ReadAllText(Path.Combine(contentFolder, "texts.csv")))
        .DistinctBy(row => row.Tag)
        .ToDictionary(row => row.Tag, row => language == LanguageType.Ja ? row.Ja : row.En);

    // The engine's own reader of rich text would look for the icons in a running game.
    [GeneratedRegex("<sprite[^>]*> |<[^>]*>")]
    private static partial Regex Tag { get; }

    public void Tell(BattleContext context)
    {
        var log = new BattleLogTexts(context, language, key => texts[key]);
        var totals = new PassiveTotals();
        foreach (var result in context.ResultQueue)
        {
            if (result is PartyChangeResult change) Introduce(context, change);
            else if (PassiveTotals.ShouldBeTotaled(result)) totals.TotalPassiveResult((PassiveResult)result);
            else if (log.Row(result) is { } row) Write(row);
        }
        foreach (var total in totals.Totals) Write(log.Row(total));
    }

    public void Tell(Outcome outcome)
    {
        output.WriteLine();
        output.WriteLine(outcome.ChallengeDamage > 0
            ? string.Format(texts["BATTLE_TEXT_DAMAGE"], outcome.TeamTurns, outcome.ChallengeDamage)
            : string.Format(texts[outcome.IsWin ? "BATTLE_TEXT_WON" : "BATTLE_TEXT_LOST"], outcome.TeamTurns));
    }

    void Introduce(BattleContext context, PartyChangeResult change)
    {
        var units = context.GetFriendCharacters(change.BattleSide)
            .Select(unit => $"{(language == LanguageType.Ja ? unit.MonsterModel.name : unit.MonsterModel.nameEN)} (HP {unit.MaxHp})");
        string heading = texts[change.BattleSide == BattleSide.Player ? "BATTLE_TEXT_PARTY" : "BATTLE_TEXT_WAVE"];
        output.WriteLine();
        output.WriteLine(string.Format(heading, string.Join(", ", units), change.ChangePartyNumber));
    }

    void Write(BattleLogRow row)
    {
        output.WriteLine(Tag.Replace(row.Text, ""));
        foreach (string line in row.ResultText.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            output.WriteLine("    " + Tag.Replace(line, "").Trim());
    }
}
