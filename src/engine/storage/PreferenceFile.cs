using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmoor.Engine;

/// <summary>
/// The file behind the <see cref="Preferences"/>. It mends itself from its spare copy, and never writes over what could not be read.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    readonly string path = Path.Combine(Stage.Current.Platform.Folders.Data, Preferences.FileName);
    bool hasChanged;
    bool mayWrite = true;

    public PreferenceFile()
    {
        Spare = TryRead(SpareCopies.PathOf(path));
        Values = Read();
    }

    public JsonObject Values { get; }

    public JsonObject? Spare { get; }

    public JsonObject Change()
    {
        hasChanged = true;
        return Values;
    }

    public bool Save()
    {
        if (!hasChanged) return true;
        hasChanged = !(mayWrite && TryOnDisk(() => SafeFile.Write(path, Values.ToJsonString(new() { WriteIndented = true }))));
        return !hasChanged;
    }

    public void Dispose()
    {
        if (Save() && TryRead(path) is not null) SpareCopies.Keep(path);
    }

    JsonObject Read()
    {
        if (TryRead(path) is { } values)
        {
            SpareCopies.Keep(path);
            return values;
        }

        // It may hold the only copy of the player's key: what can't be moved aside is never written over.
        if (Spare is not null)
        {
            mayWrite = TryOnDisk(() => SpareCopies.Current.Restore(path));
            return Spare;
        }
        if (File.Exists(path))
        {
            SpareCopies.Current.WasLacking = true;
            mayWrite = TryOnDisk(() => Log.Error($"{path} is kept as {SafeFile.KeepAside(path)}."));
        }
        return [];
    }

    static JsonObject? TryRead(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            return Parse(File.ReadAllBytes(file));
        }
        catch (Exception trouble) when (trouble is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} can't be read: {trouble.Message}");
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
