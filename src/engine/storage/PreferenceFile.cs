using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmoor.Engine;

/// <summary>
/// The file behind the <see cref="Preferences"/>. It mends itself from its spare copies, and never writes over what could not be read:
/// it may hold the only copy of the player's key. Where the disk allows neither, the game doesn't start.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    /// <summary>How often the file has been saved: by this, one from last week is told from its newer copies.</summary>
    const string SavesKey = "#saves";

    readonly string path = Path.Combine(Stage.Current.Platform.Folders.Data, Preferences.FileName);
    readonly SpareCopies copies;
    readonly HashSet<string> deleted = [];
    bool isAllDeleted;
    bool hasChanged;
    bool hasProvenGood;
    long saves;

    /// <summary>Why a file that may well be sound could not be read.</summary>
    Exception? outOfReach;

    /// <exception cref="IOException">The disk refuses to read the file, or to mend it. The next start tries again.</exception>
    /// <exception cref="UnauthorizedAccessException">The player may not read or change it.</exception>
    public PreferenceFile()
    {
        copies = new SpareCopies(path, Stage.Current.Platform.Clock);
        Values = Read();
        saves = SavesOf(Values);
    }

    public JsonObject Values { get; }

    public bool IsNew { get; private set; }

    /// <summary>What the copies hold, the newest first.</summary>
    public IEnumerable<JsonObject> Copies => copies.Files.Select(TryRead).OfType<JsonObject>();

    /// <summary>What a file holds that is neither to be opened nor mended. Null if it can't be read.</summary>
    public static JsonObject? Peek(string folder)
    {
        try
        {
            return Parse(SafeFile.Read(Path.Combine(folder, Preferences.FileName)));
        }
        catch (Exception trouble) when (trouble is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public JsonObject Change()
    {
        hasChanged = true;
        return Values;
    }

    public void Delete(string key)
    {
        if (Change().Remove(key)) deleted.Add(key);
    }

    public void DeleteAll()
    {
        Change().Clear();
        isAllDeleted = true;
        hasProvenGood = false;
    }

    public bool Save()
    {
        if (!hasChanged) return true;
        hasChanged = !TryOnDisk(Write);
        return !hasChanged;
    }

    /// <summary>Copies the file as it was last saved, now and when the game ends.</summary>
    public void KeepCopy()
    {
        hasProvenGood = true;
        TryOnDisk(copies.Keep);
    }

    public void Dispose()
    {
        if (Save() && hasProvenGood) KeepCopy();
    }

    void Write()
    {
        // First the copies: whatever is still in one of them could come back.
        if (isAllDeleted) copies.Delete();
        else if (deleted.Count > 0) copies.Change(DropDeleted);

        Values[SavesKey] = ++saves;
        Write(SafeFile.Follow(path), Values);
        isAllDeleted = false;
        deleted.Clear();
    }

    void DropDeleted(string copy)
    {
        if (TryRead(copy) is { } values && deleted.Count(values.Remove) > 0) Write(copy, values);
    }

    static void Write(string file, JsonObject values) => SafeFile.Write(file, values.ToJsonString(new() { WriteIndented = true }));

    JsonObject Read()
    {
        var own = TryRead(path);
        var best = copies.Files.Select(file => new { File = file, Values = TryRead(file) })
            .FirstOrDefault(copy => copy.Values is not null);
        if (own is not null && SavesOf(own) >= SavesOf(best?.Values)) return own;

        // The latest is there, but another program holds it, or it belongs to somebody else.
        if (outOfReach is UnauthorizedAccessException || SafeFile.IsHeld(outOfReach)) throw outOfReach;
        if (best?.Values is { } values)
        {
            copies.Restore(best.File);
            Repairs.Current.HasUsedCopy = true;
            Log.Warning($"{path} was damaged, missing or out of date. {best.File} has taken its place.");
            return values;
        }

        if (outOfReach is not null) throw outOfReach;
        IsNew = true;
        if (File.Exists(path))
        {
            Repairs.Current.HasLackedCopy = true;
            Log.Error($"{path} is kept as {SafeFile.KeepAside(path)}.");
        }
        return [];
    }

    static long SavesOf(JsonObject? values) => values?[SavesKey] is JsonValue stored && stored.TryGetValue(out long saves) ? saves : 0;

    /// <summary>Null if there is none, or none that could be read.</summary>
    JsonObject? TryRead(string file)
    {
        try
        {
            return Parse(SafeFile.Read(file));
        }
        catch (Exception trouble) when (trouble is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
        catch (Exception trouble) when (trouble is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} can't be read: {trouble.Message}");
            if (trouble is not JsonException) outOfReach ??= trouble;
            return null;
        }
    }

    static JsonObject Parse(byte[] file)
    {
        try
        {
            var parsed = JsonNode.Parse(file, documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false });
            var values = parsed as JsonObject ?? throw new JsonException("It holds no object.");
            // Texts are decoded only when they are asked for: a damaged one must show now, not in the middle of the game.
            foreach (var (_, value) in values) (value as JsonValue)?.TryGetValue(out string? _);
            return values;
        }
        catch (InvalidOperationException damagedText)
        {
            throw new JsonException(damagedText.Message);
        }
    }

    bool TryOnDisk(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written: {trouble.Message}");
            return false;
        }
    }
}
