using Microsoft.Data.Sqlite;

namespace Quillmoor.Server;

/// <summary>What a file of the saved game is worth. It may be damaged, gone or of another build, and stays as it is.</summary>
static class DatabaseCondition
{
    /// <summary>Counts the requests that have saved something.</summary>
    public const string SaveCounter = "saves";

    /// <summary>Random numbers by which a file and its journal know each other.</summary>
    public const string Mark = "journal", LastMark = "last journal";

    /// <summary>SQLITE_IOERR_CORRUPTFS, for which the library has no name yet.</summary>
    const int BadBlock = 8458;

    public static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    public static bool IsSound(string file)
    {
        if (!HasContent(file)) return false;
        try
        {
            return AskAgain(() =>
            {
                using var connection = Database.Connect(file);
                // The quick check would pass a page that the disk has never written.
                using var check = new SqliteCommand("PRAGMA integrity_check(1)", connection);
                // A read that has failed is one of its findings too.
                if (check.ExecuteScalar() is not "ok") throw new SqliteException("It fails its check.", SQLitePCL.raw.SQLITE_CORRUPT);
                return Schema.IsWholeIn(connection);
            });
        }
        catch (SqliteException trouble) when (IsDamage(trouble))
        {
            return false;
        }
    }

    /// <summary>Asks a file again if the disk has failed, or seems to have.</summary>
    public static T AskAgain<T>(Func<T> question) => Retry.Read(question, trouble => trouble is SqliteException
    {
        SqliteErrorCode: SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_CORRUPT,
    });

    /// <summary>A later build's copy would only be refused.</summary>
    public static bool IsGoodCopy(string copy) =>
        Ask(copy, "SELECT 1 FROM pragma_user_version WHERE user_version <= CAST(?1 AS INTEGER)", $"{Schema.Version}") is not null
        && IsSound(copy);

    /// <summary>-1 if the file can't be read.</summary>
    public static long SavesIn(string file) =>
        Ask(file, "SELECT coalesce((SELECT value FROM counters WHERE name = ?1), 0)", SaveCounter) ?? -1;

    /// <summary>
    /// Why the journal that a crash has left must not be played into the file; null if it may. One of them may have been exchanged, for
    /// that of a backup or of a second computer, say. Each journal begins with a mark, and with the last one, which the file has. Only if
    /// the crash fell amid the emptying has it the journal's own, or can't be read alone.
    /// </summary>
    public static string? FaultOfJournal(string file)
    {
        const string MarkOf = "SELECT coalesce((SELECT value FROM counters WHERE name = ?1), 0)";
        const string IsOfThisBuild = "SELECT 1 FROM pragma_user_version WHERE user_version = CAST(?1 AS INTEGER)";
        if (!HasContent(file + "-wal") || Ask(Alone(file), MarkOf, Mark) is not { } mark) return null;

        // Only games of older builds have none. Here its row was on the way from one page to another when the crash came.
        if (mark == 0 && Ask(Alone(file), IsOfThisBuild, $"{Schema.Version}") is not null) return null;
        try
        {
            bool isItsOwn = Answer(WithJournal(file), MarkOf, Mark) == mark || Answer(WithJournal(file), MarkOf, LastMark) == mark;
            return isItsOwn ? null : "belongs to another file";
        }
        catch (SqliteException trouble)
        {
            // Else it is only that the disk is full, say, or that another program has locked the file.
            return IsDamage(trouble) ? "can't be read" : null;
        }
    }

    public static bool HasWallet(string file, string wallet) => Ask(file, Wallets.OwnerQuery, wallet) is not null;

    /// <summary>An address that reads the file's journal too, but doesn't move it into the file.</summary>
    public static string WithJournal(string file) => $"{AddressOf(file)}?mode=ro";

    /// <summary>Whether it says nothing about the file: another program has locked it, or the disk is full.</summary>
    public static bool IsPassing(SqliteException trouble) =>
        trouble.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED or SQLitePCL.raw.SQLITE_FULL;

    static bool IsDamage(SqliteException trouble) => trouble.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB
        || trouble.SqliteExtendedErrorCode is SQLitePCL.raw.SQLITE_IOERR_READ or BadBlock;

    static string Alone(string file) => $"{AddressOf(file)}?immutable=1";

    /// <summary>A <see cref="Uri"/> would leave alone what looks escaped already, as in a folder named "a%41".</summary>
    static string AddressOf(string file) => $"file:{Uri.EscapeDataString(Path.GetFullPath(file))}";

    static long? Ask(string file, string question, string value)
    {
        try
        {
            return Answer(file, question, value);
        }
        catch (SqliteException)
        {
            return null;
        }
    }

    static long? Answer(string file, string question, string value) => AskAgain(() =>
    {
        using var connection = Database.Connect(file);
        using var query = new SqliteCommand(question, connection);
        query.Parameters.Add(new SqliteParameter("?1", value));
        return query.ExecuteScalar() as long?;
    });
}
