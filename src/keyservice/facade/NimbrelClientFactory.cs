using HalvikInc.Nimbrel.Sdk;
using Microsoft.Extensions.Logging;
using Nimbrel.Storage;

namespace Nimbrel.Adapter;

/// <summary>Builds a core client that stores, logs and comes back to the main thread by way of the engine.</summary>
static class NimbrelClientFactory
{
    public static (NimbrelClient Client, IStorage Store) Create(SdkOptions options, bool enableLogging, bool publishStorage)
    {
        MainThreadDispatcher.Capture();
        LegacySessionPurge.Run();

        var store = options.Storage ?? new InMemoryStorage();
        var client = NimbrelClient.Initialize(new NimbrelClientOptions
        {
            ApiUrl = options.ApiUrl,
            ProjectApiKey = options.ProjectApiKey,
            Storage = store,
            LoggerFactory = new EngineLoggerFactory(enableLogging ? EngineLoggerFactory.DefaultMinimumLevel() : LogLevel.Warning),
        });
        if (publishStorage) SessionStorageProvider.SetCurrent(store);
        return (client, store);
    }
}
