using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmoor.Protocol;

/// <summary>The envelope around every answer of the game server. The field names are the keys on the wire.</summary>
public sealed class ApiResponse
{
    /// <summary>The answer itself, as <see cref="ResponseContent"/> seals it; empty when there is none.</summary>
    public string? content = "";
    public int status;
    /// <summary>An <see cref="ErrorType"/>, when the status is not success.</summary>
    public int type;
    /// <summary>A <see cref="ServerErrorCode"/>, or any code that the text table has a row for.</summary>
    public int code;
    public string? message = "";
    public int masterDataLatestId;

    /// <summary>Null when the body holds no envelope at all.</summary>
    /// <exception cref="JsonException">The body is not an envelope.</exception>
    public static ApiResponse? Parse(ReadOnlySpan<byte> body) => JsonSerializer.Deserialize(body, EnvelopeJson.Default.ApiResponse);

    public byte[] ToUtf8() => JsonSerializer.SerializeToUtf8Bytes(this, EnvelopeJson.Default.ApiResponse);
}

/// <summary>Reads and writes the envelope without reflection.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ApiResponse))]
sealed partial class EnvelopeJson : JsonSerializerContext;
