using System.Text.Json.Nodes;

namespace Quillmoor.Engine;

/// <summary>Numbers and texts by key, in one file. Changes reach the disk with <see cref="Save"/>, and when the game ends.</summary>
public static class Preferences
{
    public const string FileName = "preferences.json";

    // Stage.Service would hide what the disk says in an exception of its own, and the player couldn't be told.
    static PreferenceFile Store => Stage.Find<PreferenceFile>() ?? Stage.Provide(new PreferenceFile());

    /// <summary>Whether the game has started without a file of preferences, or without one that could be read.</summary>
    public static bool AreNew => Store.IsNew;

    public static bool HasKey(string key) => Store.Values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(Store.Values, key, fallback);

    /// <summary>From a folder that another game may have open. Null if its file lacks the number, or can't be read.</summary>
    public static int? PeekInt(string folder, string key) => Get<int?>(PreferenceFile.Peek(folder), key, null);

    /// <summary>For a switch, which the file keeps as 1 or 0.</summary>
    public static bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) == 1;

    public static string GetString(string key, string fallback = "") => Get(Store.Values, key, fallback);

    /// <summary>
    /// What the spare copies hold, the newest first, for a text that turns out to be damaged or gone in a file that is sound.
    /// </summary>
    public static IEnumerable<string> GetSpareStrings(string key) => Store.Copies.Select(copy => Get(copy, key, ""));

    public static void SetInt(string key, int value) => Store.Change()[key] = value;

    /// <summary>Sets the number, and saves at once.</summary>
    public static void SaveInt(string key, int value)
    {
        SetInt(key, value);
        Repairs.Current.HasUnsavedSettings = !Save();
    }

    public static void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);

    public static void SetString(string key, string value) => Store.Change()[key] = value;

    /// <summary>With the next save it is gone from the spare copies too, and so is <see cref="DeleteAll"/>'s everything.</summary>
    public static void DeleteKey(string key) => Store.Delete(key);

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Writes what has changed. False, with a line in the log, if the disk refuses.</summary>
    public static bool Save() => Store.Save();

    /// <summary>Makes a spare copy of what is saved, which has just proven good.</summary>
    public static void KeepCopy() => Store.KeepCopy();

    static T Get<T>(JsonObject? values, string key, T fallback) =>
        values?[key] is JsonValue stored && stored.TryGetValue(out T? value) ? value : fallback;
}
