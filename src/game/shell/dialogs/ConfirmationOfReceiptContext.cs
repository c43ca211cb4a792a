namespace Quillmoor.Shell;

/// <summary>Shows what the player has just received.</summary>
public sealed partial class ConfirmationOfReceiptContext : Context
{
    public Action? SelectOKEvent;

    [PropertyName] public partial string TITLE { get; set; } = "";
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial int Amount { get; set; }

    [EventMethod("SelectOK")] void OnSelectOK() => SelectOKEvent.SafeInvoke();
}
