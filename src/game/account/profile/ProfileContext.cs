/*
 * Holds the name and address that its opener sets, and leaves the private key button to the
 * opener's action; copying fills the clipboard before PlayCopied is raised for the view.
 */
namespace Quillmoor.Screens;

/// <summary>An account's name and wallet address.</summary>
public partial class ProfileContext : Context
{
    [EventMethod] public Action? SelectPrivateKey;

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";

    [ViewEvent] public partial void PlayCopied();

    [EventMethod("SelectBack")] void OnSelectBackProfile() => Close();

    [EventMethod("SelectCopy")]
    void OnSelectAddressCopy()
    {
        Clipboard.Text = WalletAddress;
        PlayCopied();
    }
}
