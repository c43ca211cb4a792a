/*
 * Gives the JSON serializer generated metadata for the types that the client sends, receives or
 * stores. Names are written in camel case unless a type sets its own, as SessionJwtPayloadJson
 * does. Code that knows its type uses a property of Default, as SessionData.ToJson does, while
 * generic code can look its type up through Find. A new type needs its own JsonSerializable line
 * unless a listed type already leads to it through a property.
 */
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Turnkey;

namespace HalvikInc.Nimbrel.Sdk.Models;

/// <summary>Every type that goes to the service or into the store. Unlike in stamped bodies, nulls are left out.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(UserResponse))]
[JsonSerializable(typeof(AccountResponse))]
[JsonSerializable(typeof(AccountAddressResponse))]
[JsonSerializable(typeof(AccountSourceResponse))]
[JsonSerializable(typeof(ListAccountsResponse))]
[JsonSerializable(typeof(ListAccountAddressesResponse))]
[JsonSerializable(typeof(GetAddressDetailResponse))]
[JsonSerializable(typeof(UpdateAccountDisplayNameRequest))]
[JsonSerializable(typeof(UpdateAccountDisplayNameEnvelope))]
[JsonSerializable(typeof(InitOtpLoginRequest))]
[JsonSerializable(typeof(InitOtpLoginResponse))]
[JsonSerializable(typeof(CompleteOtpLoginRequest))]
[JsonSerializable(typeof(CompleteOtpLoginResponse))]
[JsonSerializable(typeof(CompleteOtpLoginResult))]
[JsonSerializable(typeof(KeyPair))]
[JsonSerializable(typeof(InitImportPrivateKeyRequest))]
[JsonSerializable(typeof(InitImportPrivateKeyResponse))]
[JsonSerializable(typeof(InitImportPrivateKeyResult))]
[JsonSerializable(typeof(CompleteImportPrivateKeyRequest))]
[JsonSerializable(typeof(CompleteImportPrivateKeyResponse))]
[JsonSerializable(typeof(CompleteImportPrivateKeyResult))]
[JsonSerializable(typeof(ExportPrivateKeyRequest))]
[JsonSerializable(typeof(ExportPrivateKeyResponse))]
[JsonSerializable(typeof(ExportPrivateKeyResult))]
[JsonSerializable(typeof(SessionData))]
[JsonSerializable(typeof(AuthenticatedData))]
[JsonSerializable(typeof(SessionJwtPayload))]
[JsonSerializable(typeof(SessionJwtPayloadJson))]
[JsonSerializable(typeof(Http.SignedRequest))]
[JsonSerializable(typeof(Http.Stamp))]
[JsonSerializable(typeof(Dictionary<string, object>))]
[JsonSerializable(typeof(string))]
[JsonSerializable(typeof(int))]
[JsonSerializable(typeof(long))]
[JsonSerializable(typeof(bool))]
[JsonSerializable(typeof(object))]
sealed partial class NimbrelJsonContext : JsonSerializerContext
{
    // GetTypeInfo gives null for an unknown type, and the error then names that type at the
    // lookup, before any JSON is read or written. The advice is joined on directly after the full
    // stop, so it should begin with a space: " Add it." gives "NimbrelJsonContext. Add it."
    public static JsonTypeInfo<T> Find<T>(string advice = "") =>
        Default.GetTypeInfo(typeof(T)) as JsonTypeInfo<T> ?? throw new NimbrelError(
            NimbrelErrorCode.InvalidArgument, $"Type {typeof(T).Name} is not registered in NimbrelJsonContext.{advice}");
}
