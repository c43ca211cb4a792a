namespace Quillmoor.Server;

/// <summary>The codes by which players find each other. An account has one at a time, for a day; those of made-up players last.</summary>
sealed class FriendCodes(Player player)
{
    const int Length = 10;

    // Without 0, O, 1 and I, which are mistaken for each other when a code is read out.
    const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    static readonly TimeSpan Life = TimeSpan.FromHours(24);

    Database Database => player.World.Database;

    /// <summary>The player's own, unless they have none that is still good.</summary>
    public (string Code, DateTime Expires)? Own => Database
        .Rows<(string, DateTime)?>(
            row => (row.GetString(0), new DateTime(row.GetInt64(1), DateTimeKind.Utc)),
            "SELECT code, expires FROM friend_codes WHERE player = ?1 AND expires > ?2", player.Id, player.Now.Ticks)
        .FirstOrDefault();

    public (string Code, DateTime Expires) Issue()
    {
        string code;
        do code = new string(player.Chance.GetItems(Letters.AsSpan(), Length));
        while (Database.Number("SELECT player FROM friend_codes WHERE code = ?1", code) is not null);

        var expires = player.Now + Life;
        Database.Write("INSERT OR REPLACE INTO friend_codes VALUES (?1, ?2, ?3)", player.Id, code, expires.Ticks);
        return (code, expires);
    }

    /// <summary>Whose code it is, in capitals or not, and in wide letters too; nobody for the player's own.</summary>
    public IPerson? Find(string typed)
    {
        string code = WideLetters.ToPlain(typed).ToUpperInvariant();
        if (code == "") return null;

        long? owner = Database.Number("SELECT player FROM friend_codes WHERE code = ?1 AND expires > ?2", code, player.Now.Ticks)
            ?? player.Content.Others.Rivals.FirstOrDefault(rival => rival.friendCode == code)?.PersonId;
        return owner is { } id && id != player.Id ? player.Transaction.People.Find(id) : null;
    }
}
