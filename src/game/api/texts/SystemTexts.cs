/*
 * Names tags of rows in the text table; the words themselves come from TextStringManager.GetText,
 * in the player's current language. A constant works only while the table has a row with exactly
 * that tag: without one, GetText logs the gap and returns the tag itself, such as SYSTEM_MESSAGE8.
 * None of these tags contains ERROR_MESSAGE, so TextStringManager.Add does not register them with
 * ErrorMessageManager.
 */
namespace Quillmoor.Api;

/// <summary>The keys of what the game says when a call or a download goes wrong, and of what it asks of the device.</summary>
[TextKey]
static class SystemTexts
{
    /// <summary>
    /// The numbers are the table's and follow no order here; changing one picks another row or
    /// none.
    /// </summary>
    public const string ErrorTitle = "SYSTEM_MESSAGE26";
    public const string SomethingWentWrong = "SYSTEM_MESSAGE8";
    public const string NoNetwork = "SYSTEM_MESSAGE23";
    public const string DownloadFailed = "SYSTEM_MESSAGE7";
    public const string ServerBusy = "SYSTEM_MESSAGE2";
    public const string NoRetriesLeft = "SYSTEM_MESSAGE73";
    public const string Retry = "SYSTEM_MESSAGE19";
    public const string ToTitle = "SYSTEM_MESSAGE18";

    public const string UpdateNeeded = "SYSTEM_MESSAGE4";
    public const string AccountSuspended = "SYSTEM_MESSAGE5";
    public const string WrongDevice = "SYSTEM_MESSAGE6";
    public const string MaintenanceTitle = "SYSTEM_MESSAGE16";
    public const string Maintenance = "SYSTEM_MESSAGE15";
    public const string ForbiddenWord = "SYSTEM_MESSAGE27";
    public const string NewDay = "SYSTEM_MESSAGE60";
    public const string EndBattleElsewhere = "END_BATTLE_ELSEWHERE";

    public const string AutoPlayQuestEnded = "AUTOPLAY_END4";
    public const string AutoPlayCallFailed = "AUTOPLAY_END5";

    public const string StaminaFullTitle = "SYSTEM_MESSAGE28";
    public const string StaminaFull = "SYSTEM_MESSAGE29";
    public const string EggReadyTitle = "SYSTEM_MESSAGE30";
    public const string EggReady = "SYSTEM_MESSAGE31";

    public const string ReviewTitle = "SYSTEM_MESSAGE56";
    public const string ReviewQuestion = "SYSTEM_MESSAGE57";
    public const string WriteReview = "SYSTEM_MESSAGE58";
}
