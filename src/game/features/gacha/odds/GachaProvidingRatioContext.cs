/*
 * Lays out a gacha's odds in folding sections, all built in the constructor from one answer of the
 * server. A section goes into the list with its rarities first. Its detailed rows are then added
 * to the list that AddSection returns, mostly by OddsRows. Those rows reach the view when the
 * player unfolds the section, so filling them late does no harm.
 */
namespace Quillmoor.Screens;

/// <summary>A gacha's published odds, with a section for each way in which it draws.</summary>
public sealed partial class GachaProvidingRatioContext : Context
{
    [EventMethod("SelectBack")] public Action? SelectBackEvent;

    public GachaProvidingRatioContext(GachaModel gacha, GachaProvidingRatioResponse odds)
    {
        bool hasWishes = gacha.wishList.Length > 0;
        // Wishes to be made, counted over the rarity groups of the ordinary draw. Groups of 2 and
        // 1 make 3 slots, and that number holds for the guaranteed and extra draws as well.
        int slots = odds.gachaPercentages.gachaContentGroupPercentages.Sum(group => group.wishListCount);
        GACHA_TITLE_TEXT = gacha.Title;
        ABOUT_PROVIDING_RATIO_TEXT = Texts.Get(hasWishes ? GachaTexts.AboutOddsWithWishes : GachaTexts.AboutOdds);

        // The calls from here on set the order of the sections on screen. In an ordinary draw a
        // wish is a matter of chance, while the guaranteed and the extra draw are shown as certain
        // to give one.
        AddDraw(GachaTexts.EachDraw, odds.gachaPercentages, isWishSure: false);
        AddDraw(GachaTexts.GuaranteedDraw, odds.guaranteedGachasPercentages, isWishSure: true);
        // A missing or empty list of groups leaves the section out. The bonus has no wish rows, as
        // it draws from a ticket's prizes.
        if (odds.gachaTicketPercentages is { gachaTicketGroupPercentages: [_, ..] groups } bonus)
        {
            var rarities = groups.Select(group => OddsRows.OfRarity(group.rarity, group.gachaTicketGroupPercentage));
            OddsRows.SetGachaTicketPercentageInfos(AddSection(GachaTexts.TenDrawBonus, rarities), bonus);
        }

        AddDraw(GachaTexts.ExtraDraw, odds.extraGachaPercentages, isWishSure: true);
        if (odds.gachaStepupPercentages is [_, ..] steps) AddSection(GachaTexts.Steps, []).AddRange(steps.SelectMany(OddsRows.OfStep));

        // A draw that is null or has no rarity groups gets no section. The wishes must be added
        // before the prizes, because with wishes the prizes start with a heading for all others,
        // which makes sense below them.
        void AddDraw([TextKey] string titleKey, GachaPercentageModel? draw, bool isWishSure)
        {
            if (draw is not { gachaContentGroupPercentages: [_, ..] byRarity }) return;
            var rows = AddSection(titleKey, byRarity.Select(group => OddsRows.OfRarity(group.rarity, group.gachaContentGroupPercentage)));
            if (hasWishes) rows.AddRange(OddsRows.OfWishes(odds.userWishList, slots, isWishSure));
            OddsRows.SetGachaPercentageInfos(rows, draw, hasWishes);
        }
    }

    [PropertyName] public partial string GACHA_TITLE_TEXT { get; set; }
    [PropertyName] public partial string ABOUT_PROVIDING_RATIO_TEXT { get; set; }
    [PropertyName] public partial Collection<OddsSectionContext> Sections { get; }

    /// <summary>
    /// Returns the new section's own list, not a copy, so what the caller adds belongs to the
    /// section.
    /// </summary>
    List<OddsRowContext> AddSection([TextKey] string titleKey, IEnumerable<GachaProvidingRatioRarityContext> rarities)
    {
        Sections.Add(new(titleKey, rarities));
        return Sections[^1].Rows;
    }
}

/// <summary>The odds of one kind of draw: by rarity, and unfolded, prize by prize.</summary>
public sealed partial class OddsSectionContext : Context
{
    public OddsSectionContext([TextKey] string titleKey, IEnumerable<GachaProvidingRatioRarityContext> rarities)
    {
        Title = Texts.Get(titleKey);
        Rarities.AddRange(rarities);
        // Counted once, here: rarities added later would not change it. It is false for the steps,
        // which pass none.
        HasRarities = Rarities.Count > 0;
    }

    /// <summary>What it shows when it is unfolded.</summary>
    public List<OddsRowContext> Rows { get; } = [];

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial bool IsOpen { get; set; }
    [PropertyName] public partial bool HasRarities { get; set; }
    [PropertyName] public partial Collection<GachaProvidingRatioRarityContext> Rarities { get; }

    /// <summary>Empty while folded: most players never pay for these many lines and their pictures.</summary>
    [PropertyName] public partial Collection<OddsRowContext> MonsterItemContents { get; }

    [EventMethod]
    public void SelectOpenButton()
    {
        IsOpen = !IsOpen;
        // Reads the flag just flipped: the first tap copies the rows in, the second empties the
        // collection, and Rows itself stays for the next time.
        MonsterItemContents.Refill(IsOpen ? Rows : []);
    }
}
