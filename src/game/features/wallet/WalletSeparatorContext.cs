namespace Quillmoor.Screens;

/// <summary>One wallet with its token monsters.</summary>
public sealed partial class WalletSeparatorContext : Context
{
    /// <param name="wallet">As the server has listed it.</param>
    /// <param name="walletNumber">Counts the wallets beside the main one, from 1.</param>
    /// <param name="cells">In the order in which they are shown.</param>
    public WalletSeparatorContext(UserWalletAddressModel wallet, int walletNumber, IEnumerable<WalletContentContext> cells)
    {
        WalletName = wallet.isMain ? Texts.Get(AccountTexts.MainWallet) : $"{Texts.Get(AccountTexts.OtherWallet)}{walletNumber}";
        IsMain = wallet.isMain;
        Address = wallet.address;
        Monsters.AddRange(cells);
        IsEmpty = Monsters.Count == 0;
    }

    [PropertyName] public partial string WalletName { get; set; }
    [PropertyName] public partial bool IsMain { get; set; }
    [PropertyName] public partial string Address { get; set; }
    [PropertyName] public partial Collection<WalletContentContext> Monsters { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod("SelectAboutToken")] void OnSelectAboutToken() => ApplicationExtensions.OpenURL(Links.AboutTokens);
}
