using Microsoft.Data.Sqlite;

namespace Quillmoor.Server;

/// <summary>
/// The server's SQLite file. A transaction is on the disk when it returns. It has no lock of its own: that of the <see cref="World"/> lets
/// one thread use it at a time.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>So long may another program, such as a backup's, keep the file to itself.</summary>
    const int SecondsForOthers = 5;

    readonly SqliteConnection connection;

    // Statements are written in the program, never built from input, so this stays small and is never emptied.
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>Makes the file if it is missing, and brings it up to this build's <see cref="Schema"/>.</summary>
    public Database(string file)
    {
        connection = Connect(file);
        try
        {
            Run($"PRAGMA journal_mode = WAL; PRAGMA synchronous = {(DiskFlush.IsNeeded ? "FULL" : "OFF")}; PRAGMA foreign_keys = ON");
            // Each journal needs its mark, so SQLite must not begin one by itself.
            Run("PRAGMA wal_autocheckpoint = 0");
            InTransaction(() => Schema.Upgrade(this));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    Database(SqliteConnection connection) => this.connection = connection;

    /// <summary>The rows written since the file was opened: a difference tells that something was saved.</summary>
    public long RowsWritten { get; private set; }

    /// <summary>To look into a saved game of any build, which stays as it is.</summary>
    public static Database ToRead(string file) => new(Connect(DatabaseCondition.WithJournal(file)));

    public static SqliteConnection Connect(string file)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = SecondsForOthers }.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Keeps all that <paramref name="work"/> writes, or nothing of it if it throws.</summary>
    public T InTransaction<T>(Func<T> work)
    {
        Command("BEGIN IMMEDIATE", []).ExecuteNonQuery();
        try
        {
            var result = work();
            Command("COMMIT", []).ExecuteNonQuery();
            return result;
        }
        catch
        {
            RollBack();
            throw;
        }
    }

    /// <summary>Runs a statement whose ?1, ?2 … stand for <paramref name="values"/>.</summary>
    public void Write(string sql, params ReadOnlySpan<object> values) => RowsWritten += Command(sql, values).ExecuteNonQuery();

    /// <summary>Runs statements that take no values and are needed only once.</summary>
    public void Run(string script)
    {
        using var command = new SqliteCommand(script, connection);
        command.ExecuteNonQuery();
    }

    public long? Number(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteScalar() as long?;

    public string? Text(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteScalar() as string;

    public List<T> Rows<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>Counts the named counter up; its first value is 1.</summary>
    public int Next(string counter) => (int)Number(
        "INSERT INTO counters VALUES (?1, 1) ON CONFLICT DO UPDATE SET value = value + 1 RETURNING value", counter).GetValueOrDefault();

    public int Counted(string counter) => (int)Number("SELECT value FROM counters WHERE name = ?1", counter).GetValueOrDefault();

    /// <summary>Moves all that is saved from the journal into the file itself, and begins the next journal with a mark of its own.</summary>
    public void EmptyJournal()
    {
        // Another program may be reading it, so that not all can be moved. Once all is, SQLite begins the next one as soon as it can.
        if (!Rows(row => row.GetInt64(0) == 0 && row.GetInt64(1) == row.GetInt64(2), "PRAGMA wal_checkpoint").Single()) return;
        Run($"""
            INSERT OR REPLACE INTO counters SELECT '{DatabaseCondition.LastMark}', value FROM counters WHERE name = '{DatabaseCondition.Mark}'
            UNION ALL SELECT '{DatabaseCondition.Mark}', random()
            """);
    }

    /// <summary>Writes the file anew, without the unused bytes in which deleted rows can still be read.</summary>
    public void Compact()
    {
        Run("VACUUM");
        EmptyJournal();
    }

    /// <summary>Writes all that is saved into a new file. Every page is read, so a damaged database gives no copy.</summary>
    public void CopyTo(string file)
    {
        Command("VACUUM INTO ?1", [file]).ExecuteNonQuery();
        // A mark of its own, because the same rows lie on other pages there: the file's journal would ruin it.
        using var copy = Connect(file);
        using var mark = new SqliteCommand($"INSERT OR REPLACE INTO counters VALUES ('{DatabaseCondition.Mark}', random())", copy);
        mark.ExecuteNonQuery();
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
    }

    void RollBack()
    {
        // After some failures, such as a full disk, SQLite has rolled back by itself.
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Command("ROLLBACK", []).ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = prepared[sql] = new SqliteCommand(sql, connection);
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"?{i}" });
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }
}
