namespace Quillmoor.Screens;

/// <summary>A wallet's private key for its owner: covered until it is copied, and forgotten when the window closes.</summary>
public partial class ProfilePrivateKeyContext : Context
{
    const float CopiedSeconds = 3;

    public ProfilePrivateKeyContext(string privateKey) => PrivateKey = privateKey;

    [PropertyName] public partial string UserName { get; set; } = "";
    [PropertyName] public partial string Address { get; set; } = "";
    [PropertyName] public partial string PrivateKey { get; set; }
    [PropertyName] public partial bool IsOnFilter { get; set; } = true;
    [PropertyName] public partial bool IsOnCopyButton { get; set; } = true;

    /// <summary>False while the button says that it has copied.</summary>
    [PropertyName] public partial bool ActiveCopyText { get; set; } = true;

    [EventMethod("SelectHide")] void OnSelectPrivateKeyHide() => IsOnFilter = IsOnCopyButton = true;

    [EventMethod("SelectCopy")]
    void OnSelectPrivateKeyCopy()
    {
        AnalyticsEvents.CopySercretKey();
        Clipboard.Text = PrivateKey;
        AnalyticsEvents.ViewSercretKey();
        IsOnFilter = ActiveCopyText = false;
        Tween.DelayedCall(null, CopiedSeconds, () => (ActiveCopyText, IsOnCopyButton) = (true, false));
    }

    [EventMethod("SelectBack")]
    void OnSelectPrivateKeyBack()
    {
        (PrivateKey, IsOnFilter) = ("", true);
        Close();
    }
}
