namespace Quillmoor.Screens;

/// <summary>The keys of the home screen's texts.</summary>
[TextKey]
static class HomeTexts
{
    public const string RejoinTitle = "SYSTEM_MESSAGE24";
    public const string RejoinQuestion = "SYSTEM_MESSAGE25";
    public const string EggCountUnconfirmed = "SYSTEM_MESSAGE47";
    public const string EggCountWarning = "SYSTEM_MESSAGE48";

    public const string TokenMonsters = "MAINMENU_TEXT17";
    public const string RarityFive = "MAINMENU_TEXT26";
    public const string RarityFour = "MAINMENU_TEXT27";
    public const string RarityThree = "MAINMENU_TEXT28";
    public const string RarityTwo = "MAINMENU_TEXT29";
    public const string RarityOne = "MAINMENU_TEXT30";
    public const string Items = "MAINMENU_TEXT31";
}
