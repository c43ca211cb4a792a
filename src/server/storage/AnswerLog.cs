namespace Quillmoor.Server;

/// <summary>
/// The answers of the latest saving requests, so that one whose answer was lost can be sent again without counting twice.
/// </summary>
sealed class AnswerLog(Database database)
{
    const int Kept = 1000;

    public string? Find(long player, string path, string hash) =>
        database.Text("SELECT json FROM answers WHERE player = ?1 AND path = ?2 AND hash = ?3", player, path, hash);

    public void Keep(long player, string path, string hash, string json)
    {
        // Selected from the players, because the request may have been the one that deleted its player.
        database.Write(
            "INSERT INTO answers (player, path, hash, json) SELECT id, ?2, ?3, ?4 FROM players WHERE id = ?1", player, path, hash, json);
        database.Write("DELETE FROM answers WHERE id <= (SELECT max(id) FROM answers) - ?1", Kept);
    }
}
