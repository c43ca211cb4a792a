using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The unread news, as the home offers them once a day.</summary>
public sealed partial class NewsDialogContext : AwaitedContext
{
    const string ClosedAtKey = "noticeReadAt";

    static readonly TimeSpan PicturesKeep = TimeSpan.FromDays(14);

    public NewsDialogContext(Action<NewsListContentContext> onSelect) =>
        NewsList.AddRange(News.GetNewNewsContents().Select(news => NewsListContentContext.Of(news, onSelect)));

    /// <summary>Days are those of UTC.</summary>
    public static bool WasClosedToday => WireTime.Parse(Preferences.GetString(ClosedAtKey, ""))?.Date == Time.UtcNow.Date;

    [PropertyName] public partial Collection<NewsListContentContext> NewsList { get; }

    /// <summary>The player has seen the news, so the home doesn't offer them again today.</summary>
    public static void NoteClosed()
    {
        Preferences.SetString(ClosedAtKey, WireTime.Format(Time.UtcNow));
        Preferences.Save();
    }

    [EventMethod]
    void SelectClose()
    {
        Close();
        NoteClosed();
        LocalTextureCache.DeleteByTTL(PicturesKeep);
    }
}
