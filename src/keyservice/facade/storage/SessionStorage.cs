using HalvikInc.Nimbrel.Sdk.Models;
using Nimbrel.Storage;

namespace Nimbrel.Utils;

/// <summary>The stored session, for code that has no <see cref="NimbrelSdk"/> at hand. One must have been initialized.</summary>
public static class SessionStorage
{
    public static void Clear()
    {
        SessionStorageProvider.RequirePublished(nameof(Clear));
        SessionStorageProvider.Current.Delete(SessionData.StorageKey);
    }

    /// <summary>Whether there is one to read; not whether it still holds.</summary>
    public static bool HasSession()
    {
        SessionStorageProvider.RequirePublished(nameof(HasSession));
        return !string.IsNullOrEmpty(SessionStorageProvider.Current.Get(SessionData.StorageKey));
    }
}
