using System.Globalization;

namespace Quillmoor.Screens;

/// <summary>When each nest gets its next egg. Only the device knows, and it keeps the times in the preferences.</summary>
sealed class EggTimers
{
    const int PenaltySeconds = 3600;
    const string SavedAtKey = "NextHatchSavedAt";

    /// <summary>Each answer of the server may set the clock back by a little.</summary>
    static readonly TimeSpan UsualCorrection = TimeSpan.FromMinutes(1);

    readonly DateTime[] nextEggAt = new DateTime[EggField.MaxPlaceEggsCount];

    /// <summary>The same when the latest report was sent.</summary>
    readonly DateTime[] reported = new DateTime[EggField.MaxPlaceEggsCount];

    /// <summary>Null before the times have been read.</summary>
    DateTime? lastLook;

    public int ExpEggBirthIntervalSeconds { get; set; } = 180;

    float ExpEggBirthIntervalSecondsMin => ExpEggBirthIntervalSeconds - 1f;
    float ExpEggBirthIntervalSecondsMax => ExpEggBirthIntervalSeconds + 1f;

    public bool IsDue(int place)
    {
        FollowClock();
        var now = Time.UtcNow;
        // No honest wait is longer than the penalty.
        if ((nextEggAt[place] - now).TotalSeconds > PenaltySeconds + ExpEggBirthIntervalSecondsMax) Restart(place);
        return nextEggAt[place] < now;
    }

    /// <summary>Not stored before <see cref="Save"/>: an egg that was never reported is there again at the next visit.</summary>
    public void Restart(int place)
    {
        FollowClock();
        nextEggAt[place] = AfterAnInterval();
    }

    /// <summary>Back to what was saved last.</summary>
    public void Reload() => lastLook = null;

    /// <summary>For a count that the server did not believe: the field lies fallow for an hour.</summary>
    public void PenaltyNextHatchAt()
    {
        FollowClock();
        for (int place = EggField.MaxUserEggsCount; place < EggField.MaxPlaceEggsCount; place++)
            nextEggAt[place] = AfterAnInterval().AddSeconds(PenaltySeconds);
        Note();
    }

    /// <summary>For a report that is sent: eggs that hatch from now on wait for another.</summary>
    public void Note()
    {
        FollowClock();
        nextEggAt.CopyTo(reported, 0);
    }

    /// <summary>Stores them as they were noted, once the server has taken the report.</summary>
    public void Save()
    {
        FollowClock();
        for (int place = EggField.MaxUserEggsCount; place < EggField.MaxPlaceEggsCount; place++) Store(Key(place), reported[place]);
        Store(SavedAtKey, Time.UtcNow);
        Preferences.Save();
    }

    /// <summary>If the clock was ahead and has been put right, the waits move back with it.</summary>
    void FollowClock()
    {
        if (lastLook is null)
            for (int place = EggField.MaxUserEggsCount; place < EggField.MaxPlaceEggsCount; place++) nextEggAt[place] = Stored(Key(place));

        var last = lastLook ?? Stored(SavedAtKey);
        var now = Time.UtcNow;
        lastLook = now;
        if (last - now <= UsualCorrection) return;
        foreach (var times in new[] { nextEggAt, reported })
            foreach (ref var time in times.AsSpan()) time = time > last ? now + (time - last) : default;
    }

    DateTime AfterAnInterval() => Time.UtcNow.AddSeconds(Chance.Rules.Range(ExpEggBirthIntervalSecondsMin, ExpEggBirthIntervalSecondsMax));

    static string Key(int place) => FormattableString.Invariant($"NextHatchAt_{place}");

    static void Store(string key, DateTime time) => Preferences.SetString(key, time.ToBinary().ToString(CultureInfo.InvariantCulture));

    // The two highest bits say that the time is UTC; the others are its ticks.
    static DateTime Stored(string key)
    {
        const long TickBits = (1L << 62) - 1;
        string stored = Preferences.GetString(key);
        long ticks = long.TryParse(stored, CultureInfo.InvariantCulture, out long binary) ? binary & TickBits : 0;
        return new DateTime(ticks <= DateTime.MaxValue.Ticks ? ticks : 0, DateTimeKind.Utc);
    }
}
