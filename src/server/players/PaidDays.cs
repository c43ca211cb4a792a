namespace Quillmoor.Server;

/// <summary>
/// The latest game days on which something daily was paid, in the order of playing. The server's clock is the player's, so a day can come a
/// second time, and an earlier one after a later.
/// </summary>
sealed class PaidDays
{
    const int Kept = 60;

    /// <summary>More than a <see cref="MissionRecord"/> remembers, or that would send a day's reward again.</summary>
    const int EarlierDaysThatTell = 4;

    public int[] days = [];

    /// <summary>A day that only a clock far ahead has shown, as the days played since then tell, is still to come.</summary>
    public bool Has(int day) =>
        Array.LastIndexOf(days, day) is >= 0 and var last && days[last..].Count(other => other < day) < EarlierDaysThatTell;

    /// <summary>
    /// How many days came after that one which lie before it. A clock that was ahead leaves such: of the days 10, 11, 90, 12, 13 there are two
    /// for the 90th.
    /// </summary>
    public int EarlierDaysSince(int day) => days.SkipWhile(other => other != day).Count(other => other < day);

    public void Add(int day) => days = Has(day) ? days : [.. days.Append(day).TakeLast(Kept)];
}
