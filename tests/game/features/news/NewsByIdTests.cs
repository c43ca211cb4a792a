/*
 * Opens an article by its id and checks that its cached record turns to read.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class NewsByIdTests
{
    [Fact]
    public void An_article_that_is_named_is_fetched_shown_and_marked_as_read()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        // Null passes too, since the cache may hold no record before the article is fetched.
        Assert.NotEqual(false, IsNew());

        SystemManager.Instance.OpenNewsContentDialog("new_day");

        game.Do("see \"15:00 UTC\"", "tap Close");
        Assert.False(IsNew());

        static bool? IsNew() => News.GetUserNewsContentByNewsContentId("new_day")?.isNew;
    }
}
