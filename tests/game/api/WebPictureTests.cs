namespace Quillmoor.Tests;

public class WebPictureTests : NetworkTest
{
    const string Url = "https://news.example/festival.png";

    readonly byte[] festival = Sprite.Generate(40, 20, (x, y) => new Color((byte)(x * 6), (byte)(y * 12), (byte)(x * y), 255)).ToPng();

    public WebPictureTests()
    {
        SparingPictures.WaitUntilDrawn = false; // A game that nobody sees may have left it on: then a picture is only measured.
        Network.Usually = Replies.Bytes(festival);
    }

    [Fact]
    public void A_picture_is_downloaded_once_and_kept_for_as_long_as_somebody_looks_at_it()
    {
        Show(Url);
        Show(Url + "?v=2");
        Game.Clock.Advance(TimeSpan.FromDays(2));
        Assert.Equal("shown", Show(Url));
        Game.Clock.Advance(TimeSpan.FromDays(13));
        LocalTextureCache.DeleteByTTL(TimeSpan.FromDays(14));

        Assert.Equal(2, Network.Sent.Count);
        string kept = Assert.Single(Directory.GetFiles(LocalTextureCache.RootDir));
        Assert.Equal((LocalTextureCache.PathForUrl(Url), true), (kept, File.ReadAllBytes(kept).SequenceEqual(festival)));
    }

    [Fact]
    public void What_is_no_picture_is_reported_and_never_blocks_the_real_one()
    {
        Network.Next(Replies.NotFound, Replies.Silence, Replies.Text(""), Replies.Text("<html>"));
        Assert.Equal(
            ["url is null/empty", "That is no web address. (0)", "Not Found (404)", "Request timeout (0)", "downloaded data is empty"],
            [Show(""), Show("file:///secret.png"), Show(Url), Show(Url), Show(Url)]);
        Assert.Equal(["Texture LoadImage failed", "shown"], [Show(Url), Show(Url)]);

        int downloads = Network.Sent.Count;
        string kept = LocalTextureCache.PathForUrl(Url);
        File.WriteAllBytes(kept, festival[..(festival.Length / 2)]);
        Assert.Equal(("shown", "shown", downloads + 1), (Show(Url), Show(Url), Network.Sent.Count));
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    public void Nothing_is_deleted_where_a_link_leads(string linked)
    {
        // There, not everybody may make such a link.
        if (OperatingSystem.IsWindows()) return;
        Show(Url);
        string link = Path.GetFullPath(Path.Combine(LocalTextureCache.RootDir, linked)), elsewhere = link + "-elsewhere";
        Directory.Move(link, elsewhere);
        Directory.CreateSymbolicLink(link, elsewhere);
        Game.Clock.Advance(TimeSpan.FromDays(15));

        LocalTextureCache.DeleteByTTL(TimeSpan.FromDays(14));
        LocalTextureCache.DeleteAll();

        Assert.Single(Directory.GetFiles(elsewhere, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_picture_of_the_games_own_server_is_kept_though_its_port_changes()
    {
        Show("http://127.0.0.1:4001/news/festival.png");
        Show("http://127.0.0.1:4002/news/festival.png");
        Assert.Single(Network.Sent);
    }

    string Show(string url)
    {
        string outcome = "no answer";
        Game.Run(LocalTextureCache.GetTexture(url, _ => outcome = "shown", error => outcome = error));
        return outcome;
    }
}
