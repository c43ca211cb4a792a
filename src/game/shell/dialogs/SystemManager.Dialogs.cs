/*
 * Opens the shell's message windows and keeps track of those still unanswered. Each opener turns
 * its parameter object into a CommonDialogContext, mostly through Buttons, and hands both to
 * OpenDialog, which wires the answer back into the parameter. The list openDialogs holds the
 * unanswered ones, and while it has entries the connecting indicator is told to give way. Receipts
 * take their own path: they are not listed and leave the indicator alone. Coroutines press OK
 * after a reading time and refresh a question's text.
 */
namespace Quillmoor.Shell;

// The shared dialogs. Each call returns at once; a routine yields the result to wait for the player, and then reads its IsYes.
public sealed partial class SystemManager : IDialogs
{
    /// <summary>It has a name more to read than a notice.</summary>
    const float SecondsForAReceipt = 2f;

    readonly List<DialogParameter> openDialogs = [];

    public DialogParameter OpenCommonDialog(CommonDialogParameter dialog)
    {
        var context = Buttons(ok: new(dialog.ok, dialog.selectOk));
        if (dialog.secondsToRead > 0) GlobalCoroutine.Instance.StartCoroutine(PressOkAfterReading(dialog, context));
        return OpenDialog(dialog, dialog.isTrouble ? "ErrorDialog" : "CommonDialog", context);
    }

    public DialogParameter OpenErrorDialog(ErrorDialogParameter dialog)
    {
        Log.Info(nameof(OpenErrorDialog));
        return OpenDialog(dialog, "ErrorDialog", Buttons(
            ok: new(dialog.yes, dialog.selectOk),
            cancel: dialog.isCancelEnable ? new(dialog.no, dialog.selectCancel) : null));
    }

    public DialogParameter OpenInfoDialog(InfoDialogParameter dialog)
    {
        Log.Info(nameof(OpenInfoDialog));
        if (dialog is { isOKEnable: false, isCancelEnable: false }) Log.Error("使用可能なボタンが表示されていません");
        return OpenDialog(dialog, "InfoDialog", Buttons(
            ok: dialog.isOKEnable ? new(dialog.yes, dialog.selectOk) : null,
            cancel: dialog.isCancelEnable ? new(dialog.no, dialog.selectCancel) : null));
    }

    public DialogParameter OpenYesNoDialog(YesNoDialogParameter dialog)
    {
        var context = Buttons(ok: new(dialog.yes, dialog.selectYes), cancel: new(dialog.no, dialog.selectNo, dialog.isNoFinal));
        // Fills the first text here because FollowText waits a second before it writes. A text
        // that the caller has set shows for that second instead.
        dialog.text ??= dialog.textNow?.Invoke();
        OpenDialog(dialog, dialog.isDestructive ? "DestructiveDialog" : "CommonDialog", context);
        if (dialog.textNow is { } textNow) GlobalCoroutine.Instance.StartCoroutine(FollowText(context, textNow));
        // Being over is no answer: TakeBack runs neither button's action and leaves IsYes as it
        // was, but Select still closes the window and marks the dialog closed before whenOver
        // runs.
        if (dialog.isOver is { } isOver) context.OnceOver(isOver, () =>
        {
            context.TakeBack();
            dialog.whenOver.SafeInvoke();
        });
        return dialog;
    }

    /// <summary>
    /// Goes without Buttons, so YES and NO stay empty and IsOKEnable keeps its default of true.
    /// </summary>
    public DialogParameter OpenScrollDialog(ScrollDialogParameter dialog) =>
        OpenDialog(dialog, "ScrollDialog", new CommonDialogContext { IsCancelEnable = true, SelectOK = dialog.selectYes });

    /// <summary>It goes by itself unless told to wait: often one comes after the other.</summary>
    /// <param name="atFoot">It lets taps through to its page, where the player goes on taking.</param>
    public ConfirmationOfReceiptContext OpenItemReceivedDialog(
        string title, [PictureName] string iconPathName, int amount, Action? onOk = null, string name = "", bool waitsForOk = false,
        bool atFoot = false)
    {
        var receipt = OverContentParent.OpenWindow(
            new ConfirmationOfReceiptContext { TITLE = title, Name = name, IconPathName = iconPathName, Amount = amount, SelectOKEvent = onOk },
            atFoot ? "ReceiptAtFoot" : null);
        if (!waitsForOk) GlobalCoroutine.Instance.StartCoroutine(PressOkAfterReading(receipt));
        return receipt;
    }

