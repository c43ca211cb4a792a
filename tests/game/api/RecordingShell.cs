/*
 * Answers for dialogs, navigation, auto-play and the connecting indicator, and carries out hardly
 * anything. Dialogs pile up in a list until Press answers the latest open one, and most navigation
 * calls leave just their name in Moves. Tests read both afterwards.
 */
namespace Quillmoor.Tests;

/// <summary>Takes the shell's place in a running stage and notes what is asked of it. Its dialogs stay open until a test answers.</summary>
public sealed class RecordingShell : IDialogs, INavigation, IAutoPlay, IConnectingIndicator
{
    readonly ConnectingContext indicator = new();

    /// <summary>
    /// Registers itself with the stage, so the test classes create it after their TestStage.
    /// </summary>
    public RecordingShell()
    {
        Stage.Provide<IDialogs>(this);
        Stage.Provide<INavigation>(this);
        Stage.Provide<IAutoPlay>(this);
        Stage.Provide<IConnectingIndicator>(this);
    }

    public List<DialogParameter> Dialogs { get; } = [];

    /// <summary>The navigation and auto-play calls, by name.</summary>
    public List<string> Moves { get; } = [];

    /// <summary>
    /// The latest dialog not yet closed, or null. Closed ones stay in the list, so tests can still
    /// count them.
    /// </summary>
    public DialogParameter? OpenDialog => Dialogs.FindLast(dialog => !dialog.isClosed);
    public bool IsConnecting => indicator.IsActive;
    public bool IsPlaying { get; set; }
    public bool ResetRequestFlag { get; set; }
    public Action? OnAutoPlayResultClosed { get; private set; }

    public bool HasJustBegun => false;
    public bool ShowsResult => false;

    public void Allow() { }

    public void EndWithQuest() { }

    public void Abandon() { }

    /// <summary>
    /// IsYes is set before the action runs, so the action can read it. The dialog counts as closed
    /// only afterwards; one that the action opens is a separate entry and stays open. A common
    /// dialog has a single action, which runs whichever button is chosen.
    /// </summary>
    public void Press(bool firstButton = true)
    {
        var open = OpenDialog ?? throw new InvalidOperationException("No dialog is open.");
        var action = open switch
        {
            ErrorDialogParameter error => firstButton ? error.selectOk : error.selectCancel,
            YesNoDialogParameter question => firstButton ? question.selectYes : question.selectNo,
            _ => ((CommonDialogParameter)open).selectOk,
        };
        open.IsYes = firstButton;
        action?.Invoke();
        open.isClosed = true;
    }

    public void Open(DialogParameter dialog) => Dialogs.Add(dialog);
    public IDisposable Hold() => new ConnectingScope(indicator);
    public void BackToHome() => Moves.Add(nameof(BackToHome));
    public void BackToPvpTop() => Moves.Add(nameof(BackToPvpTop));
    public void BackToMonsterBox() => Moves.Add(nameof(BackToMonsterBox));
    public void BackToEventArenaTop() => Moves.Add(nameof(BackToEventArenaTop));
    public void JumpToTitle() => Moves.Add(nameof(JumpToTitle));
    public void FadeToTitle(float seconds) => Moves.Add(nameof(FadeToTitle));
    public void FadeToHome(float seconds) => Moves.Add(nameof(FadeToHome));
    public void FadeIn(float seconds, bool showTip) => Moves.Add(nameof(FadeIn));

    public void BackToTitle()
    {
        // Going to the title also tells running calls to stop sending; JumpToTitle and FadeToTitle
        // only leave a note.
        ResetRequestFlag = true;
        Moves.Add(nameof(BackToTitle));
    }

    /// <summary>
    /// As an iterator it notes the call only once it is stepped, and it never invokes the press.
    /// </summary>
    public IEnumerator PressAfter(float seconds, Action press)
    {
        Moves.Add(nameof(PressAfter));
        yield break;
    }

    /// <summary>
    /// Leaves at once, as no result is ever shown here.
    /// </summary>
    public void LeaveAfterResult(Action leave) => leave();

    /// <summary>
    /// Keeps the callback without running it, so a test can decide when the result is closed.
    /// </summary>
    public void StopAndShowResult(Action? onResultClosed)
    {
        (IsPlaying, OnAutoPlayResultClosed) = (false, onResultClosed);
        Moves.Add(nameof(StopAndShowResult));
    }
}
