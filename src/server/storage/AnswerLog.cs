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

    /// <summary>A sweep looks at all answers, which would take longer than the rest of a save.</summary>
    const int SavesBetweenSweeps = 100;

    const string Later = "ROWS BETWEEN UNBOUNDED PRECEDING AND 1 PRECEDING";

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
        else if (id % SavesBetweenSweeps == 0) Sweep();
    }

    void Sweep() => database.Write($"""
        DELETE FROM answers WHERE id IN (
            SELECT id FROM (
                SELECT id, row_number() OVER of_player AS place,
                    sum(octet_length(json)) OVER (of_player {Later}) AS bytes_of_player,
                    sum(octet_length(json)) OVER (ORDER BY id DESC {Later}) AS bytes_of_all
                FROM answers WINDOW of_player AS (PARTITION BY player ORDER BY id DESC))
            WHERE place > ?1 AND bytes_of_player > ?2 OR bytes_of_all > ?3)
        """, KeptForEachPlayer, BytesOfPlayer, BytesOfAll);
}
