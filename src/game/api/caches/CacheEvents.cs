namespace Quillmoor.Api;

/// <summary>Tells overlays that outlive a screen what has changed in the caches. Listeners stay when the caches are cleared.</summary>
public sealed class CacheEvents : Singleton<CacheEvents>
{
    public Action? UserChanged;

    /// <summary>
    /// The server has refused what these caches allow, so another device may have changed something; or a late answer has written
    /// older rows into them.
    /// </summary>
    public Action? Doubted;

    /// <summary>
    /// Counts how often pages have to show anew what the player owns: another device or the time has changed some of it, and the game
    /// has learned that.
    /// </summary>
    public int Refetches { get; set; }

    /// <summary>How often all that the player owns has been fetched again.</summary>
    public int WholeRefetches { get; set; }
}
