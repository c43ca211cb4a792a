using System.Globalization;

namespace Quillmoor.Engine;

/// <summary>
/// Numbers and dates are written alike on every machine, so that no other line has to name a culture. Only what parses does, as the
/// compiler insists, and what writes for the wire or the disk. The system's language stays as it is.
/// </summary>
public static class ProcessCulture
{
    public static void Fix() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
}
