/*
 * Names the missions' text keys; MissionContext formats LabelAndTime with the Until label and the
 * end time.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the missions' texts.</summary>
[TextKey]
static class MissionTexts
{
    public const string LabelAndTime = "MISSION_TEXT8";
    public const string Until = "MISSION_TEXT9";
    public const string Complete = "MISSION_TEXT3";
    public const string ExpiredTitle = "MISSION_TEXT6";
    public const string Expired = "MISSION_TEXT7";
}
