namespace Quillmoor.Server;

/// <summary>
/// The answers of each player's latest saving requests, so that one whose answer was lost can be sent again without counting twice.
/// </summary>
sealed class AnswerLog(Database database)
{
    /// <summary>A client has few requests under way at a time, and one answer may be as long as a full box.</summary>
    const int KeptForEachPlayer = 20;

    /// <summary>
    /// So much more may follow an answer before it goes: mostly more than fifty others of its player, and thousands of all players.
    /// They are a good part of a saved game, and of each of its copies.
    /// </summary>
    const int BytesOfPlayer = 256 << 10, BytesOfAll = 16 << 20;

    const string WithLater = """
        SELECT id, row_number() OVER newest_first AS place,
            sum(octet_length(json)) OVER (newest_first ROWS BETWEEN UNBOUNDED PRECEDING AND 1 PRECEDING) AS bytes_after
        FROM answers
        """;

    const string Window = "WINDOW newest_first AS (ORDER BY id DESC)";

    public string? Find(long player, string path, string hash) =>
        database.Text("SELECT json FROM answers WHERE player = ?1 AND path = ?2 AND hash = ?3", player, path, hash);

    /// <summary>The answer to a request that deleted its own player, who can't log in to ask for it again.</summary>
    public string? FindLast(string path, string hash) =>
        database.Text("SELECT json FROM last_answers WHERE path = ?1 AND hash = ?2", path, hash);

    /// <summary>The player's own record, as the latest of the kept answers has it.</summary>
    public UserModel? LatestUser(long player) => database.Text(
        "SELECT json ->> 'user' FROM answers WHERE player = ?1 AND json_valid(json) AND json ->> '$.user.id' = ?1 ORDER BY id DESC LIMIT 1",
        player) is { } json ? WireJson.Read<UserModel>(json) : null;

    public void Keep(long player, string path, string hash, string json)
    {
        // Selected from the players, because the request may have been the one that deleted its player.
        long? id = database.Number(
            "INSERT INTO answers (player, path, hash, json) SELECT id, ?2, ?3, ?4 FROM players WHERE id = ?1 RETURNING id",
            player, path, hash, json);
        if (id is null) database.Write("INSERT OR REPLACE INTO last_answers VALUES (?1, ?2, ?3)", path, hash, json);
        else
        {
            database.Write(
                $"DELETE FROM answers WHERE id IN (SELECT id FROM ({WithLater} WHERE player = ?1 {Window}) WHERE place > ?2 AND bytes_after > ?3)",
                player, KeptForEachPlayer, BytesOfPlayer);
            // Only now and then, as it looks at them all.
            if (id % 100 == 0)
                database.Write($"DELETE FROM answers WHERE id IN (SELECT id FROM ({WithLater} {Window}) WHERE bytes_after > ?1)", BytesOfAll);
        }
    }
}
