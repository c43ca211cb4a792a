namespace Quillmoor.Tests;

public sealed class SpareCopiesTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly ManualClock clock = new(Sandbox.UsualStart);
    readonly SpareCopies copies;

    public SpareCopiesTests() => copies = new SpareCopies(folder["game"], clock);

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(5, 60)]
    [InlineData(30, 24 * 60)]
    [InlineData(7 * 60, 24 * 60)]
    public void There_is_always_one_of_now_of_half_an_hour_ago_and_of_an_earlier_day(int minutesBetween, int minutesADay)
    {
        for (int day = 0; day < 16; day++)
        {
            for (int minute = 0; minute < minutesADay; minute += minutesBetween)
            {
                Keep();
                clock.Advance(TimeSpan.FromMinutes(minutesBetween));
                if (day < 2) continue;

                TimeSpan[] ages = [.. copies.Files.Select(Age)];
                Assert.Equal(4, ages.Length);
                Assert.Equal(ages.Order(), ages);
                Assert.Equal(minutesBetween, ages[0].TotalMinutes);
                Assert.InRange(ages[2].TotalHours, 0.5, 2 * 24 + 14);
                Assert.InRange(ages[3].TotalDays, 1, 10);
            }
            clock.Advance(TimeSpan.FromDays(1) - TimeSpan.FromMinutes(minutesADay));
        }
    }

    [Fact]
    public void A_copy_from_the_future_gives_way()
    {
        void PlayForAMonth()
        {
            for (int day = 0; day < 30; day++)
            {
                clock.Advance(TimeSpan.FromDays(1));
                Keep();
            }
        }

        PlayForAMonth();
        clock.Advance(TimeSpan.FromDays(-365));
        Keep();
        Assert.Equal(TimeSpan.Zero, Age(copies.Files.First()));
        PlayForAMonth();
        Assert.All(copies.Files, copy => Assert.InRange(Age(copy).TotalDays, 0, 30));
    }

    [Fact]
    public void What_cannot_be_copied_leaves_the_copies_as_they_were()
    {
        Keep();
        clock.Advance(TimeSpan.FromDays(30));
        Assert.Throws<IOException>(() => copies.Keep(draft =>
        {
            File.WriteAllText(draft, "half");
            throw new IOException("The disk is full.");
        }));
        Assert.Equal(TimeSpan.FromDays(30), Age(Assert.Single(copies.Files)));
    }

    void Keep()
    {
        folder.Write("game", $"{clock.GetUtcNow():O}");
        copies.Keep();
    }

    TimeSpan Age(string copy) =>
        clock.GetUtcNow() - DateTimeOffset.Parse(File.ReadAllText(copy), System.Globalization.CultureInfo.InvariantCulture);
}
