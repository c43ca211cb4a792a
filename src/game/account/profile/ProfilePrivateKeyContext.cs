/*
 * Looks the key up by address at construction, then lets three flags steer what is seen. Copying
 * lifts the filter and starts AnimateActionText, which holds ActiveCopyText false for
 * CopiedSeconds and then takes the copy button away. Hiding brings back both the filter and the
 * button.
 */
namespace Quillmoor.Screens;

/// <summary>A wallet's private key for its owner: covered until it is copied, and forgotten when the window closes.</summary>
public sealed partial class ProfilePrivateKeyContext : Context
{
    const string MissingKey = "Sorry, something went wrong.";
    const float CopiedSeconds = 3;

    [EventMethod] public Action? SelectBack;

    public ProfilePrivateKeyContext(string address)
    {
        var account = SaveData.Instance.UserData;
        UserName = account.UserName;
        Address = address;
        // The address must match exactly, letter case included; with no match the property holds
        // the MissingKey sentence.
        PrivateKey = account.WalletsEnumerator().FirstOrDefault(wallet => wallet.GetPublicAddress() == address)?.PrivateKey ?? MissingKey;
        // Only a default: a caller's object initializer runs after the constructor and may replace
        // it, as ProfileStatePrivateKey does to change state instead.
        SelectBack = Close;
    }

    [PropertyName] public partial string UserName { get; set; }
    [PropertyName] public partial string Address { get; set; }
    [PropertyName] public partial string PrivateKey { get; set; }
    [PropertyName] public partial bool IsOnFilter { get; set; } = true;
    [PropertyName] public partial bool IsOnCopyButton { get; set; } = true;

    /// <summary>False while the button says that it has copied.</summary>
    [PropertyName] public partial bool ActiveCopyText { get; set; } = true;

    /// <summary>
    /// Empties the key and covers it before the base class closes the window.
    /// </summary>
    public override void Close()
    {
        PrivateKey = "";
        IsOnFilter = true;
        base.Close();
    }

    IEnumerator AnimateActionText()
    {
        AnalyticsEvents.ViewSercretKey();
        ActiveCopyText = false;
        yield return new WaitForSeconds(CopiedSeconds);
        ActiveCopyText = true;
        IsOnCopyButton = false;
    }

    [EventMethod("SelectHide")]
    void OnSelectHide()
    {
        IsOnFilter = true;
        IsOnCopyButton = true;
    }

    [EventMethod("SelectCopy")]
    void OnSelectCopy()
    {
        // While the copied notice is up, a further press neither copies nor starts a second
        // countdown.
        if (!ActiveCopyText) return;
        AnalyticsEvents.CopySercretKey();
        Clipboard.Text = PrivateKey;
        IsOnFilter = false;
        GlobalCoroutine.Run(AnimateActionText());
    }
}
