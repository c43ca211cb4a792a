namespace Quillmoor.Screens;

/// <summary>The keys of the texts of PvP's top page.</summary>
[TextKey]
static class PvpTexts
{
    public const string BattlesLeft = "PVP_MAINMENU_TEXT32";
    public const string NoBattlesLeft = "PVP_MAINMENU_TEXT33";
    public const string Closed = "PVP_MAINMENU_TEXT9";

    public const string FreeBattlesClosed = "SYSTEM_MESSAGE50";
    public const string ComeBackTomorrow = "SYSTEM_MESSAGE69";
    public const string SeasonOver = "SYSTEM_MESSAGE63";

    public const string WeekEndsIn = "WEEKLY_RANKING_INFO_TEXT1";
    public const string WeekEndsToday = "WEEKLY_RANKING_LAST_DAY";
    public const string WeekEndsSoon = "WEEKLY_RANKING_LAST_HOUR";
    public const string WeekEnded = "WEEKLY_RANKING_INFO_TEXT2";
    public const string NextWeek = "WEEKLY_RANKING_INFO_TEXT3";
    public const string NoWeeklyRanking = "WEEKLY_RANKING_INFO_TEXT4";
}
