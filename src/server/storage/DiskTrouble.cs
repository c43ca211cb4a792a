using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Quillmoor.Server;

/// <summary>What can keep the game from its saved file, though neither is damaged.</summary>
public enum DiskTrouble
{
    Full = RefusalCode.DiskFull,
    ReadOnly = RefusalCode.DiskReadOnly,
    Failing = RefusalCode.DiskFailing,

    /// <summary>Another program has locked the file, or the disk knows no locks.</summary>
    Locked = RefusalCode.SaveLocked,
}

public static class DiskTroubles
{
    /// <summary>Null if the disk is not to blame.</summary>
    public static DiskTrouble? Of(Exception failure) => (failure as SqliteException)?.SqliteErrorCode switch
    {
        SQLITE_FULL => DiskTrouble.Full,
        // At the start there was no room for the file that SQLite makes beside a database.
        SQLITE_IOERR when failure is SqliteException { SqliteExtendedErrorCode: SQLITE_IOERR_SHMSIZE } => DiskTrouble.Full,
        SQLITE_READONLY => DiskTrouble.ReadOnly,
        // What was sound at the start and is malformed now was only read badly.
        SQLITE_IOERR or SQLITE_CORRUPT => DiskTrouble.Failing,
        SQLITE_BUSY or SQLITE_LOCKED => DiskTrouble.Locked,
        _ => null,
    };
}
