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

    /// <summary>Fills in what every way into an account asks for.</summary>
    public static void Sign(this SessionRequest request, string privateKey, string address)
    {
        request.address = address;
        request.addressKey = GetPassword(privateKey, address);
        request.clientKey = ClientInfo.Instance.ClientKey;
        request.deviceUniqueId = Stage.Current.Platform.Device.Id;
        request.fcmRegistrationToken = Caches.User.GetFcmRegistrationToken();
        request.pushStatus = LocalNotificationWrapper.GetNotificationSettings();
    }
}
