using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches all news.</summary>
[ApiPath("/userNotification/newsContentList", HttpMethod.GET)]
public sealed class UserNotificationNewsContentListApi
    : ApiBase<UserNotificationNewsContentListRequest, UserNotificationNewsContentListResponse>
{
    protected override void OnSuccess(UserNotificationNewsContentListResponse answer) => answer.ApplyNews();
}

/// <summary>Marks news as read.</summary>
[ApiPath("/userNotification/readNewsContents", HttpMethod.POST)]
public sealed class UserNotificationReadNewsContentApi
    : ApiBase<UserNotificationReadNewsContentRequest, UserNotificationReadNewsContentResponse>
{
    protected override void OnSuccess(UserNotificationReadNewsContentResponse answer) =>
        News.UpdateUserNewsContents(answer.userNewsContents);
}

/// <summary>Fetches one page of the messages to the player.</summary>
[ApiPath("/userNotification/list", HttpMethod.GET)]
public sealed class UserNotificationListApi : ApiBase<UserNotificationListRequest, UserNotificationListResponse>;

/// <summary>Fetches the body of a piece of news.</summary>
[ApiPath("/contentful/infoByNewsContentId", HttpMethod.GET)]
public sealed class GetContentfulApi : ApiBase<GetContentfulRequest, GetContentfulResponse>;

/// <summary>Fetches an article as a web page.</summary>
[UnusedByGame]
[ApiPath("/article/show", HttpMethod.GET, ignoreErrorHandling: true, ignoreRetry: true)]
public sealed class ShowArticleApi : ApiBase<ShowArticleRequest, ShowArticleResponse>;

/// <summary>Fetches the help.</summary>
[ApiPath("/help/getMasterData", HttpMethod.GET)]
public sealed class GetHelpApi : ApiBase<GetHelpRequest, GetHelpResponse>;
