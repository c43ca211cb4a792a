/*
 * Makes the rows of the news lists and the article that opens from a row. The constructor is
 * private, so rows come from the Of methods, which keep the body uncut. ToArticle cuts it into
 * blocks on a separate copy, so closing the article doesn't touch the row. A selected row passes
 * itself to OnSelect.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A piece of news: a row in a list, or the article itself.</summary>
public sealed partial class NewsListContentContext : Context
{
    public Action<NewsListContentContext>? OnSelect;

    string body = "";

    NewsListContentContext() { }

    public string Id { get; private init; } = "";

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string Time { get; set; } = "";
    [PropertyName] public partial bool IsNew { get; set; }

    /// <summary>An update has a banner; a notice has none.</summary>
    [PropertyName] public partial bool HasImage { get; set; }
    [PropertyName] public partial string ImageUrl { get; set; } = "";
    [PropertyName] public partial float ImageAspectRatio { get; set; }

    /// <summary>Only an article has them.</summary>
    [PropertyName] public partial Collection<NotificationBodyContentContext> BodyContentGroup { get; }

    public static NewsListContentContext Of(NewsContentModel news, Action<NewsListContentContext> onSelect)
    {
        // A publishing time that parses to null leaves Time empty. News without a user record in
        // the cache counts as not new, since the pattern fails on null.
        var row = new NewsListContentContext
        {
            Id = news.id,
            Title = news.title,
            body = news.body,
            Time = WireTime.Parse(news.publishAt)?.ToLanguageTime().ToDisplayDate() ?? "",
            IsNew = News.GetUserNewsContentByNewsContentId(news.id) is { isNew: true },
            OnSelect = onSelect,
        };
        if (news is NewsContentOfUpdateModel update) row.ShowBanner(update.imageUrl, update.imageWidth, update.imageHeight);
        return row;
    }

    /// <summary>
    /// Sets no OnSelect, Time or IsNew, so the row has no date and isn't marked as new.
    /// </summary>
    [UnusedByGame]
    public static NewsListContentContext Of(ContentfulModel news)
    {
        var row = new NewsListContentContext { Id = news.newsContentId, Title = news.title, body = news.body };
        row.ShowBanner(news.imageUrl, news.imageWidth, news.imageHeight);
        return row;
    }

    /// <summary>A copy with its body cut into blocks, to be opened and closed without the row.</summary>
    public NewsListContentContext ToArticle()
    {
        // Id, OnSelect and the raw body aren't copied, so the article can't stand in for its row:
        // marking as read needs the row's Id, and a second ToArticle would have no body to cut.
        var article = new NewsListContentContext { Title = Title, Time = Time };
        article.HasImage = HasImage;
        article.ImageUrl = ImageUrl;
        article.ImageAspectRatio = ImageAspectRatio;
        article.BodyContentGroup.AddRange(NotificationContentsManager.GetNotificationContents(body));
        return article;
    }

    void ShowBanner(string url, int width, int height)
    {
        HasImage = url != "";
        ImageUrl = url;
        // 300 by 200 gives 1.5, where whole numbers would give 1. A height of 0 or less gives 0
        // instead of a division by zero.
        ImageAspectRatio = height > 0 ? (float)width / height : 0;
    }

    [EventMethod] void SelectNewsListContent() => OnSelect.SafeInvoke(this);

    [EventMethod] void SelectBack() => Close();
}
