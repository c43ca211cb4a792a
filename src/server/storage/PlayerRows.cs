using System.Collections;
using System.Text.Json;

namespace Quillmoor.Server;

/// <summary>Rows of any kind, as a request's end sees them.</summary>
interface IPlayerRows
{
    string Kind { get; }

    Type RowType { get; }

    void Save();
}

/// <summary>
/// The rows of one kind that a player owns, for the length of one request. Rows are read when first asked for and changed in place;
/// what differs from the stored form is found by comparing, so neither a save nor an answer can forget a change.
/// A row that can't be read, or names what has left the tables, is passed over. It stays stored, for a build that knows it again,
/// unless a new one takes its key.
/// </summary>
/// <param name="kind">The name under which the rows are stored; saved games depend on it.</param>
sealed class PlayerRows<TRow>(World world, long player, string kind, Func<TRow, long> keyOf) : IPlayerRows, IEnumerable<TRow>
    where TRow : class
{
    sealed record Entry(TRow Row, string? Stored)
    {
        public bool Differs => StoredJson.Write(Row) != Stored;
    }

    /// <summary>A request may name thousands of rows, and nobody else is answered while they are looked for one by one.</summary>
    const int MostSingleReads = 50;

    readonly Database database = world.Database;
    readonly SortedDictionary<long, Entry> entries = [];
    int singleReads;
    bool allRead;

    [UnusedByGame] public string Kind => kind;

    [UnusedByGame] public Type RowType => typeof(TRow);

    public IEnumerable<TRow> Changed => entries.Values.Where(entry => entry.Differs).Select(entry => entry.Row);

    public TRow? Find(ulong key) => Find((long)key);

    public TRow? Find(long key)
    {
        if (entries.TryGetValue(key, out var entry)) return entry.Row;
        if (allRead) return null;
        if (++singleReads > MostSingleReads)
        {
            ReadAll();
            return Find(key);
        }

        string? json = database.Text("SELECT json FROM holdings WHERE player = ?1 AND kind = ?2 AND key = ?3", player, kind, key);
        return json is null ? null : Hold(key, json);
    }

    public TRow FindOrAdd(long key, Func<TRow> create) => Find(key) ?? Add(create());

    public TRow Add(TRow row)
    {
        entries.Add(keyOf(row), new Entry(row, Stored: null));
        return row;
    }

    public void Remove(TRow row)
    {
        entries.Remove(keyOf(row));
        database.Write("DELETE FROM holdings WHERE player = ?1 AND kind = ?2 AND key = ?3", player, kind, keyOf(row));
    }

    public long StoredKeyOf(TRow row) => entries.First(entry => entry.Value.Row == row).Key;

    /// <summary>An id that no row of this kind has had, whoever owned it.</summary>
    public int NewId() => database.Next(kind);

    public void Save()
    {
        foreach (var (key, entry) in entries)
            if (StoredJson.Write(entry.Row) is var json && json != entry.Stored)
                database.Write("INSERT OR REPLACE INTO holdings VALUES (?1, ?2, ?3, ?4)", player, kind, key, json);
    }

    /// <summary>All rows by rising key, as they are now: adding and removing on the way is safe.</summary>
    public IEnumerator<TRow> GetEnumerator()
    {
        if (!allRead) ReadAll();
        return entries.Values.Select(entry => entry.Row).ToList().GetEnumerator();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ReadAll()
    {
        var stored = database.Rows(
            row => (Key: row.GetInt64(0), Json: row.GetString(1)),
            "SELECT key, json FROM holdings WHERE player = ?1 AND kind = ?2", player, kind);
        foreach (var (key, json) in stored)
            if (!entries.ContainsKey(key)) Hold(key, json);
        allRead = true;
    }

    TRow? Hold(long key, string json)
    {
        if (Read(key, json) is not { } row || !world.Content.StillHas(row)) return null;

        // Falling back is no change to save: a later build may have what the row names again.
        entries[key] = new Entry(row, world.Content.FallBack(row) ? StoredJson.Write(row) : json);
        return row;
    }

    TRow? Read(long key, string json)
    {
        try
        {
            return StoredJson.Read<TRow>(json);
        }
        catch (JsonException damage)
        {
            world.Settings.Warn($"Player {player}'s {kind} {key} can't be read: {damage.Message}");
            return null;
        }
    }
}
