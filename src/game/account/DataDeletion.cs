namespace Quillmoor.Screens;

/// <summary>Makes this device forget its account and all its settings. The account itself stays on the server.</summary>
static class DataDeletion
{
    const string PendingKey = "AccountDeletionPending";

    /// <summary>Whether the server was asked to delete the account, and this device has not heard that it did.</summary>
    public static bool IsPending
    {
        get => Preferences.HasKey(PendingKey);
        set
        {
            if (value) Preferences.SetInt(PendingKey, 1);
            else Preferences.DeleteKey(PendingKey);
            Preferences.Save();
        }
    }

    public static void PushDeleteData() => Hub.OpenYesNoDialog(new()
    {
        title = Texts.Get(AccountTexts.DeleteDataTitle),
        text = Texts.Get(AccountTexts.DeleteDataQuestion),
        yes = Texts.Get("TITLE_DELETE"),
        selectYes = DeleteData,
        isDestructive = true,
    });

    /// <summary>False if the disk refuses.</summary>
    public static bool DeleteCacheData()
    {
        // The record in memory outlasts the stored one. A late call would log in with its key, and save it again.
        var account = SaveData.Instance.UserData;
        account.PrivateKeys = [];
        account.Token = "";
        SaveData.Instance.Delete();

        // The page behind the farewell keeps its language until the title begins anew.
        var language = PlayerLanguage.Current;
        ApiDataCache.Instance.Clear();
        Caches.User.UpdateUserLangType((int)language);
        NetworkManager.Instance.SetToken("");
        LocalNotificationWrapper.CancelStaminaNotification();
        LocalNotificationWrapper.CancelNotification(LocalNotificationWrapper.EGG_TYPE);
        Preferences.DeleteAll();
        VolumeSetting.ApplyAll();
        return Preferences.Save();
    }

    static void DeleteData()
    {
        // The operation config and the tables go with the caches, so the title has to run again.
        bool isDone = DeleteCacheData();
        Repairs.Current.HasToldOfTheDisk |= !isDone;
        Hub.OpenCommonDialog(new()
        {
            text = Texts.Get(isDone ? AccountTexts.DataDeleted : "TITLE_DELETE_FAILED"),
            isTrouble = !isDone,
            selectOk = ShellServices.BackToTitle,
        });
    }
}
