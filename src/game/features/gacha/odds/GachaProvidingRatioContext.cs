namespace Quillmoor.Screens;

/// <summary>A gacha's published odds, with a section for each way in which it draws.</summary>
public sealed partial class GachaProvidingRatioContext : Context
{
    public Action? SelectBackEvent;

    public GachaProvidingRatioContext(GachaModel gacha, GachaProvidingRatioResponse odds)
    {
        bool hasWishes = gacha.wishList.Length > 0;
        int slots = odds.gachaPercentages.gachaContentGroupPercentages.Sum(group => group.wishListCount);
        (Title, About) = (gacha.Title, Texts.Get(hasWishes ? "GACHA_TEXT77" : "GACHA_TEXT21"));

        AddDraw("GACHA_TEXT17", odds.gachaPercentages, isWishSure: false);
        AddDraw("GACHA_TEXT16", odds.guaranteedGachasPercentages, isWishSure: true);
        if (odds.gachaTicketPercentages is { gachaTicketGroupPercentages: [_, ..] groups } bonus)
        {
            var rarities = groups.Select(group => OddsRows.OfRarity(group.rarity, group.gachaTicketGroupPercentage));
            Sections.Add(new("GACHA_TEXT53", rarities, OddsRows.OfTicket(bonus)));
        }

        AddDraw("GACHA_TEXT64", odds.extraGachaPercentages, isWishSure: true);
        if (odds.gachaStepupPercentages is [_, ..] steps) Sections.Add(new("GACHA_TEXT80", [], steps.SelectMany(OddsRows.OfStep)));

        void AddDraw(string titleKey, GachaPercentageModel? draw, bool isWishSure)
        {
            if (draw is not { gachaContentGroupPercentages: [_, ..] byRarity }) return;
            var wishes = hasWishes ? OddsRows.OfWishes(odds.userWishList, slots, isWishSure) : [];
            var rarities = byRarity.Select(group => OddsRows.OfRarity(group.rarity, group.gachaContentGroupPercentage));
            Sections.Add(new(titleKey, rarities, [.. wishes, .. OddsRows.OfGacha(draw, hasWishes)]));
        }
    }

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial string About { get; set; }
    [PropertyName] public partial Collection<OddsSectionContext> Sections { get; }

    [EventMethod] void SelectBack() => SelectBackEvent.SafeInvoke();
}

/// <summary>The odds of one kind of draw: by rarity, and unfolded, prize by prize.</summary>
public sealed partial class OddsSectionContext : Context
{
    readonly List<OddsRowContext> rows;

    public OddsSectionContext(string titleKey, IEnumerable<GachaProvidingRatioRarityContext> rarities, IEnumerable<OddsRowContext> contents)
    {
        Title = Texts.Get(titleKey);
        Rarities.AddRange(rarities);
        HasRarities = Rarities.Count > 0;
        rows = [.. contents];
    }

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial bool IsOpen { get; set; }
    [PropertyName] public partial bool HasRarities { get; set; }
    [PropertyName] public partial Collection<GachaProvidingRatioRarityContext> Rarities { get; }

    /// <summary>Empty while folded: most players never pay for these many lines and their pictures.</summary>
    [PropertyName] public partial Collection<OddsRowContext> Contents { get; }

    [EventMethod]
    public void Toggle()
    {
        IsOpen = !IsOpen;
        Contents.Refill(IsOpen ? rows : []);
    }
}
