namespace Quillmoor.Api;

/// <summary>The shell as calls and loads see it. It hands its parts in with <c>Stage.Provide</c>; tools run without one.</summary>
public static class ShellServices
{
    public static INavigation? Navigation => Stage.Find<INavigation>();

    public static IConnectingIndicator? Connecting => Stage.Find<IConnectingIndicator>();

    public static IAutoPlay? AutoPlay => Stage.Find<IAutoPlay>();

    public static bool IsGoingBackToTitle => Navigation is { ResetRequestFlag: true };

    public static void BackToTitle() => Navigation?.BackToTitle();

    /// <summary>Opens a dialog; yield the result to wait until it has closed.</summary>
    public static IWait Open(CommonDialogParameter dialog) => Open(dialog, dialogs => dialogs.OpenCommonDialog(dialog));

    /// <inheritdoc cref="Open(CommonDialogParameter)"/>
    public static IWait Open(ErrorDialogParameter dialog) => Open(dialog, dialogs => dialogs.OpenErrorDialog(dialog));

    /// <inheritdoc cref="Open(CommonDialogParameter)"/>
    public static IWait Open(YesNoDialogParameter dialog) => Open(dialog, dialogs => dialogs.OpenYesNoDialog(dialog));

    static DialogParameter Open(DialogParameter dialog, Action<IDialogs> open)
    {
        if (Stage.Find<IDialogs>() is { } dialogs)
        {
            open(dialogs);
        }
        else
        {
            Log.Warning($"There is no shell to show this dialog: {dialog.text}");
            dialog.isClosed = true;
        }
        return dialog;
    }
}
