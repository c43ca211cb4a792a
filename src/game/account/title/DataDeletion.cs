namespace Quillmoor.Screens;

/// <summary>Makes this device forget its account and all its settings. The account itself stays on the server.</summary>
static class DataDeletion
{
    public static void PushDeleteData() => Hub.OpenYesNoDialog(new()
    {
        title = Texts.Get("TITLE_TEXT4"),
        text = Texts.Get("TITLE_TEXT2"),
        yes = Texts.Get("TITLE_DELETE"),
        selectYes = DeleteData,
        isDestructive = true,
    });

    static void DeleteData()
    {
        // The operation config and the tables go with the caches, so the title has to run again. Its words are taken while the
        // chosen language still holds.
        var done = new CommonDialogParameter { text = Texts.Get("TITLE_TEXT3"), selectOk = ShellServices.BackToTitle };
        SaveData.Instance.Delete();
        ApiDataCache.Instance.Clear();
        NetworkManager.Instance.SetToken("");
        Preferences.DeleteAll();
        if (!Preferences.Save()) (done.text, done.isTrouble) = (Texts.Get("TITLE_DELETE_FAILED"), true);
        Hub.OpenCommonDialog(done);
    }
}
