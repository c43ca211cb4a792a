namespace Quillmoor.Api;

/// <summary>
/// Gets a new token without the player, with the first wallet of the save data. One login serves all calls:
/// who needs one while it runs waits for it.
/// </summary>
sealed class Relogin : Singleton<Relogin>
{
    bool isRunning;

    /// <summary>Logs in, unless another call has done so since this token was good enough to be sent.</summary>
    public IEnumerator Replace(string token, UserLoginApi login)
    {
        yield return MyTurn();
        if (NetworkManager.Instance.Token == token) yield return Run(login);
    }

    public IEnumerator Run(UserLoginApi login)
    {
        // Asked after the wait, in which the player may have deleted the account's data.
        yield return MyTurn();
        var account = SaveData.Instance.UserData;
        if (account.PrivateKeys.Length == 0) yield break;

        isRunning = true;
        try
        {
            var wallet = account.GetWallet(0);
            login.Request.Sign(wallet.PrivateKey, wallet.GetPublicAddress());
            yield return login.SendRequest();
            // Asked again, since the server may have taken its time too.
            if (login.Succeeded && SaveData.Instance.UserData.PrivateKeys.Contains(wallet.PrivateKey))
            {
                SaveData.Instance.UserData.Token = login.Answer.token;
                SaveData.Instance.IsAccepted = true;
                yield return SaveData.Instance.Save();
            }
        }
        finally
        {
            isRunning = false;
        }
    }

    WaitWhile MyTurn() => new(() => isRunning);
}
