namespace Quillmoor.Screens;

/// <summary>Registers a fresh account, on a device that has none: a saved key may be the only way into a player's.</summary>
public sealed class ApiCollectionComponent : ToolPage<TrialPageContext>
{
    public string DefaultUserName { get; set; } = UserRegisterRequest.TestUserName;

    /// <param name="callback">Gets the token, which is empty after a refusal. It isn't called on a device with an account.</param>
    public IEnumerator TestUserRegisterApi(Action<string, QuillmoorWallet>? callback = null)
    {
        var making = Job.Run(() => new QuillmoorWallet());
        yield return making;
        var wallet = making.Result;
        yield return SaveData.Instance.Load();

        // The address also tells of an account whose keys can't be opened on this device.
        var account = SaveData.Instance.UserData;
        if (DeveloperTools.HasAccount || account.MainAddress != "")
        {
            Page.Status = Texts.Format("DEV_HAS_ACCOUNT", account.UserName);
            yield break;
        }

        var register = new UserRegisterApi { Request = { userName = DefaultUserName } };
        register.Request.Sign(wallet.PrivateKey, wallet.GetPublicAddress());
        yield return register.SendRequest();
        if (register is { Succeeded: true, Answer.user: { } user })
        {
            yield return LoginStateManager.Keep(user, register.Request.address, wallet.PrivateKey, register.Answer.token);
            Page.Status = $"statusCode {register.StatusCode}";
            Log.Info(Page.Status);
        }
        callback.SafeInvoke(register.Answer.token, wallet);
    }

    protected override IEnumerator Load()
    {
        Page.Title = Texts.Get("DEV_REGISTER");
        Page.Offer(nameof(TestUserRegisterApi), () => StartCoroutine(RegisterOnce()));
        Page.IsReady = true;
        yield break;
    }

    // A second tap would pass the test for an account before the first has saved one.
    IEnumerator RegisterOnce()
    {
        using (new ConnectingScope()) yield return TestUserRegisterApi();
    }
}
