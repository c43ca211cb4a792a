using HalvikInc.Nimbrel.Sdk;

namespace Nimbrel.Storage;

/// <summary>Remembers which store the SDK was last given, for <see cref="Utils.SessionStorage"/>.</summary>
static class SessionStorageProvider
{
    static readonly Lock Gate = new();
    static IStorage? current;
    static bool published;

    public static IStorage Current { get { lock (Gate) return current ??= new InMemoryStorage(); } }

    public static bool IsPublished { get { lock (Gate) return published; } }

    public static void SetCurrent(IStorage store) => PublishAndReturnDisplaced(store);

    public static IStorage? PublishAndReturnDisplaced(IStorage store)
    {
        lock (Gate)
        {
            var displaced = published && current != store ? current : null;
            current = store;
            published = true;
            return displaced;
        }
    }

    public static void RequirePublished(string operation)
    {
        if (IsPublished) return;
        throw new InvalidOperationException(
            $"NimbrelSdk.Initialize() must be called before Nimbrel.Utils.SessionStorage.{operation}(). Before initialization the adapter "
            + "holds only a throwaway in-memory store, so this call would not reach the session your SdkOptions.Storage persists — it "
            + "would silently appear to succeed while the stored session survived.");
    }

    public static void ResetForTests()
    {
        lock (Gate)
        {
            current = null;
            published = false;
        }
    }
}
