/*
 * Checks how a quest's enemy levels are tuned one step at a time from simulated damage and win
 * rates. Each test builds a buffer of waves, feeds results to Step and reads the levels back
 * through Adjusted.
 */
namespace Quillmoor.Tests;

public class LevelStepTests
{
    // Three waves aim at 4.17 and 12.5 per cent of damage, and at 80 per cent of wins.
    [Theory]
    [InlineData(1.5f, 50, 0, "10 9 9")]
    [InlineData(4, 14.5f, 0, "9 8 9")]
    [InlineData(4, 10.5f, 0, "9 10 9")]
    [InlineData(4, 12, 77.9f, "9 9 8")]
    [InlineData(4, 12, 82.1f, "9 9 10")]
    [InlineData(4, 12, 78, "9 9 9")]
    [InlineData(4, 12, 82, "9 9 9")]
    public void The_first_wave_that_misses_its_target_moves(float firstDamage, float secondDamage, float winRate, string levels)
    {
        var buffer = new QuestAdjustmentLogQuestBuffer([Wave(9), Wave(9), Wave(9)]);

        // Only two damage figures are given for three waves, because the last wave is judged by
        // the win rate. At 1.5 and 50 both early waves miss, yet only the first moves; 78 and 82
        // still count as hitting 80.
        var step = buffer.Step(new()
        {
            winRatePercentage = winRate,
            questWaves =
            [
                new() { playerDamageRatePercentageAverage = firstDamage },
                new() { playerDamageRatePercentageAverage = secondDamage },
            ],
        });

        Assert.Equal(levels, string.Join(' ', Adjusted(buffer).Select(enemy => enemy.level)));
        Assert.Equal(levels == "9 9 9" ? AdjustmentStep.Finished : AdjustmentStep.Stepped, step);
    }

    [Fact]
    public void Enemies_step_in_turn_and_none_below_level_1()
    {
        var buffer = new QuestAdjustmentLogQuestBuffer([Wave(1, 3)]);
        for (int pass = 0; pass < 3; pass++) buffer.Step(new() { winRatePercentage = 100 });
        // The turns go 1 to 2, 3 to 4, then 2 to 3; the ids carry the level before the monster's
        // 7.
        Assert.Equal([30007, 40007], Adjusted(buffer).Select(enemy => enemy.id));

        var steps = Enumerable.Range(0, 6).Select(_ => buffer.Step(new() { winRatePercentage = 0 })).ToList();
        // Levels 3 and 4 allow five steps down to 1 and 1, so the sixth call, at index 5, is the
        // first that is stuck.
        Assert.Equal(5, steps.IndexOf(AdjustmentStep.Stuck));
        Assert.Equal([1, 1], Adjusted(buffer).Select(enemy => enemy.level));
    }

    static List<EnemyModel> Wave(params int[] levels) => [.. levels.Select(level => new EnemyModel { monsterId = 7, level = level })];

    static IEnumerable<EnemyModel> Adjusted(QuestAdjustmentLogQuestBuffer buffer) =>
        buffer.CreateQuestAdjustmentLogQuest().waves.SelectMany(wave => wave.adjustedEnemies);
}
