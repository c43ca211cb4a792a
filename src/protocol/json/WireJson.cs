using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quillmoor.Protocol;

/// <summary>
/// JSON as client and server speak it: public fields under their own names, inherited ones first, enumerations as numbers.
/// An unknown key is ignored. A missing one leaves the field at its default, and so does null for a text, list or record.
/// </summary>
public static class WireJson
{
    public static JsonSerializerOptions Options { get; } = CreateOptions();

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    public static byte[] WriteBytes(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Options);

    /// <exception cref="JsonException">The text is not a record of this type.</exception>
    public static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options) ?? throw NoRecord<T>();

    /// <inheritdoc cref="Read{T}(string)"/>
    public static T Read<T>(ReadOnlySpan<byte> utf8Json) => JsonSerializer.Deserialize<T>(utf8Json, Options) ?? throw NoRecord<T>();

    /// <summary>A copy that shares nothing with the original.</summary>
    public static T Copy<T>(T record) where T : class => CopyAs<T>(record);

    /// <summary>A record of another type, with the fields that bear the same name in both.</summary>
    public static T CopyAs<T>(object record) where T : class => Read<T>(WriteBytes(record));

    static JsonException NoRecord<T>() => new($"Expected a {typeof(T).Name}, but found null.");

    static JsonSerializerOptions CreateOptions()
    {
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
            // The text never lands in a web page, and escaped Japanese would be twice as long.
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            TypeInfoResolver = new RecordFields(),
        };
        options.MakeReadOnly();
        return options;
    }
}
