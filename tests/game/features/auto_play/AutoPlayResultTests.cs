/*
 * Pins down the formatting of the win rate and the elapsed time, and the sorting of rewards, by
 * calling the panel's static helpers without starting a game.
 */
namespace Quillmoor.Tests;

/// <summary>The figures and the order on the result panel.</summary>
public sealed class AutoPlayResultTests
{
    /// <summary>
    /// No battles give 0 rather than a division by zero; 2 of 3 is rounded to 66.67.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0")]
    [InlineData(2, 1, "66.67")]
    [InlineData(1, 7, "12.5")]
    [InlineData(4, 0, "100")]
    public void The_win_rate_has_no_idle_zeros(int wins, int losses, string shown) =>
        Assert.Equal(shown, AutoPlayResultContext.FormatWinRate(wins, losses));

    [Theory]
    [InlineData(3725, "01:02:05")]
    [InlineData(360_000, "100:00:00")]
    public void Hours_do_not_wrap(int seconds, string shown) => Assert.Equal(shown, AutoPlayResultContext.FormatTime(seconds));

    [Fact]
    public void The_most_precious_finds_come_first()
    {
        AutoPlayRewardContext[] ordered =
        [
            new() { AssetName = "a", Rarity = 1, IsToken = true },
            new() { AssetName = "b", Rarity = 2, IsSMon = true },
            new() { AssetName = "c", Rarity = 5, IsItem = true },
            new() { AssetName = "d", Rarity = 3 },
            new() { AssetName = "f", Rarity = 3, IsItem = true },
            new() { AssetName = "e", Rarity = 3, IsItem = true },
        ];
        // The input is reversed, so leaving it untouched fails. A stable sort by kind and rarity
        // alone fails too, since e would stay ahead of f.
        Assert.Equal(ordered, AutoPlayRewardContext.Sort(Enumerable.Reverse(ordered)));
    }
}
