using System.Globalization;

namespace Quillmoor.Screens;

/// <summary>When each nest gets its next egg. Only the device knows, and it keeps the times in the preferences.</summary>
sealed class EggTimers
{
    const int PenaltySeconds = 3600;

    readonly Dictionary<int, DateTime> nextEggAt = [];

    public int ExpEggBirthIntervalSeconds { get; set; } = 180;

    float ExpEggBirthIntervalSecondsMin => ExpEggBirthIntervalSeconds - 1f;
    float ExpEggBirthIntervalSecondsMax => ExpEggBirthIntervalSeconds + 1f;

    public bool IsDue(int place)
    {
        if (!nextEggAt.TryGetValue(place, out var time)) nextEggAt[place] = time = Stored(place);
        var now = Time.UtcNow;
        // No honest wait is longer than the penalty: the clock was ahead when this one began.
        if ((time - now).TotalSeconds > PenaltySeconds + ExpEggBirthIntervalSecondsMax) Restart(place);
        return time < now;
    }

    /// <summary>Not stored before <see cref="Save"/>: an egg that was never reported is there again at the next visit.</summary>
    public void Restart(int place) => nextEggAt[place] = AfterAnInterval();

    /// <summary>Back to what was saved last.</summary>
    public void Reload() => nextEggAt.Clear();

    /// <summary>For a count that the server did not believe: the field lies fallow for an hour.</summary>
    public void PenaltyNextHatchAt()
    {
        for (int place = EggField.MaxUserEggsCount; place < EggField.MaxPlaceEggsCount; place++)
            nextEggAt[place] = AfterAnInterval().AddSeconds(PenaltySeconds);
    }

    public void Save()
    {
        foreach (var (place, time) in nextEggAt) Preferences.SetString(Key(place), time.ToBinary().ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }

    DateTime AfterAnInterval() => Time.UtcNow.AddSeconds(Chance.Rules.Range(ExpEggBirthIntervalSecondsMin, ExpEggBirthIntervalSecondsMax));

    static string Key(int place) => FormattableString.Invariant($"NextHatchAt_{place}");

    // The two highest bits say that the time is UTC; the others are its ticks.
    static DateTime Stored(int place)
    {
        const long TickBits = (1L << 62) - 1;
        string stored = Preferences.GetString(Key(place));
        long ticks = long.TryParse(stored, CultureInfo.InvariantCulture, out long binary) ? binary & TickBits : 0;
        return new DateTime(ticks <= DateTime.MaxValue.Ticks ? ticks : 0, DateTimeKind.Utc);
    }
}
