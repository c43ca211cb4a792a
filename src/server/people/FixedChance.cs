namespace Quillmoor.Server;

/// <summary>
/// Chance that falls the same way whenever it is asked the same question. Made-up players live by it, so nothing about them
/// has to be stored, and looking at them never changes what a player draws.
/// </summary>
static class FixedChance
{
    /// <summary>From 0 up to, but not including, 1.</summary>
    public static double Of(string matter, params ReadOnlySpan<long> particulars)
    {
        ulong state = 0;
        foreach (char letter in matter) state = Stir(state + letter);
        foreach (long number in particulars) state = Stir(state + (ulong)number);
        return (state >> 11) / (double)(1L << 53);
    }

    /// <summary>From -1 up to 1.</summary>
    public static double Swing(string matter, params ReadOnlySpan<long> particulars) => 2 * Of(matter, particulars) - 1;

    // SplitMix64. The runtime's own hashes differ from one process to the next.
    static ulong Stir(ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        state = (state ^ state >> 30) * 0xBF58476D1CE4E5B9;
        state = (state ^ state >> 27) * 0x94D049BB133111EB;
        return state ^ state >> 31;
    }
}
