namespace Quillmoor.Server;

/// <summary>
/// How many eggs the player has hatched. The field's plain eggs come and go on the devices, so these count; each egg is a point of
/// experience, and a count is taken only as far as the field can have borne so many.
/// </summary>
sealed class HatchCount(Player player)
{
    const int HatchesForAFilledEgg = 4;

    // Only a device knows when its nests fill again, so a player who changes to another one finds a second full field.
    const int LargestAdvance = Nests.OnTheField;
    const int MostMissing = Nests.OnTheField + LargestAdvance;

    // The first-play tour counts on the first field holding plain eggs only.
    const int HatchesOfTheTour = Nests.OnTheField + 1;

    /// <summary>With those that bells and battles have given: what the header says must be what the missions count.</summary>
    public int InAll => Math.Max(player.Profile.hatchedEggs, player.Missions.CountInAll(MissionActionType.GiveBirthMonster));

    /// <summary>One that a bell or a quest has brought: only this device knows of it.</summary>
    public void AddGiven()
    {
        player.Missions.Count(MissionActionType.GiveBirthMonster);
        player.Profile.hatchesDevice = player.Transaction.Device;
    }

    /// <param name="report">A device's, whose eggs have been hatched.</param>
    /// <param name="filled">How many of those the server has laid, and hatched now.</param>
    /// <returns>Whether one device can have come to that count.</returns>
    public bool Accept(WorldTreeUpdateStatusRequest report, int filled)
    {
        int[] named = [.. report.hatchedUserEggIds.Distinct()];
        int settledBefore = named.Length - filled;

        // A device whose clock is ahead opens the tree's egg too early. It lays that back, and must not have counted it.
        int laidBack = named.Count(id => player.Eggs.Find(id) is { type: UserEggType.HATCH_NORMAL });
        return CountUpTo(report.totalHatchedEggCount - laidBack, filled, report.newlyHatchedEggCount - settledBefore);
    }

    /// <summary>A player with two devices is never blamed: what they hatch beyond two full fields counts for nothing.</summary>
    /// <param name="total">Of all eggs ever. A device that has not heard of another's hatches counts from too low.</param>
    /// <param name="filled">How many of the new ones the server has laid.</param>
    /// <param name="sinceLastReport">How many are new on that device, if it says so.</param>
    /// <returns>Whether one device can have come to that count.</returns>
    public bool CountUpTo(int total, int filled, int sinceLastReport = 0)
    {
        var profile = player.Profile;
        string device = player.Transaction.Device;
        long rise = (long)total - InAll;

        // On one device only the total tells: after a lost answer, the same eggs are hatched and reported again.
        if (device != profile.hatchesDevice) rise = Math.Max(rise, sinceLastReport);
        if (rise <= 0) return true;

        // However long the player was away, a full field bears no more. The client's timers run up to a second short.
        double waited = Math.Max(0, (player.Now - profile.hatchesReportedAt).TotalSeconds);
        double stillMissing = Math.Max(0, profile.eggsMissing - Nests.OnTheField * waited / (EggField.SecondsBetweenPlainEggs - 1));
        long plainEggs = rise - filled;
        long tooMany = (long)Math.Ceiling(stillMissing + plainEggs - MostMissing);
        if (tooMany > 0)
        {
            if (plainEggs > Nests.OnTheField) return false;
            rise -= tooMany;
        }
        if (rise > 0) Add((int)rise, missing: Math.Max(0, stillMissing + rise - filled));
        return true;
    }

    /// <summary>Notes that a count was refused.</summary>
    /// <returns>Whether that has happened twice within a day, which is no slip any more.</returns>
    public bool NoteRefusal()
    {
        var last = player.Profile.hatchesRefusedAt;
        player.Profile.hatchesRefusedAt = player.Now;
        return (player.Now - last).Duration() < TimeSpan.FromDays(1);
    }

    void Add(int rise, double missing)
    {
        var profile = player.Profile;
        int filledBefore = FilledEggsAfter(profile.hatchedEggs);
        profile.hatchedEggs += rise;
        profile.hatchesReportedAt = player.Now;
        profile.hatchesDevice = player.Transaction.Device;
        profile.eggsMissing = missing;
        player.Ranks.Gain(rise);
        player.Missions.Count(MissionActionType.GiveBirthMonster, rise);
        player.EggField.Scatter(FilledEggsAfter(profile.hatchedEggs) - filledBefore);
    }

    static int FilledEggsAfter(int hatches) => Math.Max(0, hatches - HatchesOfTheTour) / HatchesForAFilledEgg;
}
