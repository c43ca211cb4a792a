/*
 * Checks the news cache and the splitting of a news body for display. Lists and read marks arrive
 * as answers or direct updates, and the tests look at paging, at what counts as unread and at how
 * text and pictures alternate.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public class NewsTests : CacheTest
{
    /// <summary>
    /// Pages count from 1 and a page out of range goes to the nearest: 0 shows the first, 99 the
    /// third of 22 news. No news still make one page.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, "")]
    [InlineData(10, 2, 1, "10 9 8 7 6 5 4 3 2 1")]
    [InlineData(11, 0, 2, "11 10 9 8 7 6 5 4 3 2")]
    [InlineData(22, 99, 3, "2 1")]
    public void News_come_in_pages_of_ten_newest_first(int count, int page, int pages, string ids)
    {
        News.UpdateNewsContentsOfNotice([.. Enumerable.Range(1, count).Select(Notice)]);

        Assert.Equal(pages, News.GetMaxPageNumOfNotice());
        Assert.Equal(ids, string.Join(' ', News.GetNewsContentsOfNotice(page).Select(news => news.id)));

        // Days below 10 have no leading zero, so as text the 9th would come above the 11th; the
        // expected order needs them compared as dates.
        static NewsContentOfNoticeModel Notice(int day) => new() { id = $"{day}", publishAt = $"2029-12-{day}" };
    }

    [Fact]
    public void Unread_news_leave_when_they_are_read_or_withdrawn()
    {
        // The news without a user row does not count as unread, and b, which has a priority, comes
        // before a.
        Receive<UserNotificationNewsContentListApi>("""
            {'newsContentsOfUpdate':[{'id':'a'}],'newsContentsOfNotice':[{'id':'b','displayPriority':1},{'id':'unmarked'}],
             'userNewsContents':[{'id':1,'newsContentId':'a','isNew':true},{'id':2,'newsContentId':'b','isNew':true}]}
            """);
        Assert.Equal(["b", "a"], News.GetNewNewsContents().Select(news => news.id));

        // The row for a now lacks isNew and so reads as read, while the row for b, absent from
        // this answer, stays unread.
        Receive<UserNotificationReadNewsContentApi>("{'userNewsContents':[{'id':1,'newsContentId':'a'}]}");
        Assert.True(News.HasNewNewsContentStrictly());

        // The empty list withdraws b. The list of updates is absent, not empty, so a can still be
        // found.
        Receive<UserNotificationNewsContentListApi>("{'newsContentsOfNotice':[]}");
        Assert.False(News.HasNewNewsContentStrictly());
        Assert.NotNull(News.GetNewsContent("a"));
    }

    /// <summary>
    /// A picture line takes its line break with it, so two in a row have an empty text between
    /// them. An address starting with two slashes gets https, and one that is merely a file name
    /// stays text. Without a usable ratio 1.78 applies; the wrong ratios (wide) and (4:0) cost one
    /// error each.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("# Title\n\nBody\n### Small", "<size=48><b>Title\n\n</b></size>Body\n<size=32><b>Small</b></size>")]
    [InlineData("![](//images/a)\n![](//images/b)(4:3)\n", "https://images/a 1.78||https://images/b 1.33|")]
    [InlineData("Look:\n![a (big) egg](//images/a)\n\nEnd", "Look:\n|https://images/a 1.78|\nEnd")]
    [InlineData("![](http://127.0.0.1:80/a.png)(2:1)\n", "http://127.0.0.1:80/a.png 2.00|")]
    [InlineData("![](a.png)\n", "![](a.png)\n")]
    [InlineData("![](//images/a)", "https://images/a 1.78|")]
    [InlineData("![](//images/a)(wide)(4:0)\n", "https://images/a 1.78|", 2)]
    public void A_body_is_cut_into_texts_and_pictures(string body, string expected, int errors = 0)
    {
        // Joining with a bar makes empty texts visible as well.
        var blocks = NotificationContentsManager.GetNotificationContents(body)
            .Select(block => block.IsImage ? FormattableString.Invariant($"{block.ImageUrl} {block.ImageAspectRatio:F2}") : block.Text);

        Assert.Equal((expected, errors), (string.Join('|', blocks), Game.Errors.Count()));
    }
}
