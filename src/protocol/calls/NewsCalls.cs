namespace Quillmoor.Protocol;

/// <summary>An answer that carries the news. A list that is missing has not changed.</summary>
public abstract class NewsResponse
{
    public NewsContentOfUpdateModel[]? newsContentsOfUpdate;
    public NewsContentOfNoticeModel[]? newsContentsOfNotice;
    public UserNewsContentModel[] userNewsContents = [];
}

/// <summary>Asks to fetch all news.</summary>
public sealed class UserNotificationNewsContentListRequest : ApiRequest;

public sealed class UserNotificationNewsContentListResponse : NewsResponse;

/// <summary>Asks to mark news as read.</summary>
public sealed class UserNotificationReadNewsContentRequest : ApiRequest
{
    public string[] newsContentIds = [];
}

public sealed class UserNotificationReadNewsContentResponse
{
    public UserNewsContentModel[] userNewsContents = [];
}

/// <summary>Asks to fetch one page of the messages to the player.</summary>
public sealed class UserNotificationListRequest : ApiRequest
{
    public int pageNum;
}

public sealed class UserNotificationListResponse
{
    public int currentPageNum;
    public int maxPageNum;
    public UserNotificationModel[] userNotifications = [];
}

/// <summary>Asks to fetch the body of a piece of news.</summary>
public sealed class GetContentfulRequest : ApiRequest
{
    public string newsContentId = "";
}

public sealed class GetContentfulResponse
{
    public ContentfulModel contentful = new();
}

/// <summary>Asks to fetch an article as a web page.</summary>
[UnusedByGame]
public sealed class ShowArticleRequest : ApiRequest
{
    public int articleId;
}

[UnusedByGame]
public sealed class ShowArticleResponse
{
    public ArticleData article = new();
}

/// <summary>Asks to fetch the help.</summary>
public sealed class GetHelpRequest : ApiRequest;

public sealed class GetHelpResponse
{
    public HelpCategoryModel[] helpCategories = [];
    public HelpTitleModel[] helpTitles = [];
}

/// <summary>An article as a web page.</summary>
[UnusedByGame]
public sealed class ArticleData
{
    public string html = "";
}
