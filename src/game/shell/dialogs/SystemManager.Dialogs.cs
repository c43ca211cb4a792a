namespace Quillmoor.Shell;

// The shared dialogs. Each call returns at once; a routine yields the parameter to wait for the player.
public sealed partial class SystemManager : IDialogs
{
    readonly List<DialogParameter> openDialogs = [];

    public void OpenCommonDialog(CommonDialogParameter dialog) =>
        OpenDialog(dialog, dialog.isTrouble ? "ErrorDialog" : "CommonDialog", Buttons(ok: new(dialog.ok, dialog.selectOk)));

    public void OpenErrorDialog(ErrorDialogParameter dialog) => OpenDialog(dialog, "ErrorDialog", Buttons(
        ok: new(dialog.yes, dialog.selectOk),
        cancel: dialog.isCancelEnable ? new(dialog.no, dialog.selectCancel) : null));

    public void OpenInfoDialog(InfoDialogParameter dialog)
    {
        if (dialog is { isOKEnable: false, isCancelEnable: false }) Log.Error("使用可能なボタンが表示されていません");
        OpenDialog(dialog, "InfoDialog", Buttons(
            ok: dialog.isOKEnable ? new(dialog.yes, dialog.selectOk) : null,
            cancel: dialog.isCancelEnable ? new(dialog.no, dialog.selectCancel) : null));
    }

    public void OpenYesNoDialog(YesNoDialogParameter dialog) => OpenDialog(
        dialog,
        dialog.isDestructive ? "DestructiveDialog" : "CommonDialog",
        Buttons(ok: new(dialog.yes, dialog.selectYes), cancel: new(dialog.no, dialog.selectNo)));

    public void OpenScrollDialog(ScrollDialogParameter dialog) =>
        OpenDialog(dialog, "ScrollDialog", new CommonDialogContext { IsCancelEnable = true, SelectOK = dialog.selectYes });

    public IWait OpenItemReceivedDialog(string title, string iconPathName, int amount, Action? onOk = null) => OverContentParent.OpenWindow(
        new ConfirmationOfReceiptContext { TITLE = title, IconPathName = iconPathName, Amount = amount, SelectOKEvent = onOk });

    static CommonDialogContext Buttons(Choice? ok, Choice? cancel = null) => new()
    {
        IsOKEnable = ok is not null,
        IsCancelEnable = cancel is not null,
        YES = ok?.LabelOr(cancel is null ? "OK" : "YES") ?? "",
        NO = cancel?.LabelOr(ok is null ? "BACK" : "NO") ?? "",
        SelectOK = ok?.Action,
        SelectCancel = cancel?.Action,
    };

    void OpenDialog(DialogParameter dialog, string view, CommonDialogContext context)
    {
        OverConnecting.Clear();
        if (ResetRequestFlag && dialog is not ScrollDialogParameter)
        {
            dialog.isClosed = true;
            return;
        }

        context.Title = dialog.title ?? "";
        context.Text = dialog.text ?? "";
        context.Select = () =>
        {
            context.Close();
            openDialogs.Remove(dialog);
            dialog.isClosed = true;
        };
        openDialogs.Add(dialog);
        DialogContentParent.OpenWindow(context, view);
    }

    // Who waits for a dialog of a scene that is being left must not go on in the next one. On the way to the title they may:
    // every call ends there at once, and gives back what it holds.
    void AbandonDialogs()
    {
        foreach (var dialog in openDialogs) dialog.isClosed = ResetRequestFlag;
        openDialogs.Clear();
    }

    sealed record Choice(string? Label, Action? Action)
    {
        public string LabelOr(string usualKey) => string.IsNullOrEmpty(Label) ? Texts.Get(usualKey) : Label;
    }
}
