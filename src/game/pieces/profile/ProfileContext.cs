namespace Quillmoor.Screens;

/// <summary>An account's name and wallet address, with the ways to manage it. The title offers only the way to the key.</summary>
public sealed partial class ProfileContext : Context
{
    [EventMethod] public Action? SelectChangeUserName;
    [EventMethod] public Action? SelectPrivateKey;
    [EventMethod] public Action? SelectWalletList;
    [EventMethod] public Action? SelectCopy;
    [EventMethod] public Action? SelectDeleteAccount;
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";
    [PropertyName] public partial int TokenCount { get; set; }

    /// <summary>Off after a refused call: then nobody knows how many there are.</summary>
    [PropertyName] public partial bool KnowsTokens { get; set; }

    [PropertyName] public partial int Rank { get; set; }
    [PropertyName] public partial int EggCount { get; set; }

    /// <summary>The asset of the monster on the card; empty for none.</summary>
    [PropertyName] public partial string Leader { get; set; } = "";

    [PropertyName] public partial bool IsChangeUserNameSucceeded { get; set; }
    [PropertyName] public partial string ChangeUserNameMessage { get; set; } = "";

    [ViewEvent] public partial void PlayCopied();

    public void Copy(string address)
    {
        Clipboard.Text = address;
        PlayCopied();
    }
}
