namespace Quillmoor.Api;

/// <summary>The game's two reminders: stamina is full again, and an egg is ready. A new one replaces the old one of its kind.</summary>
public static class LocalNotificationWrapper
{
    public const string STAMINA_TYPE = "stamina";
    public const string EGG_TYPE = "egg";

    const int PermissionUnknown = -1;

    static Reminders Reminders => Stage.Service<Reminders>();

    /// <summary>A delay that is over already schedules nothing, and leaves an earlier reminder in place.</summary>
    /// <param name="title">A text key, like <paramref name="body"/>.</param>
    public static void ReserveNotification(string notificationType, [TextKey] string title, [TextKey] string body, int afterSec)
    {
        if (afterSec > 0) Reminders.Schedule(new Reminder(notificationType, title, body, Time.UtcNow.AddSeconds(afterSec)));
    }

    /// <summary>
    /// Sets both to what the server has last told. They last only as long as the game runs.
    /// </summary>
    public static void Renew()
    {
        TreeEggReminder.Schedule();

        // One whose time has come still holds while the stamina is full.
        if (Caches.User.User.endRecoveryEnergyAt != "" || !Reminders.IsUntold(STAMINA_TYPE)) UpdateStaminaNotification();
    }

    public static void ReserveStaminaNotification(int sec) =>
        ReserveNotification(STAMINA_TYPE, SystemTexts.StaminaFullTitle, SystemTexts.StaminaFull, sec);

    /// <summary>Follows the player's stamina as the server has last told it.</summary>
    public static void UpdateStaminaNotification()
    {
        string fullAt = Caches.User.User.endRecoveryEnergyAt;
        if (fullAt == "") CancelStaminaNotification();
        else ReserveStaminaNotification((int)WireTime.Until(fullAt, Time.UtcNow).TotalSeconds);
    }

    public static void ReserveEggNotification(int sec) =>
        ReserveNotification(EGG_TYPE, SystemTexts.EggReadyTitle, SystemTexts.EggReady, sec);

    public static void CancelNotification(string notificationType) => Reminders.Cancel(notificationType);

    public static void CancelStaminaNotification() => CancelNotification(STAMINA_TYPE);

    public static void CancelAllDisplayedNotifications() => Stage.Find<IReminderDisplay>()?.Clear();

    /// <summary>What a login tells the server about the permission to notify.</summary>
    public static int GetNotificationSettings() => PermissionUnknown;
}
