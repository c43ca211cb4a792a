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
        login.Request.Sign(wallet.PrivateKey, wallet.GetPublicAddress());
        yield return login.SendRequest(answer => account.Token = answer.token);
        yield return SaveData.Instance.Save();
    }
}
