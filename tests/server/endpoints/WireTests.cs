using System.Net;
using System.Net.Http;
using System.Text.Json;

namespace Quillmoor.Server.Tests;

public sealed class WireTests : ServerTest
{
    const string Hash = "0123456789abcdef0123456789abcdef";

    [Fact]
    public void A_draw_whose_answer_was_lost_is_told_again_after_a_restart_and_a_new_login()
    {
        Player.Give("Gem 300");
        Server.Faults.Set("/gacha/execute", new Fault.Cut());
        Assert.ThrowsAny<HttpRequestException>(() => Draw(1, 1, hash: Hash));
        ulong drawn = Player.Monsters[^1].id;

        Restart();
        Client.Register("Bob");
        var lockOne = new MonsterChangeLockStatusRequest { userMonsterId = Player.Monsters[0].id };
        for (int call = 0; call < 50; call++)
            Client.Post<MonsterChangeLockStatusResponse>("/monster/changeLockStatus", lockOne, hash: $"{call}");
        Client.LogIn(PrivateKey);

        Assert.Equal(drawn, Draw(1, 1, hash: Hash).resultContents.Single().userMonster?.id);
        Assert.Equal((200, 4), (Player.Count("Gem"), Player.Monsters.Length));
    }

    [Fact]
    public void Another_players_hash_is_no_repetition()
    {
        Player.Give("Gem 100");
        Draw(1, 1, hash: Hash);
        Client.Register("Bob");
        AssertRefused(ServerErrorCode.NotEnoughGems, () => Draw(1, 1, hash: Hash));
    }

    [Fact]
    public void Requests_at_the_same_moment_spend_each_gem_once()
    {
        Player.Give("Gem 500");
        int succeeded = Enumerable.Range(0, 12).AsParallel().Count(_ => Record.Exception(() => Draw(1, 1)) is null);
        Assert.Equal((5, 0, 8), (succeeded, Player.Count("Gem"), Player.Monsters.Length));
    }

    [Fact]
    public void What_a_client_never_sends_is_refused()
    {
        (string Method, string Path, string? Body)[] requests =
        [
            ("POST", "/no/such/path", "{}"),
            ("GET", "/gacha/execute", null),
            ("POST", "/gacha/execute", "{\"gachaId\":"),
            ("POST", "/gacha/execute", "null"),
            ("POST", "/gacha/execute", """{"gachaId":1,"gachaPriceId":1,"executeCount":-10}"""),
            ("POST", "/gacha/execute", """{"gachaId":1,"gachaPriceId":5,"executeCount":1}"""),
            ("POST", "/gacha/execute", """{"gachaId":2,"gachaPriceId":2,"executeCount":1,"gachaTicketItemId":1}"""),
            ("GET", "/gacha/detail?gachaId=1;DROP", null),
            ("GET", "/gacha/detail?gachaId=99999999999", null),
            ("POST", "/item/consume", """{"itemId":1,"amount":-5}"""),
            ("POST", "/user/monsterBoxCountExpansionByGem", """{"expansionCount":-1}"""),
            ("POST", "/mission/reportAction", """{"missionId":65}"""),
            ("POST", "/master/getCommonTableByNames", """{"tables":["players"]}"""),
            ("POST", "/user/changeProfile", """{"userName":"Ann","langType":9}"""),
        ];
        Assert.All(
            requests, sent => AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Send<object>(sent.Method, sent.Path, sent.Body)));
    }

    [Fact]
    public void Faults_strike_as_often_as_ordered_and_nothing_is_done()
    {
        Player.Give("Gem 100");
        foreach (var type in Enum.GetValues<ErrorType>())
        {
            Server.Faults.Set("/gacha/*", new Fault.Error(type, 42));
            var refused = Assert.Throws<RefusedException>(() => Draw(1, 1));
            Assert.Equal((type, 42), (refused.Type, refused.Code));
        }
        Server.Faults.Set("*", new Fault.Garbage());
        Assert.Throws<JsonException>(() => Draw(1, 1));
        Server.Faults.Set("/gacha/execute", new Fault.Refused(), Faults.Always);
        Assert.Throws<HttpRequestException>(() => Draw(1, 1));

        Server.Faults.Clear();
        Assert.Single(Draw(1, 1).resultContents);
    }

    [Fact]
    public async Task A_slow_answer_waits_on_the_servers_clock()
    {
        Server.Faults.Set("/system/serverTime", new Fault.Slow(TimeSpan.FromMinutes(2)));
        var asking = Task.Run(() => Client.Get<GetServerTimeResponse>("/system/serverTime"));
        Assert.True(SpinWait.SpinUntil(() => Clock.Sleepers == 1, TimeSpan.FromSeconds(30)));

        Clock.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal("2030-01-01T08:02:00Z", (await asking).now);
    }

    [Fact]
    public void Only_a_table_that_changed_gets_a_new_version()
    {
        var before = Client.Get<GetCommonTableResponse>("/master/getCommonTable");
        Folder.CopyTablesWith("Item.csv", "Sunberry", "Moonberry");
        Restart(Folder.Path);

        var after = Client.Get<GetCommonTableVersionsResponse>("/master/getCommonTableVersions").commonTableVersions;
        Assert.Equal(["Item"], before.commonTableVersions.GetTablesOlderThan(after).Except(["OperationConfig"]));
    }

    [Fact]
    public async Task The_store_hands_out_its_files_and_no_others()
    {
        Folder.CopyTablesWith("", "", "");
        Folder.Write("content/texts.csv", "key,ja,en\nOK,はい,Yes\n");
        Folder.Write("packed/store/sprites/eggs/001", "bundle");
        Folder.Write("packed/web/news/welcome.png", "picture");
        Restart(Folder.Path);
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new Uri(Server.StoreAddress) };
        var cancel = TestContext.Current.CancellationToken;

        var listed = StoreListing.Parse(await http.GetByteArrayAsync("list?prefix=languageText", cancel)).Newest();
        Assert.Equal("Yes", TextTableFile.Read(await http.GetStringAsync(listed?.mediaLink, cancel)).Single().En);
        Assert.Equal("bundle", await http.GetStringAsync("assets/0000/Android/sprites/eggs/001", cancel));
        Assert.Equal("picture", await http.GetStringAsync("news/welcome.png", cancel));
        Folder.Write("content/pages/about.html", """<section lang="en">Hello</section><section lang="ja">ようこそ</section>""");
        Assert.Contains("Hello</section><section", await http.GetStringAsync("pages/about.html", cancel));
        Assert.Equal("""<section lang="ja">ようこそ</section>""", await http.GetStringAsync("pages/about.html?language=Japanese", cancel));
        http.DefaultRequestHeaders.AcceptLanguage.ParseAdd("de,ja;q=0.5");
        Assert.Equal("""<section lang="en">Hello</section>""", await http.GetStringAsync("pages/about.html", cancel));

        string[] climbing = ["..%2F..%2Fdata%2Fkeys%2Flog.pem", "pages/..%5Ctexts.csv", $"assets/0/Android/{Folder.Path}/data/server.db"];
        foreach (string name in climbing) Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(name, cancel)).StatusCode);
    }
}
