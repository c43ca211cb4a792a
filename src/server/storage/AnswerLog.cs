namespace Quillmoor.Server;

/// <summary>
/// The answers of each player's latest saving requests, so that one whose answer was lost can be sent again without counting twice.
/// </summary>
sealed class AnswerLog(Database database)
{
    // A client has few requests under way at a time. The answers are most of a saved game, and of each of its copies.
    const int KeptForEachPlayer = 20;

    /// <summary>Nobody asks again for an answer after so many others; an account that nobody opens any more would keep its own for ever.</summary>
    const int KeptInAll = 20_000;

    const string Sweep =
        "DELETE FROM answers WHERE player = ?1 AND id NOT IN (SELECT id FROM answers WHERE player = ?1 ORDER BY id DESC LIMIT ?2)";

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
            // Each time: of two who write in turn, every 20th answer would be the same one's.
            database.Write(Sweep, player, KeptForEachPlayer);
            database.Write("DELETE FROM answers WHERE id <= ?1", id - KeptInAll);
        }
    }
}
