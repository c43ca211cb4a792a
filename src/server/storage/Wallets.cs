namespace Quillmoor.Server;

/// <summary>Which wallet address belongs to which player. No password is stored: it is a signature, checked anew each time.</summary>
sealed class Wallets(Database database)
{
    public const string OwnerQuery = "SELECT player FROM wallets JOIN players ON players.id = player WHERE address = ?1";

    public long? FindOwner(string address) => database.Number(OwnerQuery, address);

    public List<string> Of(long player) =>
        database.Rows(row => row.GetString(0), "SELECT address FROM wallets WHERE player = ?1 ORDER BY rowid", player);

    public void Add(string address, long player) => database.Write("INSERT INTO wallets VALUES (?1, ?2)", address, player);
}
