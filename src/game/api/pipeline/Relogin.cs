namespace Quillmoor.Api;

/// <summary>Gets a new token without the player, with the first wallet of the save data.</summary>
static class Relogin
{
    public static IEnumerator Run(UserLoginApi login)
    {
        // The login must neither renew itself nor be answered under the old token.
        NetworkManager.Instance.SetToken("");

        var account = SaveData.Instance.UserData;
        if (account.PrivateKeys.Length == 0) yield break;

        var wallet = account.GetWallet(0);
        var request = login.Request;
        request.address = wallet.GetPublicAddress();
        request.addressKey = WalletUtility.GetPassword(wallet.PrivateKey, request.address);
        request.clientKey = ClientInfo.Instance.ClientKey;
        request.deviceUniqueId = Stage.Current.Platform.Device.Id;
        request.fcmRegistrationToken = Caches.User.GetFcmRegistrationToken();
        request.pushStatus = LocalNotificationWrapper.GetNotificationSettings();

        yield return login.SendRequest(answer => account.Token = answer.token);
        yield return SaveData.Instance.Save();
    }
}
