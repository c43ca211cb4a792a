/*
 * Copies the title, image path and date of one message into a row, once, at construction.
 */
namespace Quillmoor.Screens;

/// <summary>A message to this player alone.</summary>
public sealed partial class NotificationListContentContext : Context
{
    public NotificationListContentContext(UserNotificationModel message)
    {
        Title = message.GetTitle();
        AssetPath = message.imageUrl;
        // A creation time that parses to null leaves the date empty.
        Time = WireTime.Parse(message.createdAt)?.ToLanguageTime().ToDisplayDate() ?? "";
    }

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial string Time { get; set; }
    [PropertyName] public partial string AssetPath { get; set; }
}
