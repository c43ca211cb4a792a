/*
 * Builds the dialog parameters for refused or failed calls and navigates nowhere itself: the way
 * out is stored in selectOk as an action. WayOut chooses by the refusal's type, while Notice goes
 * by its code alone. Except for Notice, the dialogs are built in Trouble, which sets isTrouble.
 */
namespace Quillmoor.Api;

/// <summary>What the player reads when the server refuses a call, and where the button leads.</summary>
static class ServerErrorDialogs
{
    /// <summary>
    /// Sets no action, so whoever shows the dialog has to carry the call on.
    /// </summary>
    public static CommonDialogParameter AskToRetry() => Trouble(Texts.Get(SystemTexts.ServerBusy), leave: null);

    public static CommonDialogParameter RetryLimit() => ToTitle(Texts.Get(SystemTexts.NoRetriesLeft));

    /// <summary>A refusal after which the player stays on the screen.</summary>
    public static CommonDialogParameter Notice(ApiResponse error) =>
        new() { text = TextOfCode(error.code) ?? error.message, ok = Texts.Get("CLOSE") };

    /// <summary>A refusal after which the screen can't go on.</summary>
    public static CommonDialogParameter WayOut(ApiResponse error)
    {
        // The server may send no message; the texts below then get an empty one.
        string message = error.message ?? "";
        // The cast accepts any number, so an unknown type ends in the last arm. BackToHome with
        // the code NotEnoughGold shows the text of SYSTEM_MESSAGE41 plus the code, and its button
        // calls BackToHome.
        return (ErrorType)error.type switch
        {
            ErrorType.OutedAppVersion => Trouble(Texts.Get(SystemTexts.UpdateNeeded), MoveToStore),
            ErrorType.Ban => ToTitle(Texts.Get(SystemTexts.AccountSuspended)),
            ErrorType.Device => ToTitle(Texts.Get(SystemTexts.WrongDevice)),
            ErrorType.SystemMaintenance =>
                ToTitle(Texts.Get(SystemTexts.Maintenance, message), title: Texts.Get(SystemTexts.MaintenanceTitle)),
            ErrorType.NgWord => ToTitle(Texts.Get(SystemTexts.ForbiddenWord, message), title: Texts.Get(SystemTexts.ErrorTitle)),
            ErrorType.LoginBonus => ToTitle(Texts.Get(SystemTexts.NewDay, message)),
            ErrorType.StopGamePlay => ToTitle(TextTableFile.WithLineBreaks(message)),
            var type when ShowsCode(type) => Trouble($"{Reason(error.code)}<nobr>(CODE : {error.code})</nobr>", () => GoBack(type)),
            _ => ToTitle(Texts.Get(SystemTexts.SomethingWentWrong)),
        };
    }

    /// <summary>
    /// A type needs to be here for WayOut to reach GoBack. BackToTitle and ExpiredQuest have no arm
    /// there and take its default, the title.
    /// </summary>
    public static bool ShowsCode(ErrorType type) => type is ErrorType.BackToTitle or ErrorType.ExpiredQuest or ErrorType.BackToPvpTop
        or ErrorType.BackToHome or ErrorType.BackToMonsterBox or ErrorType.BackToEventArenaTop;

    static CommonDialogParameter ToTitle(string text, string? title = null) => Trouble(text, ShellServices.BackToTitle, title);

    static CommonDialogParameter Trouble(string text, Action? leave, string? title = null) =>
        new() { title = title, text = text, selectOk = leave, isTrouble = true };

    /// <summary>
    /// Offline, the code's own text is passed over, though WayOut still appends the number.
    /// </summary>
    static string Reason(int code) =>
        GameSettings.Current.IsOnline() ? TextOfCode(code) ?? Texts.Get(SystemTexts.SomethingWentWrong) : Texts.Get(SystemTexts.NoNetwork);

    /// <summary>
    /// Null for a code without a tag, so each caller picks its fallback: Notice the server's
    /// message, Reason a general text.
    /// </summary>
    static string? TextOfCode(int code) => ErrorMessageManager.Instance.getErrorMessageTag(code) is { } tag ? Texts.Get(tag) : null;

    static void GoBack(ErrorType type)
    {
        // Looked up when the action runs, not when the dialog is built; without navigation nothing
        // happens.
        if (ShellServices.Navigation is not { } navigation) return;
        Action goBack = type switch
        {
            ErrorType.BackToPvpTop => navigation.BackToPvpTop,
            ErrorType.BackToHome => navigation.BackToHome,
            ErrorType.BackToMonsterBox => navigation.BackToMonsterBox,
            ErrorType.BackToEventArenaTop => navigation.BackToEventArenaTop,
            _ => navigation.BackToTitle,
        };
        goBack();
    }

    static void MoveToStore()
    {
        Log.Info("MoveToStore");
        // Without navigation the jump is skipped, but the store still opens.
        ShellServices.Navigation?.JumpToTitle();
        StorePage.Open();
    }
}
