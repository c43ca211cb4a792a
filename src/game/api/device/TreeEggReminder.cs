namespace Quillmoor.Api;

/// <summary>Tells the player when the world tree's next egg is ready, unless they would rather not be told.</summary>
static class TreeEggReminder
{
    const string SilentKey = "IsTreeEggSilent";

    public static bool IsOn => !Preferences.GetBool(SilentKey);

    public static void Switch()
    {
        Preferences.SaveBool(SilentKey, IsOn);
        if (IsOn) Schedule();
        else LocalNotificationWrapper.CancelNotification(LocalNotificationWrapper.EGG_TYPE);
    }

    public static void Schedule()
    {
        if (IsOn && WireTime.Parse(Caches.User.User.normalEggEndIncubateAt) is { } readyAt)
            LocalNotificationWrapper.ReserveEggNotification((int)(readyAt - Time.UtcNow).TotalSeconds);
    }
}
