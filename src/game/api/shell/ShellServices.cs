namespace Quillmoor.Api;

/// <summary>The shell as calls and loads see it. It hands its parts in with <c>Stage.Provide</c>; tools run without one.</summary>
public static class ShellServices
{
    public static INavigation? Navigation => Stage.Find<INavigation>();

    public static IConnectingIndicator? Connecting => Stage.Find<IConnectingIndicator>();

    public static IAutoPlay? AutoPlay => Stage.Find<IAutoPlay>();

    public static bool IsGoingBackToTitle => Navigation is { ResetRequestFlag: true };

    public static void BackToTitle() => Navigation?.BackToTitle();

    /// <summary>Opens a message, an error or a question; yield the result to wait until it has closed.</summary>
    public static DialogParameter Open(DialogParameter dialog)
    {
        if (Stage.Find<IDialogs>() is { } dialogs)
        {
            dialogs.Open(dialog);
        }
        else
        {
            Log.Warning($"There is no shell to show this dialog: {dialog.text}");
            dialog.isClosed = true;
        }
        return dialog;
    }
}
