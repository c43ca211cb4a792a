using System.Text.Json;
using HalvikInc.Nimbrel.Sdk.Models;

namespace HalvikInc.Nimbrel.Sdk.Utils;

/// <summary>Reads the service's answers, also for an <see cref="INimbrelHttpClient"/> of one's own.</summary>
public static class NimbrelResponseJson
{
    public static TResponse? Deserialize<TResponse>(string body) => JsonSerializer.Deserialize(body, NimbrelJsonContext.Find<TResponse>());
}
