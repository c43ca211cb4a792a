namespace Quillmoor.Tests;

public sealed class GachaPageTests : GachaTest
{
    [Theory]
    [InlineData(0, "0/5", 0, "A prize in 10 draws!")]
    [InlineData(5, "5/25", 0.5f, "A prize in 20 draws!")]
    [InlineData(14, "14/25", 0.725f, "A prize in 20 draws!")]
    [InlineData(15, "15/25", 0.75f, "A prize in 10 draws!")]
    [InlineData(25, null, 0, "With a gift!")]
    public void Each_step_takes_an_equal_share_of_the_gauge(int done, string? progress, float rate, string tips)
    {
        var gacha = new GachaModel
        {
            stepup = new() { userCount = done, maxCount = 30, stepupCounts = [new() { stepupCount = 25 }, new() { stepupCount = 5 }] },
        };

        var page = new GachaInfoContext(gacha);

        Assert.Equal((progress, tips), (page.StepUp?.StepRateText, page.TOOLTIP_TEXT));
        Assert.Equal(rate, page.StepUp?.StepUpGaugeRate ?? 0, precision: 4);
        Assert.Equal(progress, new GachaContext(gacha).Gauge?.EXTRA_GACHA_VALUE_TEXT);
    }

    [Theory]
    [InlineData(LanguageType.Ja, "2024/05/02 00:00:00")]
    [InlineData(LanguageType.En, "2024-05-01 15:00:00")]
    public void The_end_is_told_in_the_players_time(LanguageType language, string expected)
    {
        Caches.User.User.langType = (int)language;

        Assert.Contains(expected, new GachaContext(new() { endAt = "2024-05-01 15:00:00" }).END_AT_TEXT);
    }

    [Fact]
    public void A_wish_is_exchanged_by_taking_one_back_first()
    {
        int[] sent = [];
        var window = new GachaSelectMonsterContext(new()
        {
            wishListCount = 2,
            wishList = [new() { monsterId = 4 }, new() { monsterId = 5 }, new() { monsterId = 6 }],
            userWishList = [new() { monsterId = 6 }, new() { monsterId = 5 }],
        }, openDetail: _ => { })
        { Decided = ids => sent = ids };

        foreach (int cell in new[] { 0, 1, 0, 1 }) window.Invoke("SelectSelectMonster", window.Monsters[cell]);
        window.Invoke("SelectDecide");

        Assert.Equal([6, 4], sent);
    }

    [Fact]
    public void Only_what_the_open_gacha_features_is_marked()
    {
        PickUpGachaContentModel[] featured =
        [
            .. new[] { GameObjectType.Monster, GameObjectType.Item, GameObjectType.EvolutionItem }
                .Select(type => new PickUpGachaContentModel { gameObjectType = type, gameObjectId = 4 }),
        ];
        GachaPickUps.Remember(new() { pickUpGachaContents = featured });
        Assert.All(featured, prize => Assert.True(GachaPickUps.Has(prize)));

        GachaPickUps.Remember(new());
        Assert.All(featured, prize => Assert.False(GachaPickUps.Has(prize)));
    }

    [Theory]
    [InlineData(3, true, false)]
    [InlineData(3, false, true)]
    [InlineData(4, true, false)]
    [InlineData(5, true, true)]
    [InlineData(ItemId, false, false)]
    public void What_is_rare_or_new_hatches_on_the_whole_screen(int id, bool isKnown, bool expected) =>
        Assert.Equal(expected, new GachaResultContentContext(Drawn(id), new HashSet<int>(isKnown ? [id] : [])).NeedHachePerformance);

    [Theory]
    [InlineData("M6", "M3 M4", 3, 6, 4)]
    [InlineData("M4", "M3 M4", 4, 3, 4)] // of two alike, the one that is new
    [InlineData(null, "", 5)]
    public void The_finest_of_several_results_stands_apart(string? finest, string others, params int[] drawn)
    {
        var page = new GachaResultContext();

        page.ShowResults([.. drawn.Select(Drawn)], knownMonsterIds: new HashSet<int>());

        Assert.Equal((finest, others), (page.Finest?.Name, string.Join(" ", page.ResultContents.Select(cell => cell.Name))));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1, 1, 3, 7)]
    [InlineData(2, 3, 4)]
    [InlineData(3, 3, 6, 4)]
    public void The_best_result_chooses_the_opening(int opening, params int[] rarities)
    {
        var answer = GachaStateInit.AnswerOf([.. rarities.Select(rarity => new GachaTicketResultModel { rarity = rarity })]);

        Assert.Equal(opening, answer.productionId);
    }
}
