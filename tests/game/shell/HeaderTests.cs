using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class HeaderTests : HubTest
{
    GlobalHeaderContext Header => Hub.Header;

    [Theory]
    [InlineData(9_999_999, "9999999")]
    [InlineData(10_000_000, "10M")]
    [InlineData(10_090_000, "10.09M")]
    [InlineData(10_900_000, "10.9M")]
    [InlineData(19_999_999, "19.99M")]
    [InlineData(int.MaxValue, "2147.48M")]
    public void Much_gold_or_many_gems_are_shortened_and_never_rounded_up(int amount, string shown)
    {
        Header.Gold = Header.Gem = amount;
        Assert.Equal((shown, shown), (Header.GoldText, Header.GemText));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_header_makes_way_for_a_window_and_is_afterwards_as_it_was(bool wasOpen)
    {
        if (wasOpen) Header.Open();

        var window = Hub.OpenInPlaceOfHeader(new RankUpContext());
        Assert.False(Header.IsOpen);

        window.Close();
        Assert.Equal(wasOpen, Header.IsOpen);
    }

    [Theory]
    [InlineData(25, 0, 25, "MAX")]
    [InlineData(3, 150, 17, "02:29")]
    [InlineData(3, -1, 20, "MAX")]
    public void Stamina_follows_the_clock(int stored, int secondsToFull, int shown, string time)
    {
        (Header.MaxStamina, Header.RequiredSecondsForRecovery) = (20, 60);
        (User.User.energy, User.User.endRecoveryEnergyAt) = (stored, WireTime.Format(Time.UtcNow.AddSeconds(secondsToFull)));
        Game.Steps();
        Assert.Equal((shown, time, time == "MAX"), (Header.CurrentStamina, Header.RecoveryTime, Header.IsFull));
    }

    [Fact]
    public void A_new_rank_is_added_to_the_stamina_that_has_grown_back_meanwhile()
    {
        Header.RequiredSecondsForRecovery = 60;
        Master.UpdatePlayerRank([new PlayerRankModel { rank = 1, maxEnergy = 20 }]);
        var before = new UserModel { rank = 1, energy = 3, endRecoveryEnergyAt = WireTime.Format(Time.UtcNow.AddSeconds(150)) };
        Assert.Equal(17, RankUpContext.Between(before, before).BeforeCurrentStamina);
    }

    [Fact]
    public void The_last_rank_has_a_full_gauge()
    {
        Master.UpdatePlayerRank([new PlayerRankModel { rank = 99, maxEnergy = 120 }]);
        Hub.UpdateHeaderByRank(99);
        Assert.Equal((99, 1f), (Header.Rank, Header.ExpRate));
    }

    [Fact]
    public void Gold_is_counted_exactly_even_if_its_coin_never_arrives()
    {
        Header.Open();
        Game.Steps();
        var coin = new SceneObject("Coin");
        Hub.PerformGoldUpEffect(coin, 123_456_789);
        coin.Destroy();
        Game.Steps(90);
        Assert.Equal(123_456_789, Header.Gold);
    }

    [Fact]
    public void Gold_that_comes_in_while_a_coin_flies_is_not_taken_back()
    {
        Header.Open();
        Game.Steps();
        Hub.PerformGoldUpEffect(new SceneObject("Coin"), 500);
        Game.Steps(60);
        Header.Gold = 800;
        for (int frame = 0; frame < 60; frame++)
        {
            Game.Steps();
            Assert.Equal(800, Header.Gold);
        }
    }
}
