namespace Quillmoor.Protocol;

/// <summary>
/// A number that tells whether what the player was shown is still so: it changes with each of the values, and with their order. It is
/// short enough for the codes of a whole box to be added up.
/// </summary>
static class StateCode
{
    const int Bits = 44;

    public static long Of(params ReadOnlySpan<long> values)
    {
        ulong code = 0;
        foreach (long value in values)
        {
            code = (code ^ (ulong)value) * 0x9E3779B97F4A7C15 + 1;
            code ^= code >> 32;
        }
        return (long)(code >> 64 - Bits);
    }
}
