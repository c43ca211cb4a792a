using System.Net;
using System.Net.Http;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmoor.Server.Tests;

/// <summary>What a client could try that is not the game.</summary>
public sealed class CheatingTests : ServerTest
{
    [Fact]
    public void Many_small_reports_hatch_no_more_eggs_than_the_field_has_borne()
    {
        for (int total = 7; total <= 140; total += 7) ReportHatches(total);
        Assert.Equal(28, Player.User.totalHatchedEggCount);

        Wait(TimeSpan.FromMinutes(3));
        Assert.Equal(42, ReportHatches(42).user?.totalHatchedEggCount);
        Assert.Equal(42, ReportHatches(43).user?.totalHatchedEggCount);
    }

    [Fact]
    public void Thousands_of_eggs_that_never_were_fill_no_answer() =>
        Assert.Throws<RefusedException>(() => ReportHatches(7, [.. Enumerable.Range(1000, 1000)]));

    [Fact]
    public void Friend_codes_do_not_foretell_what_a_shared_server_draws()
    {
        const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
        Seed = null;
        Restart();
        int[] bits =
        [
            .. Enumerable.Range(0, 30)
                .SelectMany(_ => Client.Post<FriendIssueCodeResponse>("/friend/issueCode").friendCode)
                .Select(letter => Letters.IndexOf(letter)),
        ];

        // Each number of a seeded Random is the difference of two earlier ones, with a carry.
        int foretold = Enumerable.Range(55, bits.Length - 55).Count(i => ((bits[i - 55] - bits[i - 34] - bits[i]) & 31) is 0 or 1 or 31);
        Assert.InRange(foretold, 0, bits.Length / 3);
    }

    // All other tests have a seed, and players have none.
    [Fact]
    public void Chance_without_a_seed_draws_each_of_four_alike()
    {
        var chance = new SecretChance();
        int First()
        {
            int[] four = [0, 1, 2, 3];
            chance.Shuffle(four);
            return four[0];
        }
        Func<int>[] ways =
            [() => chance.Next(4), () => chance.Next(-1, 3) + 1, () => (int)(chance.NextDouble() * 4), () => chance.Next() % 4, First];

        // Seven deviations to either side.
        foreach (var draw in ways)
            Assert.All(Enumerable.Range(0, 4000).CountBy(_ => draw()), drawn => Assert.InRange(drawn.Value, 800, 1200));
    }

    [Fact]
    public void A_battle_pays_those_who_set_out_whoever_has_taken_their_place_since()
    {
        var (fighter, idler) = (Player.Monsters[0], Player.GiveMonster(9, level: 1));
        SaveParty(MonsterPartyType.Quest, fighter.id);
        int run = StartQuest(1).userQuestProgress.id;
        SaveParty(MonsterPartyType.Quest, idler.id);
        EndQuest(1, $"{run}:1:400:30");
        Assert.True(Exp(fighter) > fighter.totalExp);
        Assert.Equal(idler.totalExp, Exp(idler));

        int Exp(UserMonsterModel monster) => Player.Monsters.Single(owned => owned.id == monster.id).totalExp;
    }

