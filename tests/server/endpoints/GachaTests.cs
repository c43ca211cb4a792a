namespace Quillmoor.Server.Tests;

public sealed class GachaTests : ServerTest
{
    const int Moor = 1, Festival = 2, StepUp = 3, Wishing = 4, ForGold = 5, Raffle = 6, Daybreak = 7;

    GachaModel? Listed(int id) => Array.Find(Client.Get<GachaListResponse>("/gacha/list").activeGachas, gacha => gacha.id == id);

    GachaProvidingRatioResponse Odds(int id) => Client.Get<GachaProvidingRatioResponse>($"/gacha/getProvidingRatio?gachaId={id}");

    GachaSelectResponse Wish(params int[] monsters) =>
        Client.Post<GachaSelectResponse>("/gacha/select", new GachaSelectRequest { gachaId = Wishing, monsterIds = monsters });

    [Theory]
    [InlineData(Moor, 10, 0, "Gem", 1000)]
    [InlineData(Moor, 10, 1, "GachaTicketItem:1", 10)]
    [InlineData(Festival, 10, 2, "GachaTicketItem:2", 1)]
    [InlineData(ForGold, 1, 0, "Gold", 1000)]
    [InlineData(Raffle, 10, 0, "Item:12", 50)]
    [InlineData(Daybreak, 1, 0, "Gem:99", 100)]
    public void A_draw_costs_its_price_exactly(int gacha, int draws, int ticket, string currency, int price)
    {
        Player.Set($"{currency} {price - 1}");
        Assert.Equal(ErrorType.Notify, Assert.Throws<RefusedException>(() => Draw(gacha, draws, ticket)).Type);

        Player.Set($"{currency} {price}");
        var drawn = Draw(gacha, draws, ticket);
        Assert.Equal((draws, 0), (drawn.resultContents.Length, Player.Count(currency)));
        Assert.Equal(
            Player.Monsters[3..].Select(monster => monster.id), drawn.changedUserDataList?.userMonsters.Select(monster => monster.id));
    }

    [Fact]
    public void The_ceiling_gives_an_extra_draw_and_carries_the_rest_over()
    {
        Player.Give("Gem 9000");
        for (int single = 0; single < 5; single++) Draw(Moor, 1);
        var tens = Enumerable.Range(0, 5).Select(_ => Draw(Moor, 10)).ToList();

        Assert.All(tens, ten => Assert.True(ten.resultContents[^1].rarity >= 4));
        Assert.Equal([0, 0, 0, 0, 1], tens.Select(ten => ten.extraGachaContents?.resultContents.Length ?? 0));
        Assert.Equal(11, tens[^1].changedUserDataList?.userMonsters.Length);
        Assert.Equal(5, Listed(Moor)?.ceilingExecutedCount);
    }

    [Fact]
    public void A_gacha_that_returns_goes_on_counting_towards_its_ceiling()
    {
        Player.Give("Gem 13000");
        for (int ten = 0; ten < 9; ten++) Draw(Festival, 10);
        Wait(TimeSpan.FromDays(28));

        Assert.Equal(90, Listed(Festival)?.ceilingExecutedCount);
        Assert.Single(Draw(Festival, 10).extraGachaContents!.resultContents);
        Assert.Null(Draw(Festival, 10).extraGachaContents);
        Assert.Equal(10, Listed(Festival)?.ceilingExecutedCount);
    }

    [Fact]
    public void Steps_pay_in_turn_and_only_once()
    {
        Player.Give("Gem 4000");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Draw(StepUp, 1));
        var steps = Enumerable.Range(0, 3).Select(_ => Draw(StepUp, 10).stepupResultContents!).ToList();

