/*
 * Opens the profile window from the saved account; its private key button leads to a yes/no
 * dialog, and a yes opens the key window. The parent travels through the callbacks, since the
 * class keeps no state.
 */
namespace Quillmoor.Screens;

/// <summary>The saved account as the title shows it, and the way to its private key.</summary>
static class TitleProfile
{
    const string MissingKey = "Sorry, something went wrong.";

    /// <summary>
    /// Read afresh at each use, so a later callback sees the account as SaveData holds it then.
    /// </summary>
    static UserData Account => SaveData.Instance.UserData;

    public static void Open(SceneObject parent) => parent.OpenWindow(new ProfileContext
    {
        UserName = Account.UserName,
        WalletAddress = Account.MainAddress.ToLowerInvariant(),
        SelectPrivateKey = () => OnSelectPrivateKey(parent),
    });

    static void OnSelectPrivateKey(SceneObject parent) => Hub.OpenYesNoDialog(new()
    {
        title = Texts.Get("PROFILE_TEXT15"),
        text = Texts.Get("PROFILE_TEXT16"),
        selectYes = () => OnSelectPrivateKeyConfirmOK(parent),
    });

    static void OnSelectPrivateKeyConfirmOK(SceneObject parent) =>
        parent.OpenWindow(new ProfilePrivateKeyContext(Account.GetMainWallet()?.PrivateKey ?? MissingKey)
        {
            UserName = Account.UserName,
            Address = Account.MainAddress,
        });
}
