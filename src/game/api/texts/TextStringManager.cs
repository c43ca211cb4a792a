using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>The short way to a text in the player's language.</summary>
public static class Texts
{
    /// <inheritdoc cref="TextStringManager.GetText(string, string?)"/>
    public static string Get([TextKey] string tag, string? message = null) => TextStringManager.Instance.GetText(tag, message);

    /// <summary>A text with its {0}, {1} … filled in.</summary>
    public static string Format([TextKey] string tag, params ReadOnlySpan<object?> values) =>
        string.Format(Get(tag), values);
}

/// <summary>All texts of the game by their tags: those that came with the program, until the file store's table replaces them.</summary>
public sealed partial class TextStringManager : Singleton<TextStringManager>, IFrameSystem
{
    const string ERROR_TAG = "ERROR_MESSAGE";

    readonly Dictionary<string, TextData> texts = [];
    LanguageType lastLanguage = PlayerLanguage.Current;

    public TextStringManager()
    {
        string shipped = Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", TextTableFile.SourceName);
        if (File.Exists(shipped)) Read(shipped);
    }

    /// <summary>Raised when a new table is in use, and within a frame of a change of language.</summary>
    public event Action? Changed;

    /// <summary>Whether a load has ended, however it went.</summary>
    public bool IsLoaded { get; private set; }

    Phase IFrameSystem.Phase => Phase.Motion;

    /// <summary>Takes the texts of a table as designers write it.</summary>
    public void Read(string source) => Take(TextTableFile.ReadTexts(File.ReadAllText(source)));

    public bool Has(string tag) => texts.ContainsKey(tag);

    /// <summary>Whether the tag has a text in that language that is not empty.</summary>
    public bool Has(string tag, LanguageType language) => Has(tag) && GetText(tag, (int)language).Length > 0;

    /// <summary>The text in the player's language, with the message in place of every &lt;Message&gt;.</summary>
    public string GetText([TextKey] string tag, string? message = null) => GetText(tag, (int)PlayerLanguage.Current, message);

    /// <summary>A tag that the table lacks is logged, and shown as it is.</summary>
    public string GetText([TextKey] string tag, int language, string? message = null)
    {
        if (texts.TryGetValue(tag, out var row)) return ReplaceMessage(language == (int)LanguageType.Ja ? row.Ja : row.En, message);
        Log.MissingContent($"TextStringManager: Key [{tag}] not found.");
        return tag;
    }

    public static string ReplaceMessage(string text, string? message) => message is null ? text : text.Replace("<Message>", message);

    [UnusedByGame]
    public static string NewLineAdjustment(string text, string[] separators) =>
        string.Join('\n', text.Split(separators, StringSplitOptions.None));

    /// <summary>Fetches the newest table of the file store. Whatever goes wrong, the texts in use stay.</summary>
    /// <param name="successCallback">Runs when a new table is in use.</param>
    /// <param name="isReload">The player is in the middle of the game, and is not told of a failure.</param>
    public IEnumerator Load(Action? successCallback = null, bool isReload = false)
    {
        using var listing = new WebExchange(
            $"{NetworkManager.Instance.Asset}{StoreListing.Path}?{StoreListing.PrefixParameter}={TextTableFile.FolderName}");
        yield return listing;

        if (NewestFile(listing) is { } file)
        {
            Log.Info($"Load language text from {NetworkManager.Instance.BucketName}/{file.name}");
            yield return FileDownloader.Download(file.mediaLink, OnDownloaded, isReload);
        }
        else if (!isReload)
        {
            FileDownloader.Uncover();
        }
        IsLoaded = true;

        void OnDownloaded(StatusCode status, byte[]? table)
        {
            if (status == StatusCode.Success && Take(TextTableFile.Read(Encoding.UTF8.GetString(table ?? []))))
                successCallback.SafeInvoke();
        }
    }

    void IFrameSystem.Step()
    {
        if (lastLanguage == PlayerLanguage.Current) return;
        lastLanguage = PlayerLanguage.Current;
        Changed.SafeInvoke();
    }

    static StoreObject? NewestFile(WebExchange listing)
    {
        try
        {
            if (listing.Result == WebResult.Success) return StoreListing.Parse(listing.Body).Newest();
            Log.Warning($"The file store does not list its texts: {listing.Error}");
        }
        catch (JsonException error)
        {
            Log.Warning($"The file store's list of texts can't be read: {error.Message}");
        }
        return null;
    }

    /// <summary>False for a file without a row, such as a proxy's error page: that must not leave the game speechless.</summary>
    bool Take(IEnumerable<TextData> table)
    {
        var app = VersionManager.GetVersion();
        var rows = table
            .Select(row => row with { Version = row.Version ?? app })
            .Where(row => row.Version <= app)
            .ToList();
        if (rows.Count == 0) return false;

        texts.Clear();
        rows.ForEach(Add);
        Changed.SafeInvoke();
        return true;
    }

    void Add(TextData row)
    {
        if (!texts.TryGetValue(row.Tag, out var held) || row.Version > held.Version) texts[row.Tag] = row;
        if (row.Tag.Contains(ERROR_TAG) && int.TryParse(row.Tag.Replace(ERROR_TAG, ""), CultureInfo.InvariantCulture, out int code))
            ErrorMessageManager.Instance.AddErrorTag(row.Tag, code);
    }
}
