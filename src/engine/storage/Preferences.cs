using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmoor.Engine;

/// <summary>Numbers and texts by key, in one file. Changes reach the disk with <see cref="Save"/>, and when the game ends.</summary>
public static class Preferences
{
    public const string FileName = "preferences.json";

    static PreferenceFile Store => Stage.Service<PreferenceFile>();

    public static bool HasKey(string key) => Store.Values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(Store.Values, key, fallback);

    /// <summary>For a switch, which the file keeps as 1 or 0.</summary>
    public static bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) == 1;

    public static string GetString(string key, string fallback = "") => Get(Store.Values, key, fallback);

    /// <summary>What the spare copy held when the game started, for a text that turns out to be damaged in a file that is sound.</summary>
    public static string GetSpareString(string key) => Get(Store.Spare, key, "");

    public static void SetInt(string key, int value) => Store.Change()[key] = value;

    /// <summary>Sets the number, and saves at once.</summary>
    public static void SaveInt(string key, int value)
    {
        SetInt(key, value);
        Save();
    }

    public static void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);

    public static void SetString(string key, string value) => Store.Change()[key] = value;

    public static void DeleteKey(string key) => Store.Change().Remove(key);

    public static void DeleteAll() => Store.Change().Clear();

    /// <summary>Writes what has changed. False, with a line in the log, if the disk refuses.</summary>
    public static bool Save() => Store.Save();

    static T Get<T>(JsonObject? values, string key, T fallback) =>
        values?[key] is JsonValue stored && stored.TryGetValue(out T? value) ? value : fallback;

    sealed class PreferenceFile : IDisposable
    {
        readonly string path = Path.Combine(Stage.Current.Platform.Folders.Data, FileName);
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
}
