namespace Quillmoor.Screens;

/// <summary>The keys of the gacha's texts.</summary>
[TextKey]
static class GachaTexts
{
    public const string InfoTitle = "GACHA_TEXT28";
    public const string Until = "GACHA_TEXT9";
    public const string Ended = "ERROR_MESSAGE30001";
    public const string EndedAt = "GACHA_TEXT42";
    public const string WithGift = "GACHA_TEXT51";
    public const string WishCount = "GACHA_TEXT66";
    public const string WishesMissing = "GACHA_WISHES_MISSING";
    public const string DrawsToExtra = "GACHA_TEXT62";
    public const string PrizeInDraws = "GACHA_TEXT85";
    public const string DrawsToNextStep = "GACHA_TEXT86";
    public const string StepPrize = "GACHA_TEXT81";

    public const string Once = "GACHA_TEXT31";
    public const string TenTimes = "GACHA_TEXT32";
    public const string GemPrice = "GACHA_TEXT29";
    public const string PaidGemPrice = "GACHA_TEXT58";
    public const string DrawForGems = "GACHA_TEXT30";
    public const string DrawForTickets = "GACHA_TEXT79";
    public const string DrawForGold = "GACHA_TEXT88";
    public const string DrawForItems = "GACHA_TEXT89";
    public const string ShortageHint = "GACHA_TEXT34";
    public const string TooFewTickets = "GACHA_TEXT92";
    public const string TooLittleGold = "GACHA_TEXT90";
    public const string TooFewItems = "GACHA_TEXT91";

    public const string OddsTitle = "GACHA_TEXT10";
    public const string AboutOdds = "GACHA_TEXT21";
    public const string AboutOddsWithWishes = "GACHA_TEXT77";
    public const string FullList = "GACHA_TEXT20";
    public const string EachDraw = "GACHA_TEXT17";
    public const string GuaranteedDraw = "GACHA_TEXT16";
    public const string TenDrawBonus = "GACHA_TEXT53";
    public const string ExtraDraw = "GACHA_TEXT64";
    public const string Steps = "GACHA_TEXT80";
    public const string RaritySix = "GACHA_TEXT87";
    public const string RarityFive = "GACHA_TEXT55";
    public const string RarityFour = "GACHA_TEXT56";
    public const string Items = "GACHA_TEXT57";

    public const string Wishes = "GACHA_TEXT68";
    public const string AllOthers = "GACHA_TEXT69";
    public const string WishesIncomplete = "GACHA_TEXT70";
    public const string OddsAwaitWishes = "GACHA_TEXT71";
    public const string WishesEquallyLikely = "GACHA_TEXT72";
    public const string WishNotMade = "GACHA_TEXT73";
}
