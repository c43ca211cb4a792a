namespace Quillmoor.Screens;

public enum NotificationType { NewsUpdate, NewsNotice, Notifications }

public sealed class UINotificationTypeConditionConverter : EnumConditionConverter<NotificationType>;

/// <summary>One page of the updates, of the notices, or of the player's own messages.</summary>
public sealed partial class NotificationListContext : PagedContext
{
    public Action<NotificationType>? OnSelectTab;
    public Action? OnSelectBack;

    [PropertyName] public partial NotificationType NotificationType { get; set; }
    [PropertyName] public partial Collection<Context> Rows { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod] void SelectNewsUpdate() => Do(OnSelectTab, NotificationType.NewsUpdate);

    [EventMethod] void SelectNewsNotice() => Do(OnSelectTab, NotificationType.NewsNotice);

    [EventMethod] void SelectNotifications() => Do(OnSelectTab, NotificationType.Notifications);

    [EventMethod] void SelectBack() => Do(OnSelectBack);
}
