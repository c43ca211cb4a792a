namespace Quillmoor.Screens;

/// <summary>The warning that comes before the private key.</summary>
public sealed partial class ProfilePrivateKeyConfirmDialogContext : Context
{
    public Action? SelectOK;

    [EventMethod("SelectOK")]
    void OnSelectOK()
    {
        Close();
        SelectOK.SafeInvoke();
    }

    [EventMethod] void SelectCancel() => Close();
}
