namespace Quillmoor.Server;

/// <summary>A line of Rival.csv: a made-up player.</summary>
public sealed class Rival
{
    public const int Champion = 100;

    public int id;
    public string nameJP = "";
    public string nameEN = "";

    /// <summary>From 1 for a beginner to <see cref="Champion"/>.</summary>
    public int strength;
    public int leader;

    /// <summary>Empty for one who can't be searched for.</summary>
    public string friendCode = "";

    public long PersonId => -id;

    /// <summary>The strength as a share of a champion's.</summary>
    public double RelativeStrength => (double)strength / Champion;

    public int Rank => (int)(3 + 88 * Math.Pow(RelativeStrength, 1.6) + 4 * FixedChance.Of("rank", id));

    /// <summary>Each keeps hours of their own: a champion looks in every few hours, a beginner about once a day.</summary>
    public DateTime LastPlayedAt(DateTime now)
    {
        long between = (long)(double.Lerp(22, 3, RelativeStrength) * 60) * TimeSpan.TicksPerMinute;
        long offset = (long)(FixedChance.Of("hours", id) * 24 * 60) * TimeSpan.TicksPerMinute;
        return now.AddTicks(-((now.Ticks + offset) % between));
    }
}
