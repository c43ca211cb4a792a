/*
 * Plays one simulated hour for eight newcomers, four seeds each with and without a liking for the
 * gacha, and holds the outings against bounds for pace and difficulty. All the work is done by
 * Newcomer.Play; the test only evaluates the list.
 */
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>The pace that the tables set for somebody who has just arrived.</summary>
[Trait("Pace", "Slow")]
public class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>In minutes, from one new quest to the next.</summary>
    const int LongestStandstill = 15;

    public static MatrixTheoryData<bool, int> Newcomers => new([true, false], [1, 2, 3, 4]);

    [Theory]
    [MemberData(nameof(Newcomers))]
    public void A_newcomer_keeps_advancing_meets_real_fights_and_never_waits(bool likesTheGacha, int seed)
    {
        using var newcomer = new Newcomer(seed, likesTheGacha);
        var hour = newcomer.Play(TimeSpan.FromHours(1));
        hour.ForEach(outing => output.WriteLine(outing.ToString()));

        Assert.DoesNotContain(hour, outing => outing.Waited > TimeSpan.Zero);
        Assert.All(hour.Take(5), outing => Assert.True(outing.IsWin));
        Assert.InRange(hour.Count(outing => outing.IsFirstClear), 20, 29);
        Assert.InRange(hour.Count(outing => outing.Chance < 0.9), 3, int.MaxValue);
        Assert.InRange(hour.Count(outing => !outing.IsWin), 0, hour.Count / 3);

        // The closing 60 makes the stretch after the last new quest count too. First clears at
        // minutes 4, 10 and 50 give gaps of 6, 40 and 10, and the 40 fails.
        int[] advances = [.. hour.Where(outing => outing.IsFirstClear).Select(outing => outing.Minute), 60];
        Assert.InRange(advances.Zip(advances.Skip(1), (one, next) => next - one).Max(), 0, LongestStandstill);
    }
}
