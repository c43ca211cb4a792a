using HalvikInc.Nimbrel.Sdk.Utils;
using Microsoft.Extensions.Logging;

namespace HalvikInc.Nimbrel.Sdk;

/// <summary>Key and address are required. Without the rest, the client stores in memory, shares one connection and logs nothing.</summary>
public sealed class NimbrelClientOptions
{
    public string? ProjectApiKey { get; set; }
    public string? ApiUrl { get; set; }
    public IStorage? Storage { get; set; }
    public INimbrelHttpClient? HttpClient { get; set; }
    public ILoggerFactory? LoggerFactory { get; set; }
}
