using Microsoft.Data.Sqlite;
using static Quillmoor.Server.DatabaseCondition;

namespace Quillmoor.Server;

/// <summary>
/// The file of the saved game, and the spare copies that take its place when it is damaged, gone or older than they are. Which is older
/// tells a count of all requests that have saved something: it is a part of the game, and so of each copy.
/// </summary>
sealed class DatabaseFile(ServerSettings settings) : IDisposable
{
    public const string Name = "server.db";

    /// <summary>The endings of the files that SQLite keeps beside a database while it is open, or was not closed.</summary>
    static readonly string[] Journals = ["-wal", "-shm"];

    /// <summary>So much play is lost at most when the file can't be mended.</summary>
    static readonly TimeSpan BetweenCopies = TimeSpan.FromMinutes(10);

    /// <summary>A few minutes of play: whoever takes the journal for litter must not take an evening with it.</summary>
    const int SavesInJournal = 10;

    readonly string path = Path.Combine(settings.DataFolder, Name);
    readonly string journal = Path.Combine(settings.DataFolder, Name + "-wal");
    readonly SpareCopies copies = new(Path.Combine(settings.DataFolder, Name), settings.Clock);

    /// <summary>The count once more, in a file of its own. If it is ahead, the database has lost its latest changes.</summary>
    readonly SaveTally tally = new(Path.Combine(settings.DataFolder, Name + ".saves"));

    readonly FileSeal seal = new(Path.Combine(settings.DataFolder, Name));
    bool isAheadOfCopies;
    DateTimeOffset triedToCopyAt;

    /// <summary>When the spare copy was made, if <see cref="Open"/> had to go back to one.</summary>
    public DateTime? RestoredFrom { get; private set; }

    /// <summary>Whether <see cref="Open"/> has found that rows can't be read, or that the latest changes are missing.</summary>
    public bool IsIncomplete { get; private set; }

    /// <exception cref="DamagedSaveException">There is no sound copy either. The file is left as it is.</exception>
    public Database Open()
    {
        // First of all: whoever opens a database may write to it.
        bool hasDecayed = false;
        OnDisk(() => hasDecayed = seal.IsBroken());
        if (FaultOfJournal(path) is { } fault) settings.Warn($"{journal} {fault}. It is set aside as {SafeFile.KeepAside(journal)}.");
        bool isSound = IsSound(path);
        if (FindBetter(isSound, hasDecayed) is { } copy) Restore(copy);
        else if (!isSound && copies.Files.Append(path).Any(HasContent)) throw new DamagedSaveException(path);

        var database = AskAgain(() => new Database(path));
        int saves = AskAgain(() => database.Counted(SaveCounter));
        bool hasUnreadableRows = UnreadableRows.Mend(database, copies);
        if (hasUnreadableRows) settings.Warn($"Rows of {path} could not be read. They are taken from the spare copies, or else set aside.");
        long lastSave = saves;
        OnDisk(() => lastSave = tally.Read());
        OnDisk(() => tally.Write(saves));
        // Twice, as only the second time moves a mark into the file. Until then a new one has none, and an upgraded one that of its backups.
        OnDisk(database.EmptyJournal);
        OnDisk(database.EmptyJournal);
        IsIncomplete = hasUnreadableRows || (RestoredFrom is null && lastSave > saves);
        return database;
    }

    /// <summary>The last thing in each transaction that saves something.</summary>
    public int CountSave(Database database, Transaction transaction)
    {
        // Before it holds: whoever is gone must not come back with a copy.
        foreach (string leaver in transaction.DeletedPlayers)
        {
            // If it doesn't hold after all, they play on, and the game's end brings them back into the copies.
            isAheadOfCopies = true;
            OnDisk(() => copies.Change(copy => OnDisk(() => Delete(leaver, copy, isSpare: true))));
            foreach (string aside in SafeFile.KeptAside(path).Where(aside => !Journals.Any(aside.EndsWith))) OnDisk(() => Delete(leaver, aside, isSpare: false));
            // Nobody can say whose changes they hold.
            foreach (string aside in SafeFile.KeptAside(journal)) OnDisk(() => File.Delete(aside));
        }

        return database.Next(SaveCounter);
    }

