namespace Quillmoor.Screens;

/// <summary>The keys of the texts of dungeons and quests.</summary>
[TextKey]
static class QuestTexts
{
    public const string Open = "QUEST_TEXT27";
    public const string Closed = "QUEST_TEXT39";
    public const string Event = "QUEST_TEXT28";
    public const string Results = "QUEST_TEXT72";
    public const string ChallengeOver = "QUEST_TEXT71";
    public const string Until = "QUEST_TEXT38";
    public const string NoEnd = "QUEST_TEXT73";
    public const string OpenAllDay = "QUEST_TEXT30";
    public const string HoursLeft = "QUEST_TEXT34";
    public const string DaysLeft = "QUEST_TEXT35";
    public const string OpensInHours = "QUEST_TEXT40";
    public const string OpensInDays = "QUEST_TEXT41";

    public const string TurnLimit = "QUEST_TEXT67";
    public const string SkillOfTurn = "QUEST_TEXT69";
    public const string NextBonusHour = "QUEST_TEXT60";
    public const string AboutBonusHours = "QUEST_TEXT61";
}
