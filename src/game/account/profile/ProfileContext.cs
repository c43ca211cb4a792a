namespace Quillmoor.Screens;

/// <summary>An account's name and wallet address.</summary>
public partial class ProfileContext : Context
{
    public Action? OnPrivateKey;

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";

    [ViewEvent] public partial void PlayCopied();

    [EventMethod] void SelectPrivateKey() => OnPrivateKey.SafeInvoke();
    [EventMethod] void SelectBack() => Close();

    [EventMethod]
    void SelectCopy()
    {
        Clipboard.Text = WalletAddress;
        PlayCopied();
    }
}
