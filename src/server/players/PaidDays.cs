namespace Quillmoor.Server;

/// <summary>
/// The latest game days on which something daily was paid, in the order of playing. The server's clock is the player's, so a day can come a
/// second time, and an earlier one after a later.
/// </summary>
sealed class PaidDays
{
    const int Kept = 60;

    public int[] days = [];

    public bool Has(int day) => days.Contains(day);

    /// <summary>
    /// How many days came after that one which lie before it. A clock that was ahead leaves such: of the days 10, 11, 90, 12, 13 there are two
    /// for the 90th.
    /// </summary>
    public int EarlierDaysSince(int day) => days.SkipWhile(other => other != day).Count(other => other < day);

    public void Add(int day) => days = [.. days.Union([day]).TakeLast(Kept)];
}
