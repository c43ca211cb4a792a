using System.Text.Json;
using System.Text.Json.Serialization;

namespace Turnkey;

/// <summary>JSON as JavaScript writes it: compact, in the order of declaration, with nulls.</summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(ApiKeyStamper.TurnkeyStamp))]
[JsonSerializable(typeof(Crypto.HpkeBundlePayload))]
[JsonSerializable(typeof(Http.WhoamiRequestBody))]
[JsonSerializable(typeof(Http.InitImportPrivateKeyRequestBody))]
[JsonSerializable(typeof(Http.ImportPrivateKeyRequestBody))]
[JsonSerializable(typeof(Http.ExportPrivateKeyRequestBody))]
[JsonSerializable(typeof(Http.ExportWalletAccountRequestBody))]
sealed partial class TurnkeyJsonContext : JsonSerializerContext
{
    static TurnkeyJsonContext JsCompatible => field ??= new TurnkeyJsonContext(JsCompatibleOptions);

    static JsonSerializerOptions JsCompatibleOptions =>
        new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase, Encoder = new JsCompatibleEncoder() };

    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), JsCompatible);
}
