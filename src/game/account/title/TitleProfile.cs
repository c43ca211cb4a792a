/*
 * Shows the profile from the save data alone, so it needs no login, and opens the private key's
 * window only after the player has confirmed.
 */
namespace Quillmoor.Screens;

/// <summary>The saved account as the title shows it, and the way to its private key.</summary>
static class TitleProfile
{
    static UserData Account => SaveData.Instance.UserData;

    public static void Open(SceneObject parent)
    {
        // The address is put in lower case here, so that the copied text is the same as the
        // context's.
        var profile = new ProfileContext { UserName = Account.UserName, WalletAddress = Account.MainAddress.ToLowerInvariant() };
        profile.SelectCopy = () => profile.Copy(profile.WalletAddress);
        profile.SelectPrivateKey = () => OnSelectPrivateKey(parent);
        profile.SelectBack = profile.Close;
        parent.OpenWindow(profile, "TitleProfile");
    }

    static void OnSelectPrivateKey(SceneObject parent) => parent.OpenWindow(new ProfilePrivateKeyConfirmDialogContext
    {
        SelectOK = () => parent.OpenWindow(new ProfilePrivateKeyContext(), "TitlePrivateKey"),
    });
}
