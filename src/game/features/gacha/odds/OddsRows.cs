/*
 * Builds table rows for the odds screens out of percentages that name their prizes by id. The two
 * Set methods look up the prizes in the master data and hand them to Grouped, which sorts them
 * under headings with totals and adds them to the caller's list. OfWishes and OfStep are lazy and
 * yield their rows as the caller adds them. Heading and Line make the rows, so the formats stay
 * alike: two decimals for a total, up to five for a single prize.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Turns the server's percentages into the lines of a table.</summary>
public static class OddsRows
{
    /// <summary>Monsters of a rarity that is not named here are told only as part of their rarity's total.</summary>
    static readonly (string TitleKey, Func<CommonGameObjectParam, bool> Holds)[] Groups =
    [
        (GachaTexts.RaritySix, prize => prize.Monster?.rarity == 6),
        (GachaTexts.RarityFive, prize => prize.Monster?.rarity == 5),
        (GachaTexts.RarityFour, prize => prize.Monster?.rarity == 4),
        (GachaTexts.Items, prize => prize.IsItem),
    ];

    public static GachaProvidingRatioRarityContext OfRarity(int rarity, double percent) =>
        new() { Rarity = rarity, RightText = Odds.FormatProbability(percent) };

    /// <summary>Adds a draw's prizes, in groups, below the rows that are there.</summary>
    public static void SetGachaPercentageInfos(List<OddsRowContext> rows, GachaPercentageModel odds, bool isUnderWishes)
    {
        // Looked up as Grouped runs through them. An id that the master data doesn't know gives a
        // null prize, which Grouped logs and leaves out.
        var lots = odds.gachaContentPercentages.Select(row =>
            new Lot(Master.GetGachaContent(row.gachaContentId), row.gachaContentPercentage));
        rows.AddRange(Grouped(lots, isUnderWishes));
    }

    /// <summary>The same for a ticket's prizes.</summary>
    public static void SetGachaTicketPercentageInfos(List<OddsRowContext> rows, GachaTicketPercentageModel odds)
    {
        var lots = odds.gachaTicketContentPercentages.Select(row =>
            new Lot(Master.GetGachaTicketContent(row.gachaTicketContentId), row.gachaTicketContentPercentage));
        rows.AddRange(Grouped(lots, isUnderWishes: false));
    }

    /// <summary>The heading says how many there are of a prize, so its row doesn't.</summary>
    public static IEnumerable<OddsRowContext> OfStep(StepUpPercentageModel step)
    {
        yield return Heading(Texts.Format(GachaTexts.StepPrize, step.stepupCount, step.GetDescription()));
        // A prize that the master data doesn't know is skipped without a log entry.
        foreach (var row in step.gachaContentGroupPercentages)
            if (Master.GetGachaContent(row.gachaStepupContentId) is { } prize) yield return Line(prize, row.gachaStepupContentPercentage);
    }

    /// <param name="wishes">Those that the player has made.</param>
    /// <param name="slots">How many are to be made.</param>
    /// <param name="isSure">The draw gives one of the wishes for certain.</param>
    public static IEnumerable<OddsRowContext> OfWishes(UserGachaWishModel[] wishes, int slots, bool isSure)
    {
        bool isComplete = wishes.Length >= slots;
        // With two wishes at 0.35 each the total reads "0.7%". It is shown when all wishes are
        // made, and replaced by a text until then.
        string total = Odds.FormatGroupProbability(isSure ? 100 : wishes.Sum(wish => wish.gachaContentPercentages));
        string remark = Texts.Format(isComplete ? GachaTexts.WishesEquallyLikely : GachaTexts.OddsAwaitWishes, slots);
        yield return Heading(Texts.Get(GachaTexts.Wishes), isComplete ? total : Texts.Get(GachaTexts.WishesIncomplete));
        yield return new GachaProvidingRatioInfoContentContext { LeftText = remark };
        // Goes by slot number and not by the array, so the order of the wishes doesn't matter and
        // gaps show. With 2 slots and just wish 2 made, the first line reads "-%" and the second
        // names the monster. With 0 slots there are no lines, and no division by zero.
        foreach (int number in Enumerable.Range(1, slots))
        {
            // A sure wish is shared equally among the slots: 3 of them give "33.33333%" each.
            // 100.0 keeps the division from being cut to 33.
            yield return Array.Find(wishes, wish => wish.number == number) is { } made
                ? Line(GachaPrizeContext.OneMonster(made.monsterId), isSure ? 100.0 / slots : made.gachaContentPercentages)
                : new GachaProvidingRatioContentContext { LeftText = Texts.Format(GachaTexts.WishNotMade, number), RightText = "-%" };
        }
    }

    static List<OddsRowContext> Grouped(IEnumerable<Lot> all, bool isUnderWishes)
    {
        List<(CommonGameObjectParam Prize, double Percent)> lots = [];
        foreach (var (prize, percent) in all)
        {
            if (prize is { IsMonsterOrItem: true }) lots.Add((prize, percent));
            else Log.Error("gachaContent is not monster or item.");
        }

        List<OddsRowContext> rows = [];
        // The order of Groups is the order on screen. A monster of rarity 3 matches none of them
        // and gets no line.
        foreach (var (titleKey, holds) in Groups)
        {
            var group = lots.FindAll(lot => holds(lot.Prize));
            double total = group.Sum(lot => lot.Percent);
            // Also skips a group without prizes, whose sum is 0, so group[0] below exists. Prizes
            // at 0.5 and 0.25 make a heading of "0.75%".
            if (total <= 0) continue;
            // Below wishes, the monster groups stand under the heading for all others and so get
            // the small one. Items keep the large one.
            rows.Add(Heading(Texts.Get(titleKey), Odds.FormatGroupProbability(total), isUnderWishes && group[0].Prize.Monster is not null));
            rows.AddRange(group.Select(lot => Line(lot.Prize, lot.Percent, AmountOf(lot.Prize))));
        }

        // Inserted last, when it is known that there are rows for it to head.
        if (isUnderWishes && rows.Count > 0) rows.Insert(0, Heading(Texts.Get(GachaTexts.AllOthers)));
        return rows;
    }

    static GachaProvidingRatioSubTitleContentContext Heading(string title, string total = "", bool isSmall = false) => isSmall
        ? new GachaProvidingRatioSmallSubTitleContentContext { LeftText = title, RightText = total }
        : new GachaProvidingRatioSubTitleContentContext { LeftText = title, RightText = total };

    /// <summary>
    /// Five of an item give " x5", a single one nothing, and a monster no amount at all.
    /// </summary>
    static string AmountOf(CommonGameObjectParam prize) => prize.IsItem && prize.gameObjectAmount != 1 ? $" x{prize.gameObjectAmount}" : "";

    static GachaProvidingRatioContentContext Line(CommonGameObjectParam prize, double percent, string amount = "") => new()
    {
        LeftText = prize.Name + amount,
        RightText = Odds.FormatProbability(percent),
        IconPath = prize.IconPath,
    };

    sealed record Lot(CommonGameObjectParam? Prize, double Percent);
}
