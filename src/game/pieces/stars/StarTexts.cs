namespace Quillmoor.Screens;

/// <summary>The keys of the star box's texts.</summary>
[TextKey]
static class StarTexts
{
    public const string MonstersTab = "MONSTERBOX_TEXT55";
    public const string StarsTab = "MONSTERBOX_TEXT56";
    public const string PaidGems = "GEM_TEXT2";
    public const string FreeGems = "GEM_TEXT3";
}
