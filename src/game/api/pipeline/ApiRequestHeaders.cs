/*
 * Lists the name and value pairs that ApiMessage.ToHttp spreads into an array for each attempt, so
 * settings, hash and token flag are read anew each time.
 */
namespace Quillmoor.Api;

/// <summary>The headers that every call carries.</summary>
static class ApiRequestHeaders
{
    public static IEnumerable<(string, string)> Of(ApiBase api, string token, string deviceId, bool isRepeat)
    {
        var settings = GameSettings.Current;
        yield return (ApiHeaders.BundleId, settings.BundleId);
        yield return (ApiHeaders.IsProductionBuild, "false");
        yield return (ApiHeaders.Environment, ApiEnvironmentResolver.ToWireValue(ApiEnvironmentResolver.Current));
        yield return (ApiHeaders.IsEngineEditor, "false");
        yield return (ApiHeaders.ContentType, "application/json");
        yield return (ApiHeaders.AppVersion, VersionManager.AppVersion);
        yield return (ApiHeaders.DeviceUniqueId, deviceId);
        yield return (ApiHeaders.OsType, "2");
        // False only on the first attempt of a plain run; a flagged run says true from its first
        // attempt.
        yield return (ApiHeaders.RetryFlag, isRepeat ? "true" : "false");
        yield return (ApiHeaders.EncryptResponse, "1");
        yield return (ApiHeaders.IsInternational, settings.IsInternational ? "true" : "false");
        if (api.Declaration.Authrized) yield return (ApiHeaders.Authorization, ApiHeaders.BearerPrefix + token);
        // Repeated attempts carry the same hash; ApiCall.Deliver renews it before asking again for
        // an answer it dropped.
        yield return (ApiHeaders.Hash, api.Hash);
    }
}
