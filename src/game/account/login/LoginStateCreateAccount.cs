/*
 * Proceed runs when the player goes forward from the name page: it checks that the name can be
 * shown, makes a key, registers with it, keeps the account and moves on to Welcome. A failure on
 * the way gives a message and ends the coroutine without a change of state, so another press
 * starts over with a new key.
 */
namespace Quillmoor.Screens;

/// <summary>Makes a wallet, and registers an account for it under the name that the player has typed.</summary>
sealed class LoginStateCreateAccount(LoginStateManager owner) : LoginStep<LoginNewAccountContext>(owner)
{
    protected override int SectionNumber => 1;

    protected override IEnumerator Proceed()
    {
        if (!Stage.Service<Fonts>().CanShow(PlayerName.Clean(Page.UserName)))
        {
            yield return Refusals.Say(AccountTexts.UnwritableName);
            yield break;
        }

        // A failure inside the job arrives in Error, which has to be looked at before Result is
        // used.
        var making = Job.Run(() => new QuillmoorWallet());
        yield return making;
        if (making.Error is { } failure)
        {
            Log.Error($"No key could be made: {failure.Message}");
            yield return Refusals.Say(AccountTexts.NotCreated);
            yield break;
        }

        var register = new UserRegisterApi
        {
            Request = { userName = Page.UserName, mediaSource = Hub.Attribution.MediaSource, campaign = Hub.Attribution.Campaign },
        };
        register.Request.Sign(making.Result.PrivateKey, making.Result.GetPublicAddress());
        // Set by the callback during the request, so that the failure branch can tell a forbidden
        // name from any other refusal.
        bool isForbidden = false;
        using (new ConnectingScope()) yield return register.SendRequest(onNgWord: () => isForbidden = true);
        if (register is not { Succeeded: true, Answer.user: { } user })
        {
            yield return Refusals.Explain(isForbidden ? "LOGIN_NAME_FORBIDDEN" : AccountTexts.NotCreated);
            yield break;
        }

        // Until Keep has put it into the save data, the new key exists only in this coroutine's
        // memory, so this is waited for before anything else.
        yield return LoginStateManager.Keep(user, register.Request.address, making.Result.PrivateKey, register.Answer.token);
        AnalyticsEvents.CreateAccount(Owner.AccountType, user.name);
        // This answer does not undo the registration: the dialog is read, and Welcome follows all
        // the same.
        if (register.Answer.banRisemara)
            yield return Hub.OpenCommonDialog(new() { text = Texts.Get(AccountTexts.TooManyAccounts) });
        Owner.ChangeState(LoginStateType.Welcome);
    }
}
