namespace Quillmoor.Screens;

/// <summary>The key to the account, for its owner: covered until it is copied, and forgotten when the window closes.</summary>
public sealed partial class ProfilePrivateKeyContext : Context
{
    const float CopiedSeconds = 3;

    [EventMethod] public Action? SelectBack;

    public ProfilePrivateKeyContext()
    {
        var account = SaveData.Instance.UserData;
        var wallet = account.GetKnownWallet();
        UserName = account.UserName;
        Address = wallet?.GetPublicAddress() ?? account.MainAddress;
        IsOfOtherWallet = Address != account.MainAddress;
        HasKey = wallet is not null;
        IsOnFilter = HasKey;
        PrivateKey = wallet?.PrivateKey ?? Texts.Get("PROFILE_NO_KEY");
        SelectBack = Close;
    }

    [PropertyName] public partial string UserName { get; set; }
    [PropertyName] public partial string Address { get; set; }
    [PropertyName] public partial string PrivateKey { get; set; }

    /// <summary>False if this device can't open any of the saved keys. Then an apology stands in place of the key.</summary>
    [PropertyName] public partial bool HasKey { get; set; }

    /// <summary>Whether the account was imported by a further wallet's key, so that the main wallet's isn't here.</summary>
    [PropertyName] public partial bool IsOfOtherWallet { get; set; }

    [PropertyName] public partial bool IsOnFilter { get; set; }
    [PropertyName] public partial bool IsOnCopyButton { get; set; } = true;

    /// <summary>False while the button says that it has copied.</summary>
    [PropertyName] public partial bool ActiveCopyText { get; set; } = true;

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
        if (!ActiveCopyText) return;
        AnalyticsEvents.CopySercretKey();
        Clipboard.Text = PrivateKey;
        IsOnFilter = false;
        GlobalCoroutine.Run(AnimateActionText());
    }
}
