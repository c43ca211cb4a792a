using System.Security.Cryptography;

namespace Quillmoor.Protocol;

/// <summary>The names of the headers that every request carries, and what both sides derive from them.</summary>
public static class ApiHeaders
{
    public const string BundleId = "Bundle-Id";
    public const string IsProductionBuild = "Is-Production-Build";
    public const string Environment = "Environment";
    public const string IsEngineEditor = "Is-Engine-Editor";
    public const string ContentType = "Content-Type";
    public const string AppVersion = "App-Version";
    public const string DeviceUniqueId = "Device-Unique-Id";
    public const string OsType = "OS-Type";
    public const string RetryFlag = "Retry-Flag";
    public const string EncryptResponse = "Encrypt-Response";
    public const string IsInternational = "Is-International";
    public const string Authorization = "Authorization";
    public const string Hash = "Hash";

    public const string BearerPrefix = "Bearer ";

    /// <summary>Names one call through all its attempts, so that the server can tell a repetition from a new wish.</summary>
    public static string NewRequestHash() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>The token in an Authorization header; empty when there is none. HTTP strips the blank of a bare prefix.</summary>
    public static string BearerToken(string? authorization) =>
        authorization?.StartsWith(BearerPrefix, StringComparison.Ordinal) == true ? authorization[BearerPrefix.Length..] : "";

    /// <summary>The text under which an answer is sealed: the token that the request carried, else the device's id.</summary>
    public static string ContentKey(string bearerToken, string deviceId) => bearerToken.Length > 0 ? bearerToken : deviceId;
}
