namespace Quillmoor.Server;

/// <summary>Who has asked whom to be friends, and who has said yes. A pair of people has one row at most.</summary>
sealed class Friendships(Database database)
{
    public List<long> FriendsOf(long person) => Ids(
        """
        SELECT asked FROM friendships WHERE asker = ?1 AND accepted
        UNION ALL SELECT asker FROM friendships WHERE asked = ?1 AND accepted
        """,
        person);

    /// <summary>Those who wait for the person's answer.</summary>
    public List<long> Asking(long person) => Ids("SELECT asker FROM friendships WHERE asked = ?1 AND NOT accepted ORDER BY since", person);

    /// <summary>Those whose answer the person waits for.</summary>
    public List<(long Id, DateTime Since)> AskedBy(long person) => database.Rows(
        row => (row.GetInt64(0), new DateTime(row.GetInt64(1), DateTimeKind.Utc)),
        "SELECT asked, since FROM friendships WHERE asker = ?1 AND NOT accepted", person);

    /// <summary>When the friendship was asked for. Null if the other has neither asked for it nor said yes.</summary>
    public DateTime? HeardOf(long person, long other) => database
        .Rows(
            row => (DateTime?)new DateTime(row.GetInt64(0), DateTimeKind.Utc),
            "SELECT since FROM friendships WHERE asker = ?2 AND asked = ?1 OR asker = ?1 AND asked = ?2 AND accepted", person, other)
        .FirstOrDefault();

    public void Ask(long asker, long asked, DateTime now) =>
        database.Write("INSERT OR IGNORE INTO friendships (asker, asked, since) VALUES (?1, ?2, ?3)", asker, asked, now.Ticks);

    public void Accept(long asker, long asked) =>
        database.Write("UPDATE friendships SET accepted = 1 WHERE asker = ?1 AND asked = ?2", asker, asked);

    public void End(long one, long other) =>
        database.Write("DELETE FROM friendships WHERE asker = ?1 AND asked = ?2 OR asker = ?2 AND asked = ?1", one, other);

    List<long> Ids(string sql, long person) => database.Rows(row => row.GetInt64(0), sql, person);
}
