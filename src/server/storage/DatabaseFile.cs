using Microsoft.Data.Sqlite;

namespace Quillmoor.Server;

/// <summary>The file of the saved game, and the spare copy that takes its place when it is damaged or gone.</summary>
sealed class DatabaseFile(ServerSettings settings)
{
    const string IsUnreadable = "NOT json_valid(json) AND kind NOT LIKE 'unreadable %'";

    const string MendRows = """
        UPDATE holdings SET json = kept.json FROM spare.holdings AS kept
        WHERE NOT json_valid(holdings.json) AND (kept.player, kept.kind, kept.key) = (holdings.player, holdings.kind, holdings.key)
        """;

    // Under another kind nothing reads them, and nothing is saved over them.
    const string SetRowsAside = $"UPDATE OR REPLACE holdings SET kind = 'unreadable ' || kind WHERE {IsUnreadable}";

    public const string Name = "server.db";

    readonly string path = Path.Combine(settings.DataFolder, Name);

    string Spare => path + ".spare";

    /// <summary>When the spare copy was made, if <see cref="Open"/> had to go back to it.</summary>
    public DateTime? RestoredFrom { get; private set; }

    /// <summary>Whether <see cref="Open"/> has found rows that could not be read, in a file that was otherwise sound.</summary>
    public bool HadUnreadableRows { get; private set; }

    /// <exception cref="DamagedSaveException">There is no sound copy either. The file is left as it is.</exception>
    public Database Open()
    {
        if (!IsSound(path))
        {
            if (IsSound(Spare)) Restore();
            else if (HasContent(path) || HasContent(Spare)) throw new DamagedSaveException(path);
        }

        var database = new Database(path);
        HadUnreadableRows = database.Number($"SELECT 1 FROM holdings WHERE {IsUnreadable}") is not null;
        if (HadUnreadableRows) MendUnreadableRows(database);
        KeepSpare(database);
        return database;
    }

    /// <summary>If the copy can't be made, the one before stays: a full disk is no reason not to play.</summary>
    public void KeepSpare(Database database)
    {
        string draft = Spare + ".new";
        try
        {
            File.Delete(draft);
            database.CopyTo(draft);
            using (var written = new FileStream(draft, FileMode.Open, FileAccess.Write)) written.Flush(flushToDisk: true);
            File.SetLastWriteTimeUtc(draft, settings.Clock.GetUtcNow().UtcDateTime);
            File.Move(draft, Spare, overwrite: true);
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            settings.Warn($"No spare copy of {path} could be made: {trouble.Message}");
        }
    }

    static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static bool IsSound(string file)
    {
        if (!HasContent(file)) return false;
        try
        {
            using var connection = Database.Connect(file);
            using var check = new SqliteCommand("PRAGMA quick_check(1)", connection);
            return check.ExecuteScalar() is "ok" && Schema.IsWholeIn(connection);
        }
        catch (SqliteException trouble) when (trouble.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            return false;
        }
    }

    void Restore()
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{path}.unreadable-{n}").First(name => !File.Exists(name));
        // The journal goes with its database: it would be played into the copy.
        foreach (string ending in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + ending)) File.Move(path + ending, aside + ending, overwrite: true);

        File.Copy(Spare, path);
        RestoredFrom = File.GetLastWriteTimeUtc(Spare);
        settings.Warn($"{path} was damaged or missing. The copy from {WireTime.Format(RestoredFrom.Value)} has taken its place.");
    }

    void MendUnreadableRows(Database database)
    {
        if (IsSound(Spare))
        {
            // An older build may have made it, under whose schema rows had other keys and fields.
            new Database(Spare).Dispose();
            database.Write("ATTACH ?1 AS spare", Spare);
            database.Write(MendRows);
            database.Run("DETACH spare");
        }
        database.Write(SetRowsAside);
        settings.Warn($"Rows of {path} could not be read. They are taken from the spare copy, or else set aside.");
    }
}

/// <summary>The saved game can't be read, and neither can a copy of it.</summary>
public sealed class DamagedSaveException(string file) : IOException($"{file} is damaged, and there is no sound copy of it.");
