/*
 * A tap or the shell's timer ends the receipt through SelectOK, which closes the window first, so
 * SelectOKEvent starts only after Close and may open the next one.
 */
namespace Quillmoor.Shell;

/// <summary>Shows what the player has just received.</summary>
public sealed partial class ConfirmationOfReceiptContext : AwaitedContext
{
    public Action? SelectOKEvent;

    [PropertyName] public partial string TITLE { get; set; } = "";
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial int Amount { get; set; }

    [EventMethod]
    public void SelectOK()
    {
        if (!KeepWaiting) return;
        Close();
        SelectOKEvent.SafeInvoke();
    }
}
