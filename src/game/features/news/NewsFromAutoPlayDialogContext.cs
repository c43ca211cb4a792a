namespace Quillmoor.Screens;

/// <summary>All the news in a dialog, to be read while the game plays by itself.</summary>
/// <param name="onRead">Told after each article whether unread ones are left.</param>
public sealed partial class NewsFromAutoPlayDialogContext(Action<bool>? onRead) : NewsTabsContext(Hub, Hub.OverConnecting)
{
    // The messages are asked for at the page that was shown, and the server says which one that is.
    protected override void ChooseTab(NotificationType tab) => ShowTab(tab, tab == NotificationType.Notifications ? PageNum : 1);

    protected override void Read(NewsListContentContext row) => Hub.OpenNewsContentDialog(row, TellOfRest, this.WindowLayer);

    void TellOfRest(bool hasUnread)
    {
        MarkTabs();
        onRead.SafeInvoke(hasUnread);
    }

    [EventMethod]
    void SelectClose()
    {
        if (IsBusy) return;
        Close();
        NewsDialogContext.NoteClosed();
    }
}
