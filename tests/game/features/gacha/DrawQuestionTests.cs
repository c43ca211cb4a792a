using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class DrawQuestionTests : GachaTest
{
    // Free gems, then paid ones; a star marks what changes.
    [Theory]
    [InlineData(50, 0, 30, 100, "30>0* 100>80*")]
    [InlineData(50, 0, 0, 100, "0>0 100>50*")]
    [InlineData(50, 0, 100, 7, "100>50* 7>7")]
    [InlineData(0, 0, 5, 7, "5>5 7>7")]
    [InlineData(50, GemModel.PAID_GEM_ID, 1000, 50, "1000>1000 50>0*")]
    [InlineData(50, GemModel.PAID_GEM_ID, 1000, 10, "1000 10 short")]
    [InlineData(50, 0, 30, 19, "30 19 short")]
    public void Free_gems_go_first_unless_the_price_asks_for_paid_ones(int price, int gemId, int free, int paid, string expected)
    {
        User.User.gem = new() { freeGemCount = free, paidAndroidGemCount = paid };
        Price(GameObjectType.Gem, gemId, price);

        Assert.Equal(expected, Told(Ask(draws: 1)));
    }

    [Theory]
    [InlineData(12_345_678, 1, "12.34M>12.34M*", "Draw once for 500 gold?")]
    [InlineData(10_500_000, 10, "10.5M>10.49M*", "Draw ten times for 5000 gold?")]
    [InlineData(300, 1, "300>-200 short", "You need 200 more gold.")]
    public void Gold_is_counted_for_each_draw(int gold, int draws, string expected, string sentence)
    {
        User.User.gold = gold;
        Price(GameObjectType.Gold, 0, 500);

        Assert.Equal((expected, sentence), (Told(Ask(draws)), Ask(draws).GACHA_PLAY_CONFIRMATION));
    }

    [Theory]
    [InlineData(1, 10, "3>-7 short")]
    [InlineData(10, 10, "3>2*")]
    [InlineData(10, 1, "0>-5 short")] // a ticket for ten doesn't pay for one: that takes the item, of which there is none
    public void Tickets_pay_where_they_come_out_even(int drawsForATicket, int draws, string expected)
    {
        Price(GameObjectType.Item, ItemId, 5);

        Assert.Equal(expected, Told(Ask(draws, new() { gachaTicketItemId = 2, executeCount = drawsForATicket, amount = 3 })));
    }

    [Theory]
    [InlineData("", GameObjectType.Gem)]
    [InlineData("x,1", GameObjectType.Gem)]
    [InlineData("2", GameObjectType.Gem)]
    [InlineData("1", GameObjectType.Monster)]
    public void A_price_that_cannot_be_found_or_paid_gives_no_cost(string priceIds, GameObjectType kind)
    {
        Price(kind, 0, 1);
        Gacha.Gacha.gachaPriceIds = priceIds;

        Assert.Null(GachaCost.Of(1));
    }

    [Fact]
    public void Nothing_is_drawn_once_the_gacha_has_ended_behind_the_question()
    {
        Price(GameObjectType.Gold, 0, 500);
        Gacha.Gacha.endAt = WireTime.Format(Time.UtcNow.AddMinutes(1));
        bool isDrawn = false;
        var question = Ask(draws: 1);
        question.SelectDraw = () => isDrawn = true;
        Assert.False(question.IsExpired);

        Game.Clock.Advance(TimeSpan.FromMinutes(2));
        question.Invoke("SelectDraw");
        Assert.Equal((true, false), (question.IsExpired, isDrawn));
    }

    static void Price(GameObjectType kind, int id, int amount)
    {
        Gacha.Gacha.gachaPriceIds = "1,9";
        Master.UpdateGachaPrices([new() { id = 1, gameObjectType = kind, gameObjectId = id, gameObjectAmount = amount }]);
    }

    static GachaPlayDetailContext Ask(int draws, UserGachaTicketItemModel? ticket = null) =>
        new(Gacha.Gacha, Assert.IsType<GachaCost>(GachaCost.Of(draws, ticket)));

    static string Told(GachaPlayDetailContext question) =>
        string.Join(' ', question.Purses.Select(purse => purse.After == "" ? purse.Before : Change(purse)))
        + (question.IsCloseOnly ? " short" : "");

    static string Change(PurseContext purse) => $"{purse.Before}>{purse.After}{(purse.IsChanged ? "*" : "")}";
}
