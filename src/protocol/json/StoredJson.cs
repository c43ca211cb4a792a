using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quillmoor.Protocol;

/// <summary>
/// JSON as saved games hold it: that of the wire, but a key that this build doesn't know stays with its record and is written again.
/// So whoever goes back to an older build for a day, or plays with two of them, loses nothing that the newer one has stored.
/// </summary>
public static class StoredJson
{
    // Beside the records and not in them, as the wire has no use for them.
    static readonly ConditionalWeakTable<object, Dictionary<string, JsonElement>> unknownKeys = [];

    static readonly JsonSerializerOptions options = new(WireJson.Options)
    {
        TypeInfoResolver = WireJson.Options.TypeInfoResolver?.WithAddedModifier(KeepUnknownKeys),
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);

    /// <exception cref="JsonException">The text is not a record of this type.</exception>
    public static T Read<T>(string json) =>
        JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException($"Expected a {typeof(T).Name}, but found null.");

    static void KeepUnknownKeys(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var unknown = type.CreateJsonPropertyInfo(typeof(Dictionary<string, JsonElement>), "unknown keys");
        unknown.IsExtensionData = true;
        unknown.Get = record => unknownKeys.TryGetValue(record, out var keys) ? keys : null;
        unknown.Set = (record, keys) =>
        {
            if (keys is Dictionary<string, JsonElement> own) unknownKeys.AddOrUpdate(record, own);
        };
        type.Properties.Add(unknown);
    }
}
