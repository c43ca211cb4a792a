namespace Quillmoor.Screens;

/// <summary>Asks for a wallet's private key, and forgets it when the page closes.</summary>
public sealed partial class ProfileAddWalletContext : Context
{
    [EventMethod] public Action? SelectDecide;
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial string PrivateKey { get; set; } = "";
    [PropertyName] public partial bool IsConnecting { get; set; }

    public override void Close()
    {
        PrivateKey = "";
        base.Close();
    }
}
