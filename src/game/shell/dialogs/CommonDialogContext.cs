/*
 * Holds the texts, button states and callbacks of a dialog. Both buttons and TakeBack go through
 * Choose, which runs the chosen action and then Select; whoever opens the dialog must have Select
 * close it, since nothing here calls Close.
 */
namespace Quillmoor.Shell;

/// <summary>A message with one or two buttons, of which only the first press counts.</summary>
public partial class CommonDialogContext : Context
{
    public Action? SelectOK;
    public Action? SelectCancel;

    /// <summary>Runs after either button's own action.</summary>
    public Action? Select;

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial string TextContent { get; set; } = "";
    [PropertyName] public partial bool IsCancelEnable { get; set; }
    [PropertyName] public partial bool IsCancelFinal { get; set; }
    [PropertyName] public partial bool IsOKEnable { get; set; } = true;
    [PropertyName] public partial string YES { get; set; } = "";
    [PropertyName] public partial string NO { get; set; } = "";

    public bool IsClosed { get; private set; } = true;

    public override void Open()
    {
        IsClosed = false;
        base.Open();
    }

    public override void Close()
    {
        IsClosed = true;
        base.Close();
    }

    [EventMethod("SelectOK")] public void OnSelectOK() => Choose(SelectOK);

    [EventMethod("SelectCancel")] public void OnSelectCancel() => Choose(SelectCancel);

    /// <summary>Closes it without an answer.</summary>
    public void TakeBack() => Choose(null);

    void Choose(Action? chosen)
    {
        // The callbacks are taken out before anything runs, so a second press, even from within
        // the chosen action, finds null in all three. Select stands in the finally block so that
        // it follows even an action that throws.
        var after = Select;
        Select = null;
        SelectCancel = null;
        SelectOK = null;
        try
        {
            chosen.SafeInvoke();
        }
        finally
        {
            after.SafeInvoke();
        }
    }
}