    [Fact]
    public void An_arena_party_goes_on_no_quest()
    {
        int party = SaveParty(MonsterPartyType.PvpDefense, Player.Monsters[0].id).userMonsterParty?.id ?? 0;
        var request = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = party };
        AssertRefused(ServerErrorCode.InvalidRequest, () => Client.Post<object>("/quest/startQuest", request));
    }

    [Fact]
    public void An_item_for_common_monsters_is_not_used_on_a_rare_one()
    {
        var rare = Player.GiveMonster(Server.Content.Monsters.Species.First(species => species.rarity == 5).id, level: 1);
        Player.Give("Item:11 1");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Use(11, target: rare.id));
    }

    [Fact]
    public void Another_players_presents_and_eggs_stay_theirs()
    {
        var (present, egg) = (Player.WaitingPresents[0].id, (int)Town().userEggs[0].id);
        Client.Register("Bob");

        var request = new PresentBoxReceivePresentRequest { userPresentIds = [present] };
        AssertRefused(RefusalCode.PresentExpired, () => Client.Post<object>("/presentBox/receivePresent", request));
        Assert.Empty(ReportHatches(1, egg).changedUserDataList!.userMonsters);

        Client.LogIn(PrivateKey);
        Assert.Equal((present, egg), (Player.WaitingPresents[0].id, (int)Town().userEggs[0].id));
    }

    [Fact, Trait("Pace", "Slow")]
    public void A_busy_stranger_does_not_make_the_server_forget_a_lost_answer()
    {
        const string Hash = "lost";
        Player.Give("Gem 200");
        Draw(1, 1, hash: Hash);

        Client.Register("Bob");
        var flip = new MonsterChangeLockStatusRequest { userMonsterId = Player.Monsters[0].id };
        for (int i = 0; i < 1100; i++) Client.Post<object>("/monster/changeLockStatus", flip);

        Client.LogIn(PrivateKey);
        Draw(1, 1, hash: Hash);
        Assert.Equal(100, Player.Count("Gem"));
    }

    [Fact]
    public async Task An_oversized_request_is_turned_away()
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { DefaultRequestHeaders = { ExpectContinue = true } };
        using var body = new ByteArrayContent(new byte[1 << 20]);
        using var answer = await http.PostAsync(Server.Address + "/user/login", body, TestContext.Current.CancellationToken);
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, answer.StatusCode);
    }

    [Theory]
    [InlineData("Origin", "https://elsewhere.example")]
    [InlineData("Host", "elsewhere.example")]
    public void A_web_page_gets_no_answer(string header, string value)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(System.Net.Http.HttpMethod.Post, Server.Address + "/master/getCommonTableByNames");
        request.Headers.Add(header, value);

        Assert.Equal(HttpStatusCode.Forbidden, http.Send(request, TestContext.Current.CancellationToken).StatusCode);
    }

    /// <summary>A refusal is fine, and so is an answer. A failure of the server's own fails any test, when it ends.</summary>
    [Fact, Trait("Pace", "Slow")]
    public void No_value_in_any_field_breaks_an_endpoint_or_makes_anything_negative()
    {
        IsForDevelopers = true;
        Restart();
        Client.LogIn(Server.Veteran().PrivateKey);
        foreach (var ((method, path), endpoint) in Endpoint.FindAll(IsForDevelopers))
            foreach (var request in HostileRequests(endpoint.RequestType))
            {
                string query = string.Join('&', request.Select(field => $"{field.Key}={Uri.EscapeDataString($"{field.Value}")}"));
                var trouble = Record.Exception(() => method == "GET"
                    ? Client.Get<object>($"{path}?{query}")
                    : Client.Send<object>(method, path, request.ToJsonString()));
                Assert.True(trouble is null or RefusedException, $"{path}: {trouble}");
            }

        var town = Town();
        Assert.True(town.user is { gold: >= 0, energy: >= 0, exp: >= 0, gem: { freeGemCount: >= 0, paidAndroidGemCount: >= 0 } });
        Assert.All(Server.Content.Items.Items, item => Assert.True(Player.Count($"Item:{item.id}") >= 0));
    }

    // Each field in turn gets each value, among fields that name things which exist: all numbers are 1, then 2, then 6 …
    static IEnumerable<JsonObject> HostileRequests(Type? requestType)
    {
        string[] values =
        [
            "0", "-1", "2147483647", "-2147483648", "18446744073709551615", "1e99", "null", "[0,-1,1,1,2147483647]", "[null]", "{}",
            "\"\\uFFFE\"", "\"\\u0000\"", "\"' OR 1=1 --\"", "\"../../keys/client.key\"", "\"-1,2147483648,,\"",
            JsonSerializer.Serialize(new string('1', 4000)),
        ];
        var fields = requestType?.GetFields() ?? [];
        var numbers = fields.Where(field => field.FieldType == typeof(int) || field.FieldType == typeof(ulong)).ToList();
        foreach (int usual in new[] { 1, 2, 6, 8, 10 })
            foreach (var field in fields.Where(field => field.Name != nameof(ApiRequest.skipGetMasterData)))
                foreach (string value in values)
                {
                    var request = new JsonObject(numbers.Select(number => KeyValuePair.Create(number.Name, (JsonNode?)usual)));
                    request[field.Name] = JsonNode.Parse(value);
                    yield return request;
                }
    }
}
