namespace Quillmoor.Screens;

/// <summary>How chances are written. They are percentages, without the sign.</summary>
public static class DropChance
{
    public const int PpmPerPercent = 10_000;
    public const int PpbPerPercent = 10_000_000;

    /// <summary>0.0030000000</summary>
    public static string InFull(double percent) => percent.ToString("F10");

    /// <summary>1.25, 5, 0</summary>
    public static string Trimmed(double percent) => InFull(percent).TrimEnd('0').TrimEnd('.');
}
