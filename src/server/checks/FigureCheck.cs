/*
 * Compares numbers in descriptions with those in the tables, in two directions. For skills, each
 * figure in the text must be found among the numbers of the effects. For items, missions and
 * gachas, the table's number must appear in each language's text, and other figures there are
 * ignored. FiguresIn reads the texts for both.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>The figures in texts. Designers write them by hand, so one may stay behind when its table changes.</summary>
sealed partial class FigureCheck(Findings findings)
{
    GameContent Content => findings.Content;

    /// <summary>
    /// Takes thousands commas and a decimal part into one figure, so "1,200" and "2.5" are each
    /// read whole.
    /// </summary>
    [GeneratedRegex(@"\d[\d,]*(\.\d+)?")]
    private static partial Regex Figure { get; }

    public void Run()
    {
        findings.Each(Content.Monsters.Skills, (row, check) =>
        {
            // Where an effect is missing, another check has told of it.
            EffectModel[] effects = [.. row.castEffectIds.Select(Content.Monsters.Effects.Find).OfType<EffectModel>()];
            if (effects.Length == 0 || effects.Length < row.castEffectIds.Length) return;
            var numbers = effects.SelectMany(NumbersOf).ToHashSet();
            // Distinct joins both languages, so a figure that is wrong in each is reported once.
            foreach (double figure in FiguresIn(row.description).Concat(FiguresIn(row.descriptionEN)).Distinct())
                check.That(numbers.Contains(figure), $"a description says {Write(figure)}, which is no number of its effects.");
        });
        findings.Each(Content.Items.Items, (row, check) =>
        {
            // Amounts of 1 or less are not looked for, so a text may leave them unsaid.
            if (Content.Items.Effects.Find(row.itemEffectId) is { effectType: ItemEffectType.Add, value: > 1 } effect)
                Says(effect.value, check, row.descriptionJP, row.descriptionEN);
        });
        findings.Each(Content.Home.Missions, (mission, check) =>
        {
            if (mission.row.requireCount > 1) Says(mission.row.requireCount, check, mission.row.nameJP, mission.row.nameEN);
        });
        findings.Each(Content.Gachas.Gachas, (gacha, check) =>
        {
            var row = gacha.row;
            if (row.ceilingTargetCount > 0) Says(row.ceilingTargetCount, check, row.descriptionJP, row.descriptionEN);
        });
    }

    static void Says(double number, RowCheck check, params string[] texts)
    {
        foreach (string text in texts)
            check.That(FiguresIn(text).Contains(number), $"'{text}' doesn't say {Write(number)}, as the table does.");
    }

    static IEnumerable<double> FiguresIn(string text) => Figure.Matches(text).Select(match => Read(match.Value.Replace(",", "")));

    /// <summary>All that may be said of an effect: hits, targets, chance and turns as they stand, and shares as percentages.</summary>
    static IEnumerable<double> NumbersOf(EffectModel row)
    {
        double[] option = [.. row.option.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(Read)];
        bool hasOnlyTurns = row.type is EffectType.SkillHaste or EffectType.SkillDelay;
        // Haste and delay hold nothing but turns; for other types the first two numbers may be
        // turns, if there is more than one.
        var turns = hasOnlyTurns ? option : option.Length > 1 ? option[..2] : [];
        // Every option also counts as a percentage: "2_3_0.07" allows 2 and 3, and also 200, 300
        // and 7. Rounding matters, because 0.07 * 100 is slightly more than 7 as a double and
        // would not equal the figure in the text.
        return [row.count, row.minRange, row.maxRange, row.hitRate, .. turns, .. option.Select(share => Math.Round(share * 100, 3))];
    }

    /// <summary>
    /// Text that is no number counts as 0 instead of stopping the check.
    /// </summary>
    static double Read(string number) => double.TryParse(number, CultureInfo.InvariantCulture, out double value) ? value : 0;

    static string Write(double number) => number.ToString(CultureInfo.InvariantCulture);
}
