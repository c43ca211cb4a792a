using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Api;

/// <summary>
/// The pictures of news and notices, kept on the disk after their first download until nobody has looked for a while. Each file is a picture as
/// it came, which any program can open.
/// </summary>
public static class LocalTextureCache
{
    const string FolderName = "web_img_cache", CacheVersion = "v1", Ext = ".bin";

    public static string RootDir => Path.Combine(Stage.Current.Platform.Folders.Data, FolderName, CacheVersion);

    /// <summary>A saved game may come from a stranger: what its links lead to is not ours to delete.</summary>
    static bool LeadsElsewhere => new DirectoryInfo(RootDir) is var folder && (folder.LinkTarget ?? folder.Parent?.LinkTarget) is not null;

    public static string PathForUrl(string url) =>
        Path.Combine(RootDir, Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(Lasting(url)))) + Ext);

    public static bool TryGetFilePath(string url, out string filePath) => File.Exists(filePath = PathForUrl(url));

    public static IEnumerator GetTexture(string? url, Action<Sprite>? onSuccess, Action<string>? onError = null, int timeoutSec = 15)
    {
        if (string.IsNullOrEmpty(url)) onError.SafeInvoke("url is null/empty");
        else
        {
            bool isKept = TryGetFilePath(url, out string path);
            if (isKept) yield return LoadFromFile(path, onSuccess, _ => isKept = false);
            if (!isKept) yield return Download(url, onSuccess, onError, timeoutSec);
        }
    }

    public static IEnumerator LoadFromFile(string filePath, Action<Sprite>? onSuccess, Action<string>? onError = null)
    {
        var now = Time.UtcNow;
        return Report(() => Read(filePath, now), onSuccess, onError);
    }

    /// <summary>The age of a picture counts from when it was last shown.</summary>
    public static void DeleteByTTL(TimeSpan maxAge)
    {
        if (LeadsElsewhere) return;
        var oldest = Time.UtcNow - maxAge;
        string[] files = [];
        Failure(() => files = Directory.GetFiles(RootDir, "*" + Ext));
        foreach (string file in files.Where(file => File.GetLastWriteTimeUtc(file) < oldest)) Failure(() => File.Delete(file));
    }

    public static void DeleteAll()
    {
        if (Directory.Exists(RootDir) && !LeadsElsewhere && Failure(() => Directory.Delete(RootDir, recursive: true)) is { } reason)
            Log.Warning($"Cache clear failed: {reason}");
    }

    /// <summary>The game's own server has another port at each start.</summary>
    static string Lasting(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.IsLoopback
        ? address.GetComponents(UriComponents.PathAndQuery, UriFormat.UriEscaped)
        : url;

    static IEnumerator Download(string url, Action<Sprite>? onSuccess, Action<string>? onError, int timeoutSec)
    {
        using var download = new WebExchange(new WebMessage(url), Time.MachineUtcNow.AddSeconds(timeoutSec));
        yield return download;

        var (path, now) = (PathForUrl(url), Time.UtcNow);
        if (download.Result != WebResult.Success) onError.SafeInvoke($"{download.Error} ({download.ResponseCode})");
        else yield return Report(() => Store(path, download.Body, now), onSuccess, onError);
    }

    static IEnumerator Report(Func<Outcome> work, Action<Sprite>? onSuccess, Action<string>? onError)
    {
        var job = Job.Run(work);
        yield return job;
        if (job.Result.Picture is { } picture) onSuccess.SafeInvoke(picture);
        else onError.SafeInvoke(job.Result.Error);
    }

    static Outcome Store(string path, byte[] body, DateTime now)
    {
        if (body.Length == 0) return new(Error: "downloaded data is empty");
        if (DecodedPictures.TryDecode(body) is not { } picture) return new(Error: "Texture LoadImage failed");

        if (Failure(() => SafeFile.Write(path, body)) is { } reason) Log.Warning($"Cache write failed: {reason}");
        Failure(() => File.SetLastWriteTimeUtc(path, now));
        return new(picture);
    }

    static Outcome Read(string path, DateTime now)
    {
        byte[] file = [];
        if (Failure(() => file = File.ReadAllBytes(path)) is { } reason) return new(Error: $"File read failed: {reason}");
        if (DecodedPictures.TryDecode(file) is { } picture)
        {
            Failure(() => File.SetLastWriteTimeUtc(path, now));
            return new(picture);
        }

        // Left in place it would fail for ever; this way the next look downloads it again.
        Failure(() => File.Delete(path));
        return new(Error: file.Length == 0 ? "cache file is empty" : "Texture LoadImage failed (from cache)");
    }

    /// <summary>Why the disk has refused; null if it has not.</summary>
    static string? Failure(Action onDisk)
    {
        try
        {
            onDisk();
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }

    sealed record Outcome(Sprite? Picture = null, string Error = "");
}
