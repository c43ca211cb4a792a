namespace Quillmoor.Screens;

/// <summary>The keys of the texts of parties, setting out and bonus monsters.</summary>
[TextKey]
static class PartyTexts
{
    public const string Party = "PARTY_TEXT1";
    public const string OwnRank = "QUEST_TEXT55";

    public const string SetOutQuestion = "QUEST_TEXT11";
    public const string QuestEnded = "QUEST_TEXT70";
    public const string CostChanged = "ERROR_MESSAGE30017";
    public const string BonusHourNow = "QUEST_TEXT59";
    public const string PartiesIncomplete = "PVP_MAINMENU_TEXT11";
    public const string TradeLockTitle = "PARTY_TEXT17";
    public const string TradeLock = "PARTY_TEXT18";
    public const string BattlesClosed = "SYSTEM_MESSAGE65";

    public const string BonusMonsters = "QUEST_TEXT44";
    public const string AboutDropBonus = "QUEST_TEXT52";
    public const string NoBonus = "QUEST_TEXT53";
    public const string Factor = "QUEST_TEXT45";
    public const string FactorRange = "QUEST_TEXT46";
    public const string ByLimitOvers = "QUEST_TEXT47";
    public const string LimitOverCount = "QUEST_TEXT48";
    public const string Always = "QUEST_TEXT49";
}
