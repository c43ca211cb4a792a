namespace Quillmoor.Protocol;

/// <summary>What all news have in common.</summary>
public abstract class NewsContentModel
{
    public string id = "";
    public string title = "";
    public string body = "";
    public string publishAt = "";
    public bool showInPrd;
    public string contentType = "";
    public string createdAt = "";
    public string updatedAt = "";
    public int displayPriority;
}

/// <summary>News of an update, with a picture.</summary>
[Updatable]
public sealed partial class NewsContentOfUpdateModel : NewsContentModel
{
    public string imageUrl = "";
    public int imageWidth;
    public int imageHeight;
}

/// <summary>A plain notice.</summary>
[Updatable]
public sealed partial class NewsContentOfNoticeModel : NewsContentModel;

/// <summary>Whether the player has yet to read a piece of news.</summary>
[Updatable]
public sealed partial class UserNewsContentModel
{
    public int id;
    public int userId;
    public string newsContentId = "";
    public bool isNew;
}

/// <summary>A message to this player alone.</summary>
public sealed class UserNotificationModel
{
    public ulong id;
    public int userId;
    public string title = "";
    public string titleJP = "";
    public string titleEN = "";
    public string contentUrl = "";
    public string imageUrl = "";
    public string createdAt = "";
    public string updatedAt = "";
}

/// <summary>An article with its body.</summary>
public sealed class ContentfulModel
{
    public int id;
    public string newsContentId = "";
    public string title = "";
    public string body = "";
    public string imageUrl = "";
    public int imageWidth;
    public int imageHeight;
}
