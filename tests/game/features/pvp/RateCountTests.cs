using System.Globalization;

namespace Quillmoor.Tests;

public sealed class RateCountTests
{
    [Fact]
    public void What_is_not_yet_in_the_rate_still_stands_beside_it_and_the_bonus_stays()
    {
        const int Before = 1000, Change = 18, Bonus = 1;
        using var stage = new TestStage();
        var page = new PvpRewardContext();
        var count = stage.Start(page.CountRate(Before, Change, Bonus));
        stage.StepUntil(() =>
        {
            int rate = int.Parse(page.PLAYER_RATE_TEXT, CultureInfo.InvariantCulture);
            if (page.IsShowRateDiff) Assert.Equal(Before + Change, rate + page.RateDiff);
            if (page.IsShowTimeBonus) Assert.Equal(Before + Change + Bonus, rate + page.TimeBonus);
            return count.IsDone;
        });
        Assert.Equal(Bonus, page.CountedBonus);
        Assert.Equal(Texts.Get("DUEL_RATE"), page.RateTitle);
    }
}
