namespace Quillmoor.Core;

public static class ApplicationExtensions
{
    /// <summary>
    /// Shows a web page in the player's browser, or begins a mail. Links come from the server, and a desktop would also start programs:
    /// nothing else passes.
    /// </summary>
    public static void OpenURL(string? url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" or "mailto")
            Stage.Current.Platform.OpenLink(address);
        else Log.Warning($"'{url}' is no web or mail address and is not opened.");
    }
}
