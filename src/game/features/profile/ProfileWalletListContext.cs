namespace Quillmoor.Screens;

/// <summary>The further wallets, and after them the way to add one.</summary>
public sealed partial class ProfileWalletListContext : Context
{
    [EventMethod] public Action? SelectAddWallet;
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial Collection<ProfileWalletContext> Wallets { get; }
}

/// <summary>One of the further wallets.</summary>
public sealed partial class ProfileWalletContext : Context
{
    [PropertyName] public partial string WalletName { get; set; } = "";
    [PropertyName] public partial string Address { get; set; } = "";
    [PropertyName] public partial int TokenCount { get; set; }

    [ViewEvent] public partial void PlayCopied();

    [EventMethod]
    void SelectCopy()
    {
        Clipboard.Text = Address;
        PlayCopied();
    }
}
