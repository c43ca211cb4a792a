namespace Quillmoor.Screens;

/// <summary>The keys of the texts that all rankings share.</summary>
[TextKey]
static class RankingTexts
{
    public const string Title = "PVP_MAINMENU_TEXT2";
    public const string OwnMark = "PVP_MAINMENU_TEXT21";
}
