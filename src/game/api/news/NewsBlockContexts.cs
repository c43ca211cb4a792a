namespace Quillmoor.Api;

/// <summary>One block of an article: a stretch of rich text, or a picture.</summary>
public abstract partial class NewsBlockContext : Context
{
    [PropertyName] public partial string ImageUrl { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsImage { get; set; }
    [PropertyName] public partial float ImageAspectRatio { get; set; }
}

/// <summary>A block of a piece of news or of a notice.</summary>
public sealed class NotificationBodyContentContext : NewsBlockContext;

/// <summary>A block of a page about a season's rewards.</summary>
public sealed class ContentfulBodyContext : NewsBlockContext;
