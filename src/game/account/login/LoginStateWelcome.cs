namespace Quillmoor.Screens;

/// <summary>Greets the player by name.</summary>
public partial class LoginWelcomeContext : LoginStepContext
{
    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string Message { get; set; } = "";
}

/// <summary>The last page of either way in. It tells the server which language the player has chosen.</summary>
sealed class LoginStateWelcome(LoginStateManager owner) : LoginStep<LoginWelcomeContext>(owner)
{
    protected override int SectionNumber => Owner.IsNewAccount ? 2 : 3;

    protected override void Fill(object? argument)
    {
        Page.UserName = Caches.User.User.name;
        Page.Message = Texts.Get(Owner.IsNewAccount ? AccountTexts.WelcomeNew : AccountTexts.WelcomeBack);
    }

    protected override IEnumerator Proceed()
    {
        yield return UserChangeProfileApi.To(PlayerLanguage.Chosen).SendConnecting();
        yield return Refusals.UntilRead();
        if (ShellServices.IsGoingBackToTitle) yield break;

        yield return Hub.FadeController.FadeOut(isShowTips: false);
        Owner.ChangeState(LoginStateType.Exit);
    }
}
