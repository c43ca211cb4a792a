/*
 * Works out how much more a quest drops thanks to certain monsters, and puts it into words. RowsOf
 * picks the quest's rows from the cache. Describe adds up the percents of a party, while WindowFor
 * gives each monster a heading and a table of its steps. Both show percents as factors, through
 * Rate.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Some monsters make a quest drop more, the more the further they are over their limit.</summary>
public static class DropBonus
{
    public static IEnumerable<QuestMonsterSpecialDropModel> RowsOf(QuestModel quest) =>
        Quest.QuestMonsterSpecialDrops.Where(row => row.questId == quest.id);

    /// <summary>What these monsters earn together.</summary>
    public static string Describe(QuestModel quest, IEnumerable<UserMonsterModel> party)
    {
        // Percents are added before they become a factor: two members with 50 each make 100, shown
        // as 2.00 and not as 1.5 times 1.5.
        int percent = party.Sum(monster => RowsOf(quest).PercentFor(monster, Master.GetLimitOverOfMonster(monster.monsterId)));
        return percent == 0 ? Texts.Get(PartyTexts.NoBonus) : Times(percent);
    }

    /// <summary>A bonus of so many percent, as a factor.</summary>
    public static string Times(float percent) => Texts.Format(PartyTexts.Factor, Rate(percent));

    public static void OpenQuestDropBonusWIndow(this SystemManager hub, QuestBonusWindowContext window) =>
        hub.OverContentParent.OpenWindow(window);

    /// <summary>Lists every monster that earns a bonus, each above its folded table.</summary>
    public static QuestBonusWindowContext WindowFor(QuestModel quest)
    {
        var window = new QuestBonusWindowContext { Title = Texts.Get(PartyTexts.BonusMonsters), ButtonText = Texts.Get("OK") };
        // GroupBy keeps the order in which its keys first appear, so a monster stands where its
        // row of lowest displayPriority puts it.
        foreach (var rows in RowsOf(quest).OrderBy(row => row.displayPriority).GroupBy(row => row.monsterId))
        {
            // A monster that the master data does not know is left out.
            if (Master.GetMonster(rows.Key) is not { } species) continue;
            QuestMonsterSpecialDropModel[] steps = [.. rows.OrderBy(row => row.limitOverCount)];
            window.Add(Heading(species, steps), Table(steps));
        }

        return window;
    }

    /// <summary>
    /// A single step shows one factor, several show the range: 20 and 50 percent give 1.20 and
    /// 1.50.
    /// </summary>
    static QuestBonusMonsterContext Heading(MonsterModel species, QuestMonsterSpecialDropModel[] steps) => new()
    {
        AssetName = species.iconAssetName,
        MonsterName = species.GetName(),
        Magnification = steps is [var only]
            ? Times(only.dropUpPercent)
            : Texts.Format(PartyTexts.FactorRange, Rate(steps.Min(row => row.dropUpPercent)), Rate(steps.Max(row => row.dropUpPercent))),
    };

    static QuestBonusMagnificationContext Table(QuestMonsterSpecialDropModel[] steps) =>
        new(Texts.Get(PartyTexts.ByLimitOvers), [.. steps.Select(row => (row.limitOverCount, Times(row.dropUpPercent)))]);

    /// <summary>
    /// The percent comes on top of the full 100, so 25 gives 1.25.
    /// </summary>
    static string Rate(float percent) => ((percent + 100) / 100f).ToString("f2");
}
