using System.Globalization;

namespace Quillmoor.Protocol;

/// <summary>Reads the numbers that rows carry inside texts, the same in every culture; null for what is no number.</summary>
public static class WireNumber
{
    public static int? Integer(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    public static float? Float(string? text) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out float number)
            ? number
            : null;
}
