namespace Quillmoor.Api;

/// <summary>What the player reads when the server refuses a call, and where the button leads.</summary>
static class ServerErrorDialogs
{
    public static CommonDialogParameter AskToRetry() => Trouble(Texts.Get("SYSTEM_MESSAGE2"), leave: null);

    public static CommonDialogParameter RetryLimit() => ToTitle(Texts.Get("SYSTEM_MESSAGE73"));

    /// <summary>A refusal after which the player stays on the screen.</summary>
    public static CommonDialogParameter Notice(ApiResponse error) =>
        new() { text = TextOfCode(error.code) ?? error.message, ok = Texts.Get("CLOSE") };

    /// <summary>A refusal after which the screen can't go on.</summary>
    public static CommonDialogParameter WayOut(ApiResponse error)
    {
        string message = error.message ?? "";
        return (ErrorType)error.type switch
        {
            ErrorType.OutedAppVersion => Trouble(Texts.Get("SYSTEM_MESSAGE4"), MoveToStore),
            ErrorType.Ban => ToTitle(Texts.Get("SYSTEM_MESSAGE5")),
            ErrorType.Device => ToTitle(Texts.Get("SYSTEM_MESSAGE6")),
            ErrorType.SystemMaintenance => ToTitle(Texts.Get("SYSTEM_MESSAGE15", message), title: Texts.Get("SYSTEM_MESSAGE16")),
            ErrorType.NgWord => ToTitle(Texts.Get("SYSTEM_MESSAGE27", message), title: Texts.Get("SYSTEM_MESSAGE26")),
            ErrorType.LoginBonus => ToTitle(Texts.Get("SYSTEM_MESSAGE60", message)),
            ErrorType.StopGamePlay => ToTitle(TextTableFile.WithLineBreaks(message)),
            var type when ShowsCode(type) => Trouble($"{Reason(error.code)}(CODE : {error.code})", () => GoBack(type)),
            _ => ToTitle(Texts.Get("SYSTEM_MESSAGE8")),
        };
    }

    public static bool ShowsCode(ErrorType type) => type is ErrorType.BackToTitle or ErrorType.ExpiredQuest or ErrorType.BackToPvpTop
        or ErrorType.BackToHome or ErrorType.BackToMonsterBox or ErrorType.BackToEventArenaTop;

    static CommonDialogParameter ToTitle(string text, string? title = null) => Trouble(text, ShellServices.BackToTitle, title);

    static CommonDialogParameter Trouble(string text, Action? leave, string? title = null) =>
        new() { title = title, text = text, selectOk = leave, isTrouble = true };

    static string Reason(int code) =>
        GameSettings.Current.IsOnline() ? TextOfCode(code) ?? Texts.Get("SYSTEM_MESSAGE8") : Texts.Get("SYSTEM_MESSAGE23");

    static string? TextOfCode(int code) => ErrorMessageManager.Instance.getErrorMessageTag(code) is { } tag ? Texts.Get(tag) : null;

    static void GoBack(ErrorType type)
    {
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
        ShellServices.Navigation?.JumpToTitle();
        StorePage.Open();
    }
}
