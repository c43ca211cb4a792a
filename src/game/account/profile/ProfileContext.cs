namespace Quillmoor.Screens;

/// <summary>An account's name and wallet address.</summary>
public partial class ProfileContext : Context
{
    public Action? SelectPrivateKey;

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";

    [ViewEvent] public partial void PlayCopied();

    [EventMethod("SelectPrivateKey")] void OnSelectPrivateKey() => SelectPrivateKey.SafeInvoke();
    [EventMethod("SelectBack")] void OnSelectBackProfile() => Close();

    [EventMethod("SelectCopy")]
    void OnSelectAddressCopy()
    {
        Clipboard.Text = WalletAddress;
        PlayCopied();
    }
}