    void IDialogs.Open(DialogParameter dialog) => _ = dialog switch
    {
        CommonDialogParameter message => OpenCommonDialog(message),
        ErrorDialogParameter error => OpenErrorDialog(error),
        YesNoDialogParameter question => OpenYesNoDialog(question),
        _ => throw new ArgumentException($"The shell opens no {dialog.GetType().Name} for others.", nameof(dialog)),
    };

    static IEnumerator FollowText(CommonDialogContext question, Func<string> textNow)
    {
        while (question.IsOnScreen)
        {
            yield return new WaitForSecondsRealtime(1);
            question.Text = textNow();
        }
    }

    static IEnumerator PressOkAfterReading(CommonDialogParameter dialog, CommonDialogContext context)
    {
        yield return new WaitForSecondsRealtime(dialog.secondsToRead);
        // The player may have answered during the wait.
        if (dialog.IsOpen) context.OnSelectOK();
    }

    static IEnumerator PressOkAfterReading(ConfirmationOfReceiptContext receipt)
    {
        yield return new WaitForSecondsRealtime(SecondsForAReceipt);
        if (receipt.IsOnScreen) receipt.SelectOK();
    }

    /// <summary>
    /// A null choice disables its button and leaves its label empty. A choice with no label of its
    /// own gets a usual one by what stands beside it: OK alone takes the key "OK", the pair takes
    /// "YES" and "NO", and a cancel alone takes "BACK".
    /// </summary>
    static CommonDialogContext Buttons(Choice? ok, Choice? cancel = null) => new()
    {
        IsOKEnable = ok is not null,
        IsCancelEnable = cancel is not null,
        IsCancelFinal = cancel is { IsFinal: true },
        YES = ok?.LabelOr(cancel is null ? "OK" : "YES") ?? "",
        NO = cancel?.LabelOr(ok is null ? "BACK" : "NO") ?? "",
        SelectOK = ok?.Action,
        SelectCancel = cancel?.Action,
    };

    DialogParameter OpenDialog(DialogParameter dialog, string view, CommonDialogContext context)
    {
        // During a reset no window opens, and isClosed is set at once so that a routine waiting
        // for the dialog can go on. Scroll dialogs are exempt.
        if (ResetRequestFlag && dialog is not ScrollDialogParameter)
        {
            OverConnecting.Clear();
            dialog.isClosed = true;
            return dialog;
        }

        context.Title = dialog.title ?? "";
        context.Text = dialog.text ?? "";
        // Joined in front of the caller's action, so IsYes is already true when that action reads
        // it.
        context.SelectOK = (() => dialog.IsYes = true) + context.SelectOK;
        context.Select = () =>
        {
            context.Close();
            openDialogs.Remove(dialog);
            // Runs after the button's action. If that action has opened a second dialog, the list
            // held two and now holds one, so the indicator stays hidden until that one is answered
            // too.
            OverConnecting.GivesWay = openDialogs.Count > 0;
            dialog.isClosed = true;
        };
        openDialogs.Add(dialog);
        OverConnecting.GivesWay = true;
        DialogContentParent.OpenWindow(context, view);
        return dialog;
    }

    // On the way to the title, waiting routines may go on instead of ending: every further call ends at once.
    void AbandonDialogs()
    {
        // Marks the parameters alone: no window is closed and no button's action runs here. With
        // ResetRequestFlag set they count as closed, otherwise as abandoned and not closed.
        foreach (var dialog in openDialogs)
        {
            dialog.isClosed = ResetRequestFlag;
            dialog.isAbandoned = !ResetRequestFlag;
        }
        openDialogs.Clear();
        OverConnecting.GivesWay = false;
    }

    sealed record Choice(string? Label, Action? Action, bool IsFinal = false)
    {
        public string LabelOr([TextKey] string usualKey) => string.IsNullOrEmpty(Label) ? Texts.Get(usualKey) : Label;
    }
}
