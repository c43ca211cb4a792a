namespace Quillmoor.Tests;

public sealed class PageTests : HubTest
{
    ArticleDialogContext Article => Topmost<ArticleDialogContext>(Hub.DialogContentParent);

    [Theory]
    [InlineData("<title>No</title><script>a<b</script><p>One\n  two</p><p>Three<br>four</p>", "One two\n\nThree\nfour")]
    [InlineData("<h1>Top</h1>\n<ul><li>a &amp; b</li><li><em>c</em></li></ul>", "Top\n\n・a & b\n・c")]
    [InlineData("""<section lang="ja">はい</section><section lang="en">Yes</section>""", "Yes")]
    [InlineData("<table><tr><th>a</th><td>b</td></tr><tr><td>c</td></tr></table>d", "a\u3000b\nc\n\nd")]
    [InlineData("&lt;size=400&gt;big", "<\u200Bsize=400>big")]
    public void A_page_becomes_its_words(string html, string words) =>
        Assert.Equal(words, RichText.WithoutTags(HtmlText.Read(html, japanese: false)));

    [Fact]
    public void Pictures_stand_between_the_words_if_they_come_from_the_web()
    {
        const string Html = """
            <p>One</p><img alt="x" src="a.png" width="300" height="100"><img src="file:///etc/b.png"><p>Two</p><img src="/c.png">
            """;

        var blocks = HtmlText.ReadBlocks(Html, japanese: false, new Uri("https://pages.example/news/1"));

        Assert.Equal(
            [("One", 0), ("https://pages.example/news/a.png", 3), ("Two", 0), ("https://pages.example/c.png", 16f / 9)],
            blocks.Select(block => (block.IsImage ? block.ImageUrl : block.Text, block.ImageAspectRatio)));
    }

    [Fact]
    public void Every_document_speaks_both_languages()
    {
        foreach (var document in Enum.GetValues<Document>())
        {
            Assert.Matches(@"\p{IsHiragana}", Documents.Read(document, japanese: true));
            Assert.DoesNotMatch(@"\p{IsHiragana}|^$", Documents.Read(document, japanese: false));
        }
    }

    [Fact]
    public void An_article_follows_links_of_its_site_and_leaves_the_others_to_the_browser()
    {
        Network.Usually = (request, abort) => Replies.Text(request.Path)(request, abort);
        Hub.OpenArticle(12);
        Settle();
        Assert.Equal(("/article/show/v2/12", false), (Assert.Single(Article.Blocks).Text, Article.IsBackEnable));

        Article.Follow("13");
        Article.Follow("https://elsewhere.example/");
        Article.Follow("file:///bin/sh");
        Settle();
        Assert.Equal(("/article/show/v2/13", true), (Assert.Single(Article.Blocks).Text, Article.IsBackEnable));
        Assert.Equal("elsewhere.example", Assert.Single(OpenedLinks).Host);

        Article.Invoke("SelectBack");
        Settle();
        Assert.Equal("/article/show/v2/12", Assert.Single(Article.Blocks).Text);
    }

    [Fact]
    public void A_page_that_does_not_come_says_so()
    {
        Network.Next(Replies.NotFound);
        Hub.OpenArticle(1);
        Settle();
        Assert.Equal((true, false), (Article.HasFailed, Article.IsLoading));
    }

    [Fact]
    public void Newer_assets_are_looked_for_every_quarter_of_an_hour_until_they_have_arrived()
    {
        int version = 4;
        Network.Usually = (request, abort) =>
            (request.Path == "/getAssetVersion" ? Replies.Success($$"""{"assetVersion":{{version}}}""") : Replies.NotFound)(request, abort);
        Game.Run(Hub.InitAssetVersionCheck());
        Hub.UpdateAssetBundleCheckDate();

        Assert.Equal(0, RequestsAfter(minutes: 14));
        Assert.Equal(1, RequestsAfter(minutes: 2));
        version = 5;
        Assert.True(RequestsAfter(minutes: 16) > 1);
        Assert.True(RequestsAfter(minutes: 16) > 1);
        Assert.Empty(Hub.DialogContentParent.Children);
    }

    [Fact]
    public void Pictures_that_an_earlier_version_has_kept_are_fetched_anew()
    {
        Network.Usually = Replies.Success("""{"assetVersion":4}""");
        string picture = LocalTextureCache.PathForUrl("http://127.0.0.1:4001/news/welcome.png");
        foreach (bool isKept in new[] { false, true })
        {
            Directory.CreateDirectory(LocalTextureCache.RootDir);
            File.WriteAllText(picture, "");
            Game.Run(Hub.InitAssetVersionCheck());
            Assert.Equal(isKept, File.Exists(picture));
        }
    }

    int RequestsAfter(int minutes)
    {
        Network.Sent.Clear();
        Game.Clock.Advance(TimeSpan.FromMinutes(minutes));
        Game.Steps(300);
        return Network.Sent.Count;
    }
}
