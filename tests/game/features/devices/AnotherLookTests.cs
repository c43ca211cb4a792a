/*
 * Changes an account through a second client while the game stands idle, then checks that the game
 * catches up. One test plays random accepted actions and compares the game's cached data with
 * fresh answers from the server. The other leaves a page open during the changes and compares it
 * with the same page reached anew. The small action methods send requests as the other device and
 * throw when refused, so the caller decides whether a refusal matters: IsTaken swallows it, a
 * direct call fails the test.
 */
using Quillmoor.Desktop;
using Quillmoor.Screens;
using Quillmoor.Server;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>One device lies idle while the account is played on another, at random. Then the player takes it up again.</summary>
[Trait("Pace", "Slow")]
public sealed class AnotherLookTests : IDisposable
{
    const int Rounds = 25, ActsInARound = 6;

    static readonly string[] pages = ["MonsterBox", "Party", "Formation", "Stars", "Exchange", "Gacha", "Missions", "Items", "Presents"];

    static readonly MonsterPartyType[] partyTypes = Enum.GetValues<MonsterPartyType>();

    readonly TestGame game = TestGame.Start(Account.Veteran);
    readonly PlainClient other;
    /// <summary>
    /// The fixed seed repeats the same draws on each run, which makes a failure easier to
    /// reproduce.
    /// </summary>
    readonly Random chance = new(3);

    public AnotherLookTests()
    {
        // The gifts come before the first visit home, so both devices start out knowing of them,
        // and costly actions are seldom refused for lack of means.
        game.Server.Player.Give("Gold 9000000");
        game.Server.Player.Give("Gem 90000");
        game.GoHome();
        other = game.OpenOtherDevice();
    }

