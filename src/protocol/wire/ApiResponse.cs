using System.Text.Encodings.Web;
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
    public static ApiResponse? Parse(ReadOnlySpan<byte> body) => JsonSerializer.Deserialize(body, EnvelopeJson.Plain.ApiResponse);

    public byte[] ToUtf8() => JsonSerializer.SerializeToUtf8Bytes(this, EnvelopeJson.Plain.ApiResponse);
}

/// <summary>Reads and writes the envelope without reflection.</summary>
[JsonSerializable(typeof(ApiResponse))]
sealed partial class EnvelopeJson : JsonSerializerContext
{
    /// <summary>Leaves the pluses of Base64 as they are. To escape one, the writer would take room for six times the text.</summary>
    public static EnvelopeJson Plain { get; } =
        new(new JsonSerializerOptions { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
}
