namespace Quillmoor.Protocol;

/// <summary>Daily missions, login bonuses and the count of rated matches turn over at 15:00 UTC, which is midnight in Japan.</summary>
public static class GameDay
{
    static readonly TimeSpan AheadOfUtc = TimeSpan.FromHours(9);

    public static int Of(DateTime now) => DateOnly.FromDateTime(now + AheadOfUtc).DayNumber;

    public static DateTime StartOf(int day) => DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue, DateTimeKind.Utc) - AheadOfUtc;

    public static string Write(int day) => DateOnly.FromDayNumber(day).ToString("O", System.Globalization.CultureInfo.InvariantCulture);

    public static DateTime EndOf(DateTime now) => (now + AheadOfUtc).Date.AddDays(1) - AheadOfUtc;
}
