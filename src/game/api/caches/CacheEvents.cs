namespace Quillmoor.Api;

/// <summary>Tells overlays that outlive a screen what has changed in the caches. Listeners stay when the caches are cleared.</summary>
public sealed class CacheEvents : Singleton<CacheEvents>
{
    public Action? UserChanged;

    /// <summary>The server has refused what the player could pay by these caches: another device has spent it.</summary>
    public Action? PlayerIsPoorer;
}
