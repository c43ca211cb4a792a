namespace Quillmoor.Server;

/// <summary>A replay that a client has uploaded. Its text is kept as it came; the server never reads it.</summary>
/// <param name="Kind">Such as "quest 12" or "pvp season 1".</param>
public sealed record StoredReplay(long Id, long PlayerId, DateTimeOffset ReceivedAt, string Kind, string Text);

/// <summary>The latest replays of each player, for whoever wants to study a battle. They go when their player does.</summary>
public static class Replays
{
    public const int KeptPerPlayer = 20;

    /// <summary>Hundreds of battles. Accounts cost nothing, and nobody else is answered while the database is copied.</summary>
    public const int BytesOfAll = 16 << 20;

    /// <summary>Newest first. A server may be running on that folder meanwhile.</summary>
    /// <exception cref="FileNotFoundException">No server has ever run there.</exception>
    public static List<StoredReplay> In(string dataFolder)
    {
        string file = Path.Combine(dataFolder, DatabaseFile.Name);
        if (!File.Exists(file)) throw new FileNotFoundException($"There is no saved game in {dataFolder}.");
        using var database = Database.ToRead(file);
        if (database.Number("SELECT 1 FROM sqlite_schema WHERE name = 'replays'") is null) return []; // the first builds kept none
        return database.Rows(
            row => new StoredReplay(
                row.GetInt64(0), row.GetInt64(1), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(2)), row.GetString(3), row.GetString(4)),
            "SELECT id, player, received, kind, text FROM replays ORDER BY id DESC");
    }

    internal static void Keep(Player player, string kind, string text)
    {
        var database = player.World.Database;
        long now = new DateTimeOffset(player.Now).ToUnixTimeSeconds();
        database.Write("INSERT INTO replays (player, received, kind, text) VALUES (?1, ?2, ?3, ?4)", player.Id, now, kind, text);
        database.Write(
            "DELETE FROM replays WHERE player = ?1 AND id NOT IN (SELECT id FROM replays WHERE player = ?1 ORDER BY id DESC LIMIT ?2)",
            player.Id, KeptPerPlayer);
        database.Write(
            """
            DELETE FROM replays WHERE id <= (
                SELECT id FROM (SELECT id, sum(octet_length(text)) OVER (ORDER BY id DESC) AS bytes FROM replays)
                WHERE bytes > ?1 ORDER BY id DESC LIMIT 1)
            """,
            BytesOfAll);
    }
}
