namespace Quillmoor.Server;

/// <summary>Points that come back by themselves. What is stored is when all will be there, and when that was worked out.</summary>
static class Recovery
{
    /// <summary>If the clock has been put back since, the wait moves back with it. It is never longer than from empty to full.</summary>
    public static DateTime FullTime(ref DateTime fullAt, ref DateTime countedAt, DateTime now, int secondsFromEmpty)
    {
        var latest = now.AddSeconds(secondsFromEmpty);
        var full = countedAt > now ? fullAt - (countedAt - now) : fullAt;
        if (full > latest) full = latest;
        if (full == fullAt) return full;

        fullAt = full;
        countedAt = now;
        return full;
    }
}
