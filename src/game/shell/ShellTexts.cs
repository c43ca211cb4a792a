namespace Quillmoor.Shell;

/// <summary>The keys of the texts of the menu, the item box and sharing.</summary>
[TextKey]
static class ShellTexts
{
    public const string HelpTitle = "HUMBERGER_TEXT16";
    public const string LanguageTitle = "HUMBERGER_TEXT4";
    public const string ToJapaneseQuestion = "HUMBERGER_TEXT5";
    public const string ToEnglishQuestion = "HUMBERGER_TEXT6";

    public const string ItemBoxTitle = "HUMBERGER_TEXT15";
    public const string NoItems = "GACHA_TEXT44";
    public const string Use = "GACHA_TEXT40";
    public const string UseItemTitle = "GACHA_TEXT50";
    public const string UseQuestion = "GACHA_TEXT47";
    public const string ItemUsed = "GACHA_TEXT46";
    public const string RefillQuestion = "GACHA_TEXT48";

    public const string ShareMonster = "SYSTEM_MESSAGE32";
    public const string ShareQuestRun = "SYSTEM_MESSAGE71";
    public const string ShareArenaRun = "SYSTEM_MESSAGE77";
}
