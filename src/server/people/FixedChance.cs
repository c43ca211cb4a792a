namespace Quillmoor.Server;

/// <summary>
/// Random numbers that are the same whenever the arguments are. Made-up players are derived from them, so nothing about them
/// has to be stored, and looking at them never changes what a player draws.
/// </summary>
static class FixedChance
{
    /// <summary>From 0 up to, but not including, 1.</summary>
    public static double Of(string topic, params ReadOnlySpan<long> numbers)
    {
        ulong state = 0;
        foreach (char letter in topic) state = Mix(state + letter);
        foreach (long number in numbers) state = Mix(state + (ulong)number);
        return (state >> 11) / (double)(1L << 53);
    }

    /// <summary>From -1 up to 1.</summary>
    public static double Swing(string topic, params ReadOnlySpan<long> numbers) => 2 * Of(topic, numbers) - 1;

    // SplitMix64. The runtime's own hashes differ from one process to the next.
    static ulong Mix(ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        state = (state ^ state >> 30) * 0xBF58476D1CE4E5B9;
        state = (state ^ state >> 27) * 0x94D049BB133111EB;
        return state ^ state >> 31;
    }
}
