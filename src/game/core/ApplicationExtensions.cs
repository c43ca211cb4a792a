namespace Quillmoor.Core;

public static class ApplicationExtensions
{
    /// <summary>
    /// Shows a web page in the player's browser. Links come from the server, and a desktop would also start programs: only http(s) passes.
    /// </summary>
    public static void OpenURL(string? url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            Stage.Current.Platform.OpenLink(address);
        else Log.Warning($"'{url}' is no web address and is not opened.");
    }
}
