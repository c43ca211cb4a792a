namespace Quillmoor.Shell;

/// <summary>Fetches the help and lays it over the scene. It borrows the header, and gives it back as it was.</summary>
sealed class HelpPage
{
    Coroutine? fetching;
    Action? leave;

    public void ShowHelp()
    {
        if (leave is not null) Hub.CloseMenu();
        else if (fetching is not { IsDone: false }) fetching = Hub.StartCoroutine(new GetHelpApi().SendConnecting(Open));
    }

    public void Dismiss()
    {
        fetching?.Stop();
        leave.SafeInvoke();
        leave = null;
    }

    void Open(GetHelpResponse help)
    {
        var header = Hub.Header;
        bool wasOpen = header.IsOpen, wasHome = header.IsMainMenuScene;

        Hub.CloseMenu();
        header.IsMainMenuScene = false;
        header.CoverTitle(Texts.Get(ShellTexts.HelpTitle), "help");
        var page = Hub.ContentParent.OpenWindow(new HelpContext(help) { SelectBack = Dismiss });
        leave = () =>
        {
            page.Close();
            header.UncoverTitle();
            header.IsMainMenuScene = wasHome;
            if (!wasOpen) header.Close();
        };
    }
}
