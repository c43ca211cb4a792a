namespace Quillmoor.Screens;

/// <summary>The keys of the texts of rankings.</summary>
[TextKey]
static class RankingTexts
{
    public const string Title = "PVP_MAINMENU_TEXT2";
    public const string OwnMark = "PVP_MAINMENU_TEXT21";

    public const string PopularMonsters = "QUEST_TEXT64";
    public const string StillCounting = "QUEST_TEXT65";
    public const string StockLeft = "EVOLUTION_LIMITCOUNT_VALUE_TEXT2";
}
