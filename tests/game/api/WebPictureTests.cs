namespace Quillmoor.Tests;

public class WebPictureTests : NetworkTest
{
    const string Url = "https://news.example/festival.png";

    public WebPictureTests() => Network.Usually = Replies.Bytes(Sprite.Generate(4, 2, (_, _) => default).ToPng());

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
        Assert.Equal([LocalTextureCache.PathForUrl(Url)], Directory.GetFiles(LocalTextureCache.RootDir));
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
        File.WriteAllBytes(kept, File.ReadAllBytes(kept)[..^10]);
        Assert.Equal(("shown", "shown", downloads + 1), (Show(Url), Show(Url), Network.Sent.Count));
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
