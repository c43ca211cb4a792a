namespace Quillmoor.Server;

/// <summary>
/// The latest game days on which something daily was paid. The server's clock is the player's, so a day can come a second time.
/// </summary>
sealed class PaidDays
{
    const int Kept = 60;

    public int[] days = [];

    public bool Has(int day) => days.Contains(day);

    public void Add(int day) => days = [.. days.Union([day]).TakeLast(Kept)];
}
