using System.Reflection;
using System.Text.RegularExpressions;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public class EndpointTests : CacheTest
{
    static IEnumerable<ApiBase> Catalogue => typeof(ApiBase).Assembly.GetExportedTypes()
        .Where(type => type.IsSubclassOf(typeof(ApiBase)) && !type.IsAbstract)
        .Select(type => (ApiBase)Activator.CreateInstance(type)!);

    [Fact]
    public void An_empty_answer_takes_nothing_from_the_player()
    {
        Receive<TownGetInfoApi>("{'user':{'gold':5,'gem':{'freeGemCount':7}},'userMonsters':[{'id':1}],'newsContentsOfNotice':[{}]}");
        Receive<StarListApi>("{'userStarEvolutionMonsters':[{'id':2}]}");

        Assert.All(Catalogue, api =>
        {
            api.AcceptAnswer();
            Assert.Equal((5, 7), (User.User.gold, User.User.gem.freeGemCount));
            Assert.Single(User.GetUserMonsters());
            Assert.Single(User.GetUserStars());
            Assert.Single(News.GetNewsContentsOfNotice(1));
        });
    }

    [Fact]
    public void What_an_answer_calls_changed_is_held()
    {
        var telling = Catalogue.Where(api =>
            api.GetType().GetProperty("Answer")?.PropertyType.GetField(nameof(ItemConsumeResponse.changedUserDataList)) is not null);
        Assert.All(telling, api =>
        {
            User.SetUserMonsters([]);
            api.ReadAnswer([.. """{"changedUserDataList":{"userMonsters":[{"id":77}]}}"""u8]);
            api.AcceptAnswer();
            Assert.NotNull(User.GetUserMonster(77));
        });
    }

    [Fact]
    public void A_monster_is_updated_in_place_and_stays_new()
    {
        Receive<GetAllUserMonsterApi>("{'userMonsters':[{'id':1,'level':1,'isNew':true,'tokenId':9}]}");
        var held = User.GetUserMonster(1);

        Receive<MonsterGrowMonsterApi>("{'userMonster':{'id':1,'level':4}}");
        Receive<MonsterGrowMonsterApi>("{'userMonster':{'id':0}}");

        var monster = Assert.Single(User.GetUserMonsters());
        Assert.Same(held, monster);
        Assert.Equal((4, true, 9), (monster.level, monster.isNew, monster.tokenId));
    }

    [Fact]
    public void A_full_list_replaces_what_is_held()
    {
        Receive<MonsterPartyListApi>("{'userMonsters':[{'id':1}],'userStarEvolutionMonsters':[{'id':2}]}");

        Receive<GetAllUserMonsterApi>("{'userMonsters':[{'id':3}]}");
        Receive<StarListApi>("{'userStarEvolutionMonsters':[]}");

        Assert.Equal(3ul, Assert.Single(User.GetUserMonsters()).id);
        Assert.Empty(User.GetUserStars());
    }

    [Fact]
    public void What_is_used_up_is_gone()
    {
        Receive<TownGetInfoApi>("{'userItems':[{'id':1,'amount':1}],'userEvolutionItems':[{'id':1,'evolutionItemId':8,'amount':3}]}");

        Receive<ItemConsumeApi>("{'userItem':{'id':1,'amount':0},'changedUserDataList':{'userEvolutionItems':[{'evolutionItemId':8}]}}");
        Receive<ItemConsumeApi>("{'userItem':{'id':2,'amount':0}}");

        Assert.Empty(User.GetUserItems());
        Assert.Null(User.GetUserEvolutionItem(8));
    }

    [Fact]
    public void A_party_is_known_by_its_type_and_number()
    {
        Receive<MonsterPartyListApi>("{'userMonsterParties':[{'partyType':0,'partyNumber':1},{'partyType':1,'partyNumber':1}]}");

        Receive<MonsterPartySaveApi>("{'userMonsterParty':{'id':7,'partyType':1,'partyNumber':1}}");

        Assert.Equal([0, 7], User.GetUserMonsterParties().Select(party => party.id));
    }

    [Fact]
    public void A_draw_changes_only_the_purse_and_the_count_of_the_box()
    {
        Receive<UserGetInfoApi>("{'user':{'name':'Ann','gold':5,'gem':{'freeGemCount':300},'monsterCountInMonsterBox':49}}");

        Receive<GacheExecuteApi>("{'user':{'name':'','gold':4,'gem':{'freeGemCount':200},'monsterCountInMonsterBox':50}}");

        Assert.Equal(
            ("Ann", 4, 200, 50),
            (User.User.name, User.User.gold, User.User.gem.GetTotalGemCount(), User.User.monsterCountInMonsterBox));
    }

    /// <summary>By the count, a call knows that its own answer is older.</summary>
    [Fact]
    public void Whatever_brings_a_purse_is_counted()
    {
        Receive<GacheExecuteApi>("{'user':{'gem':{'freeGemCount':3}}}");
        Receive<MonsterBoxExpansionApi>("{'afterUserGem':{'freeGemCount':2}}");
        Receive<StarRevertApi>("{'userGem':{'freeGemCount':1}}");

        Assert.Equal((1, 3), (User.User.gem.freeGemCount, User.TimesTold));
    }

    [Fact]
    public void Only_the_event_arena_keeps_what_a_match_leaves_out()
    {
        Receive<PvpBattleMatchingApi>("{'userMonsters':[{'id':1,'monsterId':4}],'userPvpBattleLogId':9}");

        Receive<EventArenaBattleMatchingApi>("{'userId':'2'}");
        Assert.Equal(("2", 4, 9), (Pvp.GetMatchingUserId(), Pvp.GetMatchingUserMonsterId(1), Pvp.UserPvpBattleLogId));

        Receive<PvpBattleMatchingApi>("{'userId':'3'}");
        Assert.Equal(("3", 0, 0), (Pvp.GetMatchingUserId(), Pvp.GetMatchingUserMonsterId(1), Pvp.UserPvpBattleLogId));
    }

    [Fact]
    public void A_potion_restores_the_shown_events_energy_and_leaves_its_rate()
    {
        Pvp.ActiveEventArena = new EventArenaEventModel { id = 2 };
        Pvp.SetActiveUserEventArenaEventRate(1500);

        Receive<ItemConsumeApi>("{'userPvpBattleEvents':[{'pvpBattleEventId':1},{'pvpBattleEventId':2,'currentEnergy':5,'rate':1}]}");

        Assert.Equal((5, 1500), (Pvp.ActiveUserEventArena.currentEnergy, Pvp.ActiveUserEventArena.rate));
    }

    [Theory]
    [InlineData(16, "2030-01-01", 7)]
    [InlineData(16, "2030-01-02", 40)]
    [InlineData(16, "2030-01-03", 40)]
    [InlineData(8, "2030-01-01", 40)]
    public void The_own_place_follows_every_ranking_but_that_of_an_earlier_day(int itemId, string date, int place)
    {
        Receive<QuestShowDetailApi>($"{{'evolutionItemRankings':{Page(16, "2030-01-02", 7)}}}");

        Receive<GetEvolutionItemRankingApi>($"{{'rankingList':{Page(itemId, date, 40)}}}");

        Assert.Equal(place, User.GetOwnRanking());

        static string Page(int item, string day, int own) =>
            $"{{'evolutionItemId':{item},'date':'{day}','userRankings':[{{'ranking':1}},{{'ranking':{own},'isOwn':true}}]}}";
    }

    [Fact]
    public void A_new_language_is_remembered_and_shows_in_rows()
    {
        var monster = new MonsterModel { name = "コ<NewLine>エダ", nameEN = "Koeda" };
        Assert.Equal("Koeda", monster.GetName());

        Receive<UserChangeProfileApi>("{'user':{'langType':2}}");

        Assert.Equal(("コ\nエダ", 2), (monster.GetName(), Preferences.GetInt("UserLanguage")));
    }

    [Fact]
    public void A_silent_answer_leaves_the_language_that_has_been_chosen_meanwhile()
    {
        PlayerLanguage.Chosen = LanguageType.En;

        var late = new UserChangeProfileApi { IsSilent = true };
        late.ReadAnswer([.. """{"user":{"langType":2}}"""u8]);
        late.AcceptAnswer();

        Assert.Equal(LanguageType.En, PlayerLanguage.Current);
    }

    [Fact]
    public void Every_name_and_text_of_a_row_is_in_the_players_language()
    {
        static string Read(MethodInfo text)
        {
            var row = Activator.CreateInstance(text.GetParameters()[0].ParameterType)!;
            foreach (var field in row.GetType().GetFields().Where(field => field.FieldType == typeof(string))) field.SetValue(row, field.Name);
            return (string)text.Invoke(null, [row])!;
        }

        static string WithoutLanguage(string field) => Regex.Replace(field, "_?(jp|ja|en)$", "", RegexOptions.IgnoreCase);

        static MethodInfo Text(string name) => typeof(RowTexts).GetMethod(name)!;

        MethodInfo[] texts = [.. typeof(RowTexts).GetMethods(BindingFlags.Public | BindingFlags.Static).Except([Text(nameof(RowTexts.GetTip))])];
        string[] english = Array.ConvertAll(texts, Read);
        (Type, string)[] fields =
        [
            .. texts.Except([Text(nameof(RowTexts.GetNameWithIndent)), Text(nameof(RowTexts.GetPlace))])
                .Select(text => (text.GetParameters()[0].ParameterType, Read(text))),
        ];
        Assert.Distinct(fields);

        Receive<UserChangeProfileApi>("{'user':{'langType':2}}");
        Assert.All(texts.Zip(english), each =>
        {
            string japanese = Read(each.First);
            Assert.EndsWith("en", each.Second.ToLowerInvariant());
            Assert.NotEqual(each.Second, japanese);
            Assert.Equal(WithoutLanguage(each.Second), WithoutLanguage(japanese));
        });
    }

    [Fact]
    public void Deleted_data_leave_nothing_in_any_cache_but_that_of_the_exchange()
    {
        object?[] Held() => [.. typeof(ApiDataCache).GetProperties()
            .Where(cache => cache.CanWrite && cache.PropertyType != typeof(ExchangeDataCache)).Select(cache => cache.GetValue(ApiDataCache.Instance))];
        var before = Held();
        Assert.Equal(7, before.Length);

        ApiDataCache.Instance.Clear();
        Assert.Empty(before.Intersect(Held()));
    }

    [Fact]
    public void Listeners_outlast_the_caches()
    {
        int changes = 0;
        CacheEvents.Instance.UserChanged += () => changes++;
        Receive<UserGetInfoApi>("{'user':{'gold':5}}");

        ApiDataCache.Instance.Clear();
        Assert.Equal(0, User.User.gold);
        Receive<UserGetInfoApi>("{'user':{}}");

        Assert.Equal(2, changes);
    }
}
