namespace Quillmoor.Screens;

/// <summary>How chances are written. Both go by way of decimal, whose 15 digits leave out the noise of a double.</summary>
public static class Odds
{
    const double HalfOfLastPlace = 0.000005;

    /// <summary>Cut after five decimals, so that no chance is shown better than it is.</summary>
    public static string FormatProbability(double percent) =>
        Write(Math.Sign(percent) * Math.Max(0, Math.Abs(percent) - HalfOfLastPlace), decimals: 5);

    public static string FormatGroupProbability(double percent) => Write(percent, decimals: 2);

    static string Write(double percent, int decimals) =>
        Math.Round((decimal)percent, decimals, MidpointRounding.AwayFromZero).ToString("0.#####") + "%";
}
