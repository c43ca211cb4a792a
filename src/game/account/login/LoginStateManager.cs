namespace Quillmoor.Screens;

public enum LoginStateType { Init, Import, ConfirmImport, CreateAccount, Welcome, Exit }

/// <summary>The steps of the login, and what they hand on to each other.</summary>
public sealed class LoginStateManager(SceneBase scene) : StateManager<LoginStateManager, LoginStateType>
{
    SceneObject? backdrop;

    public bool IsNewAccount { get; set; }

    /// <summary>What analytics call the chosen way.</summary>
    public string AccountType => IsNewAccount ? "new" : "import";

    /// <summary>The routine ends with the scene.</summary>
    public void Run(IEnumerator routine) => scene.StartCoroutine(routine);

    public T Show<T>(T page) where T : Context
    {
        // Keeps the screen whole while one page leaves and the next arrives. An automatic login never pays for it.
        backdrop ??= Views.Build("LoginBackdrop", scene.Object);
        return scene.Object.OpenWindow(page);
    }

    /// <summary>Makes this device the one that plays the account.</summary>
    public static IEnumerator Keep(UserModel user, string address, string privateKey, string token)
    {
        Caches.User.UpdateUserLangType((int)PlayerLanguage.Chosen);
        var account = SaveData.Instance.UserData;
        (account.UserName, account.MainAddress, account.PrivateKeys) = (user.name, address, [privateKey]);
        (account.Token, account.UserId) = (token, unchecked((int)user.id));

        // The key is the only way into the account: the player must know if it would be gone with this run.
        bool wantsToSave = true;
        while (wantsToSave && !SaveData.Instance.SaveNow() && !ShellServices.IsGoingBackToTitle)
        {
            yield return ShellServices.Open(new ErrorDialogParameter
            {
                text = Texts.Get("LOGIN_NOT_SAVED"),
                isCancelEnable = true,
                selectCancel = () => wantsToSave = false,
            });
        }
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