    /// <summary>Follows such a transaction.</summary>
    public void Protect(Database database, Transaction transaction, int saves)
    {
        isAheadOfCopies = true;
        OnDisk(() =>
        {
            tally.Write(saves);
            if (transaction.HasNewPlayer || saves % SavesInJournal == 0) database.EmptyJournal();
            // The token monsters of whoever has gone wait in their wallets, and no copy has them there yet.
            if (IsCopyDue || transaction.DeletedPlayers.Count > 0) KeepCopy(database);
            // After the copy, which must not depend on it: it needs room too.
            if (transaction.DeletedPlayers.Count > 0) database.Compact();
        });
    }

    /// <summary>Ends the database too, after all that was saved has been saved well.</summary>
    public void Close(Database database)
    {
        if (isAheadOfCopies) OnDisk(() => KeepCopy(database));
        database.Dispose();
        OnDisk(seal.Set);
        Dispose();
    }

    public void Dispose() => tally.Dispose();

    // Either way: the clock may have been put right.
    bool IsCopyDue => (settings.Clock.GetUtcNow() - triedToCopyAt).Duration() > BetweenCopies;

    void KeepCopy(Database database)
    {
        triedToCopyAt = settings.Clock.GetUtcNow();
        database.EmptyJournal();
        copies.Keep(database.CopyTo);
        isAheadOfCopies = false;
    }

    static void Delete(string wallet, string copy, bool isSpare)
    {
        try
        {
            using var connection = Database.Connect(copy);
            using var delete = new SqliteCommand(
                """
                PRAGMA secure_delete = ON;
                PRAGMA foreign_keys = ON;
                DELETE FROM players WHERE id IN (SELECT player FROM wallets WHERE address = $wallet)
                """,
                connection);
            delete.Parameters.AddWithValue("$wallet", wallet);
            delete.ExecuteNonQuery();
        }
        catch (SqliteException trouble) when (isSpare || !IsPassing(trouble))
        {
            // Another spare copy follows at once.
            File.Delete(copy);
        }
    }

    /// <summary>For all that only guards the game: a full disk is no reason not to play.</summary>
    void OnDisk(Action work)
    {
        try
        {
            work();
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
            settings.Warn($"The spare copies of {path} can't be kept up: {trouble.Message}");
        }
    }

    /// <summary>The copy that should take the file's place, if there is one.</summary>
    string? FindBetter(bool isSound, bool hasDecayed)
    {
        long saves = isSound && HasTheWallet(path) ? SavesIn(path) : -1;
        // A copy that is just as new will do then.
        if (hasDecayed) saves--;
        return copies.Files.Select(copy => (File: copy, Saves: SavesIn(copy)))
            .Where(copy => copy.Saves > saves && IsGoodCopy(copy.File) && HasTheWallet(copy.File))
            .OrderByDescending(copy => copy.Saves)
            .Select(copy => copy.File)
            .FirstOrDefault();
    }

    bool HasTheWallet(string file) => settings.Wallet == "" || HasWallet(file, settings.Wallet);

    void Restore(string copy)
    {
        RestoredFrom = File.GetLastWriteTimeUtc(copy);
        // The journal goes with its database: it would be played into the copy.
        copies.Restore(copy, Journals);
        settings.Warn($"{path} was damaged, missing or out of date. The copy from {WireTime.Format(RestoredFrom.Value)} has taken its place.");
    }
}

/// <summary>The saved game can't be read, and neither can a copy of it.</summary>
public sealed class DamagedSaveException(string file) : IOException($"{file} is damaged, and there is no sound copy of it.");