    public void Dispose()
    {
        other.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Whatever_page_it_opens_it_knows_what_the_other_has_done()
    {
        Action[] acts =
        [
            Hatch, Feed, Lock, TakePresent, UseItem, Exchange, Draw, () => SaveParty(Any(partyTypes)), LinkParty, Evolve, RevertStar, EnlargeBox,
            Rename,
        ];
        for (int round = 0; round < Rounds; round++)
        {
            // The counter moves only when the server accepts, so a refused action is replaced by
            // another draw and each round makes six real changes.
            for (int done = 0; done < ActsInARound;)
                if (IsTaken(Any(acts))) done++;
            game.Skip(TimeSpan.FromMinutes(6));
            string page = Any(pages);
            game.Do($"tap {page}", "wait 2s");

            // Both sides are arrays of sentences, so a failure points to the row that differs.
            Assert.Equal(OnTheServer(), OnTheDevice());
            // Items and Presents are left with Close, the other pages with Back.
            game.Do(page is "Items" or "Presents" ? "tap Close" : "tap Back", "wait for Quest", "wait 1s", "tap Greeting until it is gone");
        }
    }

    [Fact]
    public void A_page_that_was_left_open_turns_into_what_one_would_find_there_now()
    {
        // Each row is a path of taps from the home page. It is walked twice, before the changes
        // and after them.
        string[][] ways =
        [
            ["tap Missions"],
            ["tap MonsterBox"],
            ["tap MonsterBox", "tap 1st Cell"],
            ["tap MonsterBox", "tap 1st Cell", "tap Grow"],
            ["tap Stars", "tap 1st Cell", "tap Grow"],
            ["tap Exchange", "tap NormalTab", "tap 2nd Offer"],
            ["tap Formation", "tap 2nd Card"],
            ["tap Friends", "tap FriendLeadMonster", "tap Change"],
            ["tap Gacha", "tap 1st Card"],
        ];
        // Who is new is marked on the first visit only.
        game.Do("tap MonsterBox", "wait 1s", "tap Back until Quest");
        foreach (string[] way in ways)
        {
            game.Do(way);
            game.Do("wait 2s");
            FeedWhoeverIsShown();
            SaveParty(MonsterPartyType.Quest);
            // A refusal is acceptable here, while the calls around it must succeed or the page
            // would have nothing to catch up with.
            IsTaken(TrainFormation);
            EnlargeBox();
            game.Skip(TimeSpan.FromMinutes(6));

            // The pointer stirs the idle game, and the page it turns into is noted. Walking the
            // same path from home must then lead to an identical page.
            game.Do("point at 5 5", "wait 2s", "note the page", "tap Back until Quest", "wait 1s", "tap Greeting until it is gone");
            game.Do(way);
            game.Do("the page is as noted", "tap Back until Quest");
        }
    }

    /// <summary>
    /// Reads only what the game already holds and requests nothing, so stale data shows up. The
    /// header's gold is included because it is displayed separately.
    /// </summary>
    static string[] OnTheDevice() => Describe(
        User.User, SystemManager.Instance.Header.Gold, User.GetUserMonsters(), User.GetUserItems(), User.GetUserStars(),
        User.GetUserMonsterParties());

    string[] OnTheServer()
    {
        // Reading Town sends a request, so one answer is kept for both the gold and the items.
        var town = Town;
        return Describe(
            other.Post<UserGetInfoResponse>("/user/getInfo").user!, town.user!.gold,
            other.Get<GetAllUserMonsterResponse>("/user/getAllUserMonster").userMonsters!, town.userItems, Stars, Parties);
    }

    /// <summary>
    /// Rows are sorted by their own keys, so a different order on the two sides does not count as a
    /// difference.
    /// </summary>
    static string[] Describe(
        UserModel user, int goldInHeader, IEnumerable<UserMonsterModel> monsters, IEnumerable<UserItemModel> items,
        IEnumerable<UserStarModel> stars, IEnumerable<UserMonsterPartyModel> parties) =>
    [
        $"{user.name} has {user.gold} gold ({goldInHeader}), {user.gem.GetTotalGemCount()} gems, {user.totalHatchedEggCount} eggs hatched",
        .. monsters.OrderBy(row => row.id).Select(row =>
            $"monster {row.id}: {row.monsterId} at {row.level}, {row.exp} exp, skill {row.skillLevel}, locked {row.isLock}, star {row.isStar}"),
        .. items.OrderBy(row => row.itemId).Select(row => $"item {row.itemId}: {row.amount}"),
        .. stars.OrderBy(row => row.id).Select(row => $"star {row.id}: {row.starEvolutionMonsterId} at {row.level}"),
        .. parties.OrderBy(row => (row.partyType, row.partyNumber)).Select(row =>
            $"{row.partyType} party {row.partyNumber}: {string.Join(' ', row.userMonsterIds)}"),
    ];

    /// <summary>False if the server refuses, as it will when somebody acts at random.</summary>
    static bool IsTaken(Action act)
    {
        // Only a refusal by the server is caught; any other exception still fails the test.
        try
        {
            act();
            return true;
        }
        catch (RefusedException)
        {
            return false;
        }
    }

    TownGetInfoResponse Town => other.Post<TownGetInfoResponse>("/town/getInfo");

    /// <summary>
    /// Asks for all party types in one request, as numbers joined by commas.
    /// </summary>
    UserMonsterPartyModel[] Parties => other.Post<MonsterPartyListResponse>(
        "/monsterParty/list", new MonsterPartyListRequest { partyType = string.Join(',', partyTypes.Cast<int>()) }).userMonsterParties;

    UserStarModel[] Stars => other.Get<StarListResponse>("/star/list").userStarEvolutionMonsters!;

    /// <summary>
    /// The list must not be empty: there is then no row to index, and that exception is not one
    /// that IsTaken catches.
    /// </summary>
    T Any<T>(IReadOnlyList<T> rows) => rows[chance.Next(rows.Count)];

    /// <summary>
    /// Chosen from the server's current records, so a monster that an earlier action used up is not
    /// drawn again.
    /// </summary>
    UserMonsterModel AnyMonster() => Any(game.Server.Player.Monsters.Where(monster => monster is { isInMonsterBox: true, isStar: false }).ToList());

    void Hatch()
    {
        var town = Town;
        int[] eggs = [.. town.userEggs.Take(2).Select(egg => (int)egg.id)];
        other.Post<WorldTreeUpdateStatusResponse>("/worldTree/updateStatus", new WorldTreeUpdateStatusRequest
        {
            totalHatchedEggCount = town.user!.totalHatchedEggCount + eggs.Length + 1,
            hatchedUserEggIds = eggs,
        });
    }

    /// <summary>
    /// Target and material are drawn separately and may be the same monster or one in use, which is
    /// left for the server to judge.
    /// </summary>
    void Feed() => other.Post<MonsterGrowMonsterResponse>(
        "/monster/grow", new MonsterGrowMonsterRequest { targetUserMonsterId = AnyMonster().id, materialUserMonsterIds = [AnyMonster().id] });

    /// <summary>
    /// Aims at the monster on the open sheet, so that the visible page goes out of date; without a
    /// sheet any monster will do.
    /// </summary>
    void FeedWhoeverIsShown()
    {
        ulong shown = Eyes.Models.OfType<MonsterSheetContext>().FirstOrDefault()?.UserMonsterId ?? AnyMonster().id;
        // Party members and the target itself may not be used as food, since this call has to be
        // accepted.
        var needed = game.Server.Player.Parties.SelectMany(party => party.userMonsterIds).Append(shown);
        var weakest = game.Server.Player.Monsters.Where(monster => monster is { isInMonsterBox: true, isStar: false, isLock: false })
            .OrderBy(monster => monster.bp).Select(monster => monster.id);
        // Except keeps the order of the weakest, so Take picks the three with the lowest bp.
        other.Post<MonsterGrowMonsterResponse>(
            "/monster/grow", new MonsterGrowMonsterRequest { targetUserMonsterId = shown, materialUserMonsterIds = [.. weakest.Except(needed).Take(3)] });
    }

    void Lock() => other.Post<MonsterChangeLockStatusResponse>(
        "/monster/changeLockStatus", new MonsterChangeLockStatusRequest { userMonsterId = AnyMonster().id });

    void TakePresent() => other.Post<PresentBoxReceivePresentResponse>("/presentBox/receivePresent", new PresentBoxReceivePresentRequest
    {
        userPresentIds = [.. game.Server.Player.WaitingPresents.Take(1).Select(present => (int)present.id)],
    });

    void UseItem() => other.Post<ItemConsumeResponse>(
        "/item/consume", new ItemConsumeRequest { itemId = Any(Town.userItems).itemId, amount = 1, targetId = AnyMonster().id });

    void Exchange() => other.Post<ExchangeExecuteResponse>(
        "/exchange/execute", new ExchangeExecuteRequest { exchangeId = Any(other.Get<ExchangeListResponse>("/exchange/list").exchangeList).exchange.id });

    void Draw()
    {
        int gacha = Any(other.Get<GachaListResponse>("/gacha/list").activeGachas).id;
        var price = Any(other.Get<GachaDetailResponse>($"/gacha/detail?gachaId={gacha}").gachaPrices);
        other.Post<GacheExecuteResponse>("/gacha/execute", new GachaExecuteRequest { gachaId = gacha, gachaPriceId = price.id, executeCount = 1 });
    }

    void SaveParty(MonsterPartyType type)
    {
        // The upper bound is exclusive, so the party number is 1, 2 or 3.
        var party = new UserMonsterPartyModel { partyType = type, partyNumber = chance.Next(1, 4), formationId = 1 };
        // One monster in the first place; 0 stands for an empty one.
        party.PlaceMonsters([AnyMonster().id, 0, 0, 0, 0]);
        other.Post<MonsterPartySaveResponse>("/monsterParty/save", party);
    }

    void LinkParty() => other.Post<MonsterPartyCopyResponse>("/monsterParty/copy", new MonsterPartyCopyRequest { partyType = Any(partyTypes) });

    void Evolve()
    {
        var monster = AnyMonster();
        // A monster that cannot evolve sends id 0 and leaves the answer to the server.
        int evolution = Master.GetEvolutions(monster.monsterId).FirstOrDefault()?.id ?? 0;
        other.Post<MonsterEvolutionResponse>("/monster/evolve", new MonsterEvolutionRequest { targetUserMonsterId = monster.id, evolutionId = evolution });
    }

    void RevertStar() => other.Post<StarRevertResponse>(
        "/star/revert", new StarRevertRequest { userStarEvolutionMonsterId = Stars.FirstOrDefault()?.id ?? 0 });

    /// <summary>
    /// The id comes from the game's own cache, not from the other device, and is 0 if the player
    /// lacks formation 2.
    /// </summary>
    void TrainFormation() => other.Post<FormationTryToLevelUpResponse>(
        "/formation/tryToLevelUp", new FormationTryToLevelUpRequest { userFormationId = User.GetUserFormationByFormationId(2)?.id ?? 0 });

    void EnlargeBox() => other.Post<MonsterBoxExpansionResponse>(
        "/user/monsterBoxCountExpansionByGem", new MonsterBoxExpansionRequest { expansionCount = 1 });

    /// <summary>
    /// With two names to draw from, the new name may equal the present one.
    /// </summary>
    void Rename() => other.Post<UserChangeProfileResponse>(
        "/user/changeProfile", new UserChangeProfileRequest { userName = Any<string>(["Ann", "Zora"]), langType = 1 });
}
