namespace Quillmoor.Screens;

public enum LoginStateType { Init, Import, ConfirmImport, CreateAccount, Welcome, Exit }

/// <summary>The steps of the login, and what they hand on to each other.</summary>
public sealed class LoginStateManager(SceneBase scene) : StateManager<LoginStateManager, LoginStateType>(scene)
{
    SceneObject? backdrop;

    public bool IsNewAccount { get; set; }

    /// <summary>What analytics call the chosen way.</summary>
    public string AccountType => IsNewAccount ? "new" : "import";

    /// <summary>Keeps the screen whole while one page leaves and the next arrives. An automatic login never pays for it.</summary>
    public void ShowBackdrop() => backdrop ??= Views.Build("LoginBackdrop", Scene.Object);

    /// <summary>Makes this device the one that plays the account.</summary>
    public static IEnumerator Keep(UserModel user, string address, string privateKey, string token)
    {
        Caches.User.UpdateUserLangType((int)PlayerLanguage.Chosen);
        var account = SaveData.Instance.UserData;
        account.UserName = user.name;
        account.MainAddress = address;
        account.PrivateKeys = [privateKey];
        account.Token = token;
        account.UserId = unchecked((int)user.id);
        SaveData.Instance.IsAccepted = true;
        yield return AccountSaving.Insist("LOGIN_NOT_SAVED");
    }

    protected override void Create()
    {
        Register(LoginStateType.Init, new LoginStateInit(this));
        Register(LoginStateType.CreateAccount, new LoginStateCreateAccount(this));
        Register(LoginStateType.Import, new LoginStateImport(this));
        Register(LoginStateType.ConfirmImport, new LoginStateConfirmImport(this));
        Register(LoginStateType.Welcome, new LoginStateWelcome(this));
        Register(LoginStateType.Exit, new LoginStateExit(this));
    }
}
