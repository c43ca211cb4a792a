using System.Text;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.Server;

/// <summary>The files that the game downloads: bundles, web pictures, the text table with its listing, and content/pages.</summary>
sealed class FileStore(ServerSettings settings, string address)
{
    public const string Root = "/store/";

    const string ArticleRoot = "/article/show/v2/";
    const string TextTable = $"{TextTableFile.FolderName}/{TextTableFile.SourceName}";

    string TextSource => Path.Combine(settings.ContentFolder, TextTableFile.SourceName);

    string WebFolder => Path.Combine(settings.PackedFolder, "web");

    string BundleFolder => Path.Combine(settings.PackedFolder, "store");

    /// <summary>Rises when the texts or the packed files change: it is the minute in which the newest was written.</summary>
    public int Version
    {
        get
        {
            string[] files =
            [
                TextSource, Path.Combine(BundleFolder, AssetBundleHash.FileName),
                .. Directory.GetFiles(WebFolder, "*", SearchOption.AllDirectories),
            ];
            return (int)(files.Max(File.GetLastWriteTimeUtc) - DateTime.UnixEpoch).TotalMinutes;
        }
    }

    public static bool Serves(string path) => path.StartsWith(Root, StringComparison.Ordinal) || IsArticle(path);

    public Reply? Find(string path, HttpRequest request) => NameOf(path) switch
    {
        StoreListing.Path => Reply.Json(List(request.Query[StoreListing.PrefixParameter].ToString()).ToUtf8()),
        TextTable => new Reply("text/csv", Encoding.UTF8.GetBytes(TextTableFile.FromSource(File.ReadAllText(TextSource)))),
        var name => BundleName.IsSafe(name) && FileOf(name) is var file && File.Exists(file) ? Read(file, request) : null,
    };

    static bool IsArticle(string path) => path.StartsWith(ArticleRoot, StringComparison.Ordinal);

    // An article has its address on the game server, but is a page like any other, and the same for every reader.
    static string NameOf(string path) => IsArticle(path) ? $"pages/articles/{path[ArticleRoot.Length..]}.html" : path[Root.Length..];

    // There is one set of bundles, whichever version is asked for.
    string FileOf(string name) => name.Split('/', 4) switch
    {
        ["assets", _, BundleStore.PlatformFolder, var bundle] => Path.Combine(BundleFolder, bundle),
        ["pages", ..] => Path.Combine(settings.ContentFolder, name),
        _ => Path.Combine(WebFolder, name.ToLowerInvariant()),
    };

    StoreListing List(string prefix) => new(TextTable.StartsWith(prefix, StringComparison.Ordinal)
        ? [new StoreObject(TextTable, File.GetLastWriteTimeUtc(TextSource), address + Root + TextTable)]
        : []);

    static Reply Read(string file, HttpRequest request) => Path.GetExtension(file) switch
    {
        ".png" => new("image/png", File.OpenRead(file)),
        ".html" => new("text/html; charset=utf-8", Encoding.UTF8.GetBytes(PageLanguage.Choose(File.ReadAllText(file), request))),
        _ => new("application/octet-stream", File.OpenRead(file)),
    };
}
