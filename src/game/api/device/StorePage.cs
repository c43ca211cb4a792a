namespace Quillmoor.Api;

/// <summary>The game's page in the store that it came from.</summary>
public static class StorePage
{
    /// <summary>Whether the game is in a store, and so has a place for reviews.</summary>
    public static bool Exists => PublicLink != "";

    /// <summary>For other people to follow, so never an address on this machine. Empty if the game is in no store.</summary>
    public static string PublicLink => GameSettings.Current.StorePageUrl ?? "";

    public static void Open() =>
        ApplicationExtensions.OpenURL(GameSettings.Current.StorePageUrl ?? NetworkManager.Instance.Asset + "pages/store.html");
}
