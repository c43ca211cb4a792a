/*
 * Checks that the suggested number of growth items is the smallest that reaches the level cap, by
 * really spending that many and one fewer.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class GrowthItemTests : BoxTest
{
    static readonly MonsterLevelModel[] Levels = [new() { level = 11, needExp = 100 }, new() { level = 12, needExp = 120 }];

    /// <summary>
    /// From level 10 with 50, the cap needs 50 + 120 = 170, so six items of 30. From 20 it needs
    /// 200, but two items of 100 merely fill the gauge and a third is required.
    /// </summary>
    [Theory]
    [InlineData(10, 50, 30, 10, 6)]
    [InlineData(10, 50, 30, 4, 4)] // all of them, and still short of the cap
    [InlineData(10, 20, 100, 10, 3)] // two would only fill the last gauge
    [InlineData(11, 120, 100, 10, 1)] // it is full already
    public void The_most_that_can_be_used_is_the_fewest_that_reach_the_cap(int level, int exp, int each, int owned, int most)
    {
        const int Cap = 12;
        Master.SetMonsterLevels(Levels);
        var gauge = new LevelContext();
        gauge.Show(Monster(1).Species, new(level, exp), Cap);

        Assert.Equal(most, GrowthItemBox.CalculateMaxItemUsage(gauge.ExpToCap, each, owned));
        // In these cases the cap is out of reach exactly when all owned items are used up.
        Assert.Equal((most < owned, false), (Reaches(most), Reaches(most - 1)));

        bool Reaches(int items) =>
            new LevelProgress(level, exp).Gain(items * each, Cap, next => Array.Find(Levels, row => row.level == next)).Level == Cap;
    }
}
