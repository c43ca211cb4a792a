namespace Quillmoor.Shell;

/// <summary>Gives the installation the token by which a server would address it. The game shows its reminders by itself.</summary>
static class PushMessaging
{
    public static void Register() => Caches.User.UpdateFcmRegistrationToken($"local:{Stage.Current.Platform.Device.Id}");
}
