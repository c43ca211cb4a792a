using System.Text.Json.Serialization;

namespace Quillmoor.Protocol;

/// <summary>Reads and writes the lists of the file store without reflection.</summary>
[JsonSerializable(typeof(AssetBundleHash.Stored))]
[JsonSerializable(typeof(Dictionary<string, string[]>), TypeInfoPropertyName = "Dependencies")]
[JsonSerializable(typeof(StoreListing))]
sealed partial class StoreJson : JsonSerializerContext;
