/*
 * Checks the blocks that make up a monster's page: stat chart, medals, level gauge and bond. Each
 * test shows a model in a block and reads back the values that the view would draw. The
 * constructor sets the growth rules on top of BoxTest's box: level 30 at first, five more for each
 * medal, and 100 experience for every level up to 60.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class BlockTests : BoxTest
{
    /// <summary>
    /// Tests change its counts after it has been handed to the cache and rely on the cache seeing
    /// the change. Every test has an instance of its own, so nothing carries over.
    /// </summary>
    readonly LimitOverModel rule = new() { perRiseLevel = 5 };

    public BlockTests()
    {
        Master.SetLimitOvers([rule]);
        Master.SetMonsterGrowInfos([new() { rarity = 1, maxLevel = 30 }]);
        Master.SetMonsterLevels([.. Enumerable.Range(1, 60).Select(level => new MonsterLevelModel { level = level, needExp = 100 })]);
    }

    /// <summary>
    /// The rim lies strictly above the stat: 490 + 10 = 500 gives 600, not 500. At 9900 the next
    /// hundred would be 10000, and the rim stops at 9999.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(490, 10, 600)]
    [InlineData(599, 0, 600)]
    [InlineData(9899, 0, 9900)]
    [InlineData(9900, 0, 9999)]
    public void The_rim_of_the_chart_is_the_next_hundred_above_the_highest_stat_with_its_bond(int own, int bond, int rim)
    {
        var stats = new StatsContext();
        // The model's attack already contains the bond, so the chart has to subtract it to get the
        // monster's own share.
        stats.Show(new UserMonsterModel { attack = own + bond, attackCorrectionByKizuna = bond }, splitsBond: true);

        Assert.Equal([0, 0, 0, 0, 0, (float)own / rim], stats.NowRadarData);
        Assert.Equal([0, 0, 0, 0, 0, (float)(own + bond) / rim], stats.KizunaRadarData);
        Assert.Equal((own, bond), (stats.Lines[1].Value, stats.Lines[1].Kizuna));
    }

    /// <summary>
    /// At two monsters a medal and eight at most there are four medals. Five monsters win two and
    /// half of the third, which raises the cap to 30 + 2 × 5 = 40. A need of zero means no medals
    /// and must not be divided by.
    /// </summary>
    [Theory]
    [InlineData(2, 8, 5, "FF--", 0.5f, 40)]
    [InlineData(2, 8, 8, "NNNN", 1, 50)]
    [InlineData(2, 8, 9, "NNNN", 1, 50)] // a forecast may overshoot
    [InlineData(0, 8, 3, "", 0, 30)]
    public void Medals_are_won_step_by_step_and_lose_their_element_with_the_last(
        int need, int most, int count, string medals, float rate, int cap)
    {
        rule.needMonsterCount = need;
        rule.maxMonsterCount = most;
        var block = new LimitOverContext();
        block.Show(Monster(1).Species, count);

        Assert.Equal((medals, rate, cap), (Row(block), block.LimitOverRate, block.MaxLevel));
    }

    [Fact]
    public void A_stars_page_keeps_the_elements_colour_on_both_of_its_tabs()
    {
        rule.needMonsterCount = 2;
        rule.maxMonsterCount = 8;
        Master.SetStars([new() { id = 1, beforeMonsterId = 1 }]);
        Monster(1).limitOverMonsterCount = 8;

        var page = new StarBoxDetailContext();
        page.Setup(new() { starEvolutionMonsterId = 1, limitOverMonsterCount = 8 }, Monster(1));

        // A plain block with all medals won shows NNNN, as in the test above. The star's page must
        // show F in both places.
        Assert.Equal(("FFFF", "FFFF"), (Row(page.LimitOver), Row(page.Monster.LimitOver)));
    }

    [Fact]
    public void A_climb_loses_no_medal_however_long_a_frame_is()
    {
        rule.needMonsterCount = 2;
        rule.maxMonsterCount = 8;
        int breaks = 0;
        var block = new LimitOverContext { Broken = () => breaks++ };
        block.Show(Monster(1).Species, 3);

        // Completing at once stands for one huge frame. The climb from 3 to 7 passes 4 and 6, so
        // two medals break, the second and the third, and half of the fourth is filled.
        block.ClimbTo(7, seconds: 1, new SceneObject("Page")).Kill(complete: true);

        Assert.Equal(("FFF-", 0.5f, 2), (Row(block), block.LimitOverRate, breaks));
        Assert.Equal([false, true, true, false], block.LimitOverCountMedalList.Select(medal => medal.IsAnimation));
    }

    [Fact]
    public void A_forecast_that_is_taken_back_leaves_the_level_as_it_was()
    {
        var level = new LevelContext();
        level.Show(Monster(1).Species, new(28, 40), maxLevel: 30);

        level.Forecast(new(30, 0), 30);
        Assert.Equal((28, 30, true, true), (level.Level, level.AfterLevel, level.IsLevelUp, level.IsLevelMax));
        // Forecasting the shown state again must clear both flags. The rate is 40 of 100
        // experience, 0.4.
        level.Forecast(new(28, 40), 30);
        Assert.Equal((28, 0.4f, false, false), (level.Level, level.ExpRate, level.IsLevelUp, level.IsLevelMax));
    }

    /// <summary>
    /// The gauge takes thirty days: 12 / 30 = 0.4, and 45 days are cut to 1. At the level cap of 20
    /// it is full with no days at all.
    /// </summary>
    [Theory]
    [InlineData(12, 0, 0.4f, false)]
    [InlineData(45, 0, 1, true)]
    [InlineData(0, 20, 1, true)]
    public void A_bond_fills_with_the_days_and_stays_full_at_its_cap(int days, int level, float rate, bool isFull)
    {
        Master.SetOperationConfigs([new() { key = "KIZUNA_LEVEL_MAX", value = "20" }]);
        var bond = new BondContext();
        // The extra half day keeps the count of whole days from tipping over while the test runs.
        bond.Show(new() { isToken = true, kizunaLevel = level, caughtAt = WireTime.Format(Time.UtcNow.AddDays(-days - 0.5)) });

        Assert.Equal((days, rate, isFull), (bond.HoldingPeriod, bond.KizunaExperiencePointRate, bond.IsKizunaExperiencePointMax));
    }

    /// <summary>
    /// One character per medal: the first letter of its element if it is won, a dash if not.
    /// </summary>
    static string Row(LimitOverContext block) =>
        string.Concat(block.LimitOverCountMedalList.Select(medal => medal.IsLimitOver ? $"{medal.ElementType}"[0] : '-'));
}
