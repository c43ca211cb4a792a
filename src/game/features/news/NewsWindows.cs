using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The news, over any scene. Whoever has a badge for them is told after each article whether unread ones are left.</summary>
public static class NewsWindows
{
    extension(SystemManager hub)
    {
        /// <summary>A routine may yield the result.</summary>
        public IWait OpenNewsDialog(Action<bool>? onRead = null) =>
            hub.OverContentParent.OpenWindow(new NewsDialogContext(row => hub.OpenNewsContentDialog(row, onRead)));

        /// <summary>Fetches the news anew, since a run may have gone on for hours, and opens them over its overlay.</summary>
        public IEnumerator OpenNewsDialogFromAutoPlay(Action<bool>? onRead)
        {
            var news = new UserNotificationNewsContentListApi();
            using (new ConnectingScope(hub.OverConnecting)) yield return news.SendRequest();
            if (news.Succeeded) hub.DialogContentParent.OpenWindow(new NewsFromAutoPlayDialogContext(onRead));
        }

        /// <summary>The row counts as read at once; the cache follows when the server has agreed.</summary>
        public void OpenNewsContentDialog(NewsListContentContext row, Action<bool>? onRead = null, SceneObject? layer = null)
        {
            row.IsNew = false;
            (layer ?? hub.OverContentParent).OpenWindow(row.ToArticle(), "NotificationNewsContentDetail");
            GlobalCoroutine.Run(ReadNewsContent(row.Id, onRead));
        }

        /// <summary>For news that need not be in the cache.</summary>
        [UnusedByGame]
        public void OpenNewsContentDialog(string newsContentId) =>
            GlobalCoroutine.Run(new GetContentfulApi { Request = { newsContentId = newsContentId } }.SendConnecting(answer =>
            {
                if (answer.contentful.newsContentId != "") hub.OpenNewsContentDialog(NewsListContentContext.Of(answer.contentful));
            }));
    }

    static IEnumerator ReadNewsContent(string newsContentId, Action<bool>? onRead) =>
        new UserNotificationReadNewsContentApi { Request = { newsContentIds = [newsContentId] } }
            .SendRequest(_ => onRead.SafeInvoke(News.HasNewNewsContentStrictly()));
}
