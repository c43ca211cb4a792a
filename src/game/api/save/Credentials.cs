namespace Quillmoor.Api;

/// <summary>The key that the server hands out at the start, and wants to see again with every login.</summary>
public sealed class ClientInfo : Singleton<ClientInfo>
{
    public string ClientKey { get; private set; } = "";

    public void SetClientKey(string clientKey) => ClientKey = clientKey;
}

/// <summary>A wallet's login password. It is derived for each request and never stored.</summary>
public static class WalletUtility
{
    public static string GetPassword(string privateKey, string address) =>
        WalletPassword.Sign(GameSettings.Current.PasswordPrefix, privateKey, address);
}