        Assert.Equal([(10, 4), (20, 5), (30, 6)], steps.Select(step => (step.stepupCount, step.stepupResultContents.Single().rarity)));
        AssertRefused(RefusalCode.GachaLimitReached, () => Draw(StepUp, 10));
    }

    [Fact]
    public void A_wishing_well_needs_all_wishes_and_gives_no_other_monster_of_their_rarity()
    {
        Player.Give("Gem 50000");
        AssertRefused(ServerErrorCode.InvalidRequest, () => Wish(3, 3, 6));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Wish(3, 6, 54));
        Wish(9, 3);
        AssertRefused(RefusalCode.WishesMissing, () => Draw(Wishing, 1));

        Assert.Equal([(1, 9), (2, 3), (3, 45)], Wish(9, 3, 45).gacha?.userWishList.Select(wish => (wish.number, wish.monsterId)));
        for (int ten = 0; ten < 50; ten++) Draw(Wishing, 10);
        var species = Server.Content.Monsters.Species;
        Assert.Equal(
            [3, 9, 45], Player.Monsters.Select(monster => monster.monsterId).Where(id => species[id].rarity == 5).Distinct().Order());
    }

    [Fact]
    public void A_gacha_leaves_the_list_when_it_is_used_up_or_over()
    {
        Player.Give("Gem 1000");
        Draw(10000, 1);
        AssertRefused(RefusalCode.GachaLimitReached, () => Draw(10000, 1));
        Wait(TimeSpan.FromDays(12));
        AssertRefused(RefusalCode.GachaClosed, () => Draw(Festival, 1));
        Assert.Equal((null, null, 900), (Listed(10000), Listed(Festival), Player.Count("Gem")));
    }

    [Fact]
    public void Every_gachas_odds_add_up_and_name_only_contents_that_are_sent()
    {
        Wish(3, 6, 9);
        foreach (var gacha in Client.Get<GachaListResponse>("/gacha/list").activeGachas)
        {
            var odds = Odds(gacha.id);
            var listed = odds.gachaPercentages.gachaContentPercentages;
            Assert.Equal(100, odds.gachaPercentages.gachaContentGroupPercentages.Sum(group => group.gachaContentGroupPercentage), 6);
            Assert.Equal(
                100, listed.Sum(row => row.gachaContentPercentage) + odds.userWishList.Sum(wish => wish.gachaContentPercentages), 6);

            var steps = odds.gachaStepupPercentages.SelectMany(step => step.gachaContentGroupPercentages);
            Assert.Empty(listed.Concat(odds.extraGachaPercentages?.gachaContentPercentages ?? []).Select(row => row.gachaContentId)
                .Concat(steps.Select(row => row.gachaStepupContentId))
                .Except(odds.gachaContents.Select(content => content.id)));
            Assert.Equal(gacha.wishListCount, odds.gachaPercentages.gachaContentGroupPercentages.Sum(group => group.wishListCount));
            Assert.Single(Client.Get<GachaDetailResponse>($"/gacha/detail?gachaId={gacha.id}").gachaPrices);
        }
    }

    [Fact]
    public void Each_published_table_is_that_of_its_own_lottery()
    {
        foreach (var gacha in Server.Content.Gachas.Gachas.Where(gacha => gacha.IsOpen(Morning.UtcDateTime) && gacha.row.id != Wishing))
        {
            var odds = Odds(gacha.row.id);
            Assert.Equal(LotsOf(gacha.lottery), LotsIn(odds.gachaPercentages));
            Assert.Equal(LotsOf(gacha.guaranteedLottery), LotsIn(odds.guaranteedGachasPercentages));
            Assert.Equal(LotsOf(gacha.ceilingLottery), LotsIn(odds.extraGachaPercentages));
            GachaPercentageModel?[] tables = [odds.gachaPercentages, odds.guaranteedGachasPercentages, odds.extraGachaPercentages];
            Assert.Empty(tables.SelectMany(LotsIn).Except(odds.gachaContents.Select(content => content.id)));
        }

        IEnumerable<ulong> LotsOf(string lottery) =>
            lottery == "" ? [] : Server.Content.Gachas.Lottery(lottery).Lots.Select(lot => (ulong)lot.Id).Order();
        IEnumerable<ulong> LotsIn(GachaPercentageModel? table) =>
            (table?.gachaContentPercentages ?? []).Select(row => row.gachaContentId).Order();
    }

    [Fact]
    public void A_million_draws_match_the_odds_that_are_shown()
    {
        const int Draws = 1_000_000;
        var shown = Odds(Festival).gachaPercentages.gachaContentPercentages;
        var lottery = Server.Content.Gachas.Lottery(Server.Content.Gachas.Gachas[Festival].lottery);
        var chance = new Random(1);

        var fallen = Enumerable.Range(0, Draws).CountBy(_ => (ulong)lottery.Draw(chance).Id).ToDictionary();

        Assert.Equal(shown.Length, fallen.Count);
        Assert.All(shown, row =>
        {
            double share = row.gachaContentPercentage / 100;
            double fourDeviations = 4 * Math.Sqrt(Draws * share * (1 - share));
            Assert.Equal(Draws * share, fallen[row.gachaContentId], fourDeviations);
        });
    }
}
