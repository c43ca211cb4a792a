/*
 * Checks how a league rating is sorted into reward bands and crowns, and how a band names its
 * rewards. The inputs are small models, given to the band directly or put into the caches that the
 * code under test reads.
 */
namespace Quillmoor.Tests;

public sealed class RateBandTests : HubTest
{
    [Theory]
    [InlineData(0, "Rating 0–999")]
    [InlineData(999, "Rating 0–999")]
    [InlineData(1000, "Rating 1000–1499")]
    [InlineData(1500, "Rating 1500–")]
    [InlineData(2500, "Rating 1500–")]
    public void Every_rate_lies_in_one_band_and_the_last_has_no_end(int rate, string text)
    {
        // The limits come unsorted on purpose. In order they give 0–999, 1000–1499 and 1500
        // upwards: the last band drops its own limit of 1999, so 2500 still has a place.
        var bands = RateBand.Of([new() { maxRate = 1499 }, new() { maxRate = 999 }, new() { maxRate = 1999 }]);

        Assert.Equal(text, Assert.Single(bands, band => band.Holds(rate)).Text);
    }

    [Theory]
    [InlineData(99, CrownColorType.White)]
    [InlineData(100, CrownColorType.Blue)]
    [InlineData(200, CrownColorType.Blue)]
    [InlineData(201, CrownColorType.Gold)]
    [InlineData(301, CrownColorType.White)]
    public void A_rate_wears_the_first_crown_that_covers_it_or_else_the_white_one(int rate, CrownColorType crown)
    {
        // The two ranges overlap from 150 to 200, where the first row wins: 200 is Blue and 201 is
        // Gold. Outside both, at 99 or 301, the crown is White.
        Caches.Pvp.SetPvpBattleRank([new() { minRate = 100, maxRate = 200, color = 2 }, new() { minRate = 150, maxRate = 300, color = 6 }]);

        Assert.Equal(crown, CrownColorHelper.ConvertRateToCrownColor(rate));
    }

    [Fact]
    public void Eggs_that_look_the_same_are_named_after_who_is_in_them()
    {
        MonsterModel token = new() { id = 3, nameEN = "Inabi", rarity = 1 };
        Caches.Master.SetMonsters([token]);
        Caches.Master.SetEggs([new() { id = 1, rarity = 1 }]);
        var egg = new RewardItemModel { gameObjectType = GameObjectType.Egg, gameObjectId = 1, dropPpm = 200_000 };
        // The three eggs are identical, so their names come from elsewhere: first the two event
        // monsters, then the token, which is given by id alone and needs its row in the master
        // cache.
        var pay = new PvpRewardInfoModel
        {
            rewardItemList = [egg, egg, egg],
            eventMonsters = [new() { monster = new() { nameEN = "Tomoshi", rarity = 1 } }, new() { monster = new() { nameEN = "Kirame", rarity = 1 } }],
            tokenMonsterSupplyData = [new() { monsterId = token.id }],
        };

        var band = new RateBandContext(new(LowestRate: 0, pay, IsLast: true), isOwn: true);

        Assert.Equal(["Tomoshi", "Kirame", "Inabi"], band.Rewards.Select(cell => cell.Name));
    }
}
