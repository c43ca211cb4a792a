namespace Quillmoor.Screens;

/// <summary>The keys of the present box's texts.</summary>
[TextKey]
static class PresentTexts
{
    public const string LabelAndTime = "GACHA_TEXT6";
    public const string Until = "GACHA_TEXT7";
    public const string ReceivedTitle = "SYSTEM_MESSAGE54";
    public const string ReceivedCount = "SYSTEM_MESSAGE55";
}
