namespace Quillmoor.Server;

/// <summary>A simulated player's time. They play for an hour a day at most, and only that counts as played.</summary>
sealed class PlayClock(DateTimeOffset arrival) : TimeProvider
{
    static readonly TimeSpan Sitting = TimeSpan.FromHours(1);

    TimeSpan playedBeforeToday;

    /// <summary>0 on the first.</summary>
    public int Day { get; private set; }

    public TimeSpan Played { get; private set; }

    public bool IsBedtime => Today >= Sitting;

    TimeSpan Today => Played - playedBeforeToday;

    public override DateTimeOffset GetUtcNow() => arrival.AddDays(Day) + Today;

    public void Spend(double seconds) => Played += TimeSpan.FromSeconds(seconds);

    public void Sleep()
    {
        Day++;
        playedBeforeToday = Played;
    }
}

/// <summary>How long things take on the screen, in seconds. Those of battles are measured, with a second for each tap.</summary>
public static class ScreenTime
{
    public const double Tour = 240;
    public const double AroundABattle = 20;
    public const double Action = 2.2;
    public const double SkippedBattle = 7;
    public const double RepeatedBattle = 13;
    public const double Tap = 1;
    public const double Reveal = 5;
    public const double Feeding = 10;
    public const double Evolution = 25;
    public const double Errand = 10;
}
