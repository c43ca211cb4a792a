using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>The door to this room: turns the recipes of a content folder into the pack, or into contact sheets.</summary>
public sealed class Studio
{
    readonly Catalogue catalogue;
    readonly string recipes;

    /// <exception cref="TableException">A recipe has a mistake.</exception>
    public Studio(string contentFolder)
    {
        SKGraphics.Init();
        catalogue = new Catalogue(contentFolder);
        recipes = Path.Combine(contentFolder, "recipes");
    }

    /// <summary>All that the pack holds.</summary>
    IEnumerable<PackEntry> Entries =>
    [
        // The music takes longest, so it is begun first.
        .. SoundDraft.Entries(recipes),
        .. catalogue.Pictures.SelectMany(Shelving.EntriesOf),
        .. TextDraft.Bundles(Path.Combine(recipes, "timelines"), "Skills"),
    ];

    /// <summary>The files of the pack that hold a picture.</summary>
    public IReadOnlySet<string> Pictures => catalogue.Pictures.SelectMany(Shelving.EntriesOf).Select(entry => entry.File).ToHashSet();

    public PackReport Pack(string folder, string? cacheFolder = null) =>
        new Packer(folder, string.IsNullOrEmpty(cacheFolder) ? null : new DraftCache(cacheFolder)).Pack([.. Entries]);

    /// <summary>Writes sheets of the pictures whose names begin in one of the given ways, or of all, and tells their files.</summary>
    public IReadOnlyList<string> WriteSheets(string folder, IReadOnlyList<string> beginnings)
    {
        var sheets = new ContactSheets(catalogue.Lettering);
        var pages = catalogue.Pictures.Concat(catalogue.Studies)
            .Where(picture => beginnings.Count == 0 || beginnings.Any(start => picture.Name.StartsWith(start, StringComparison.Ordinal)))
            .GroupBy(picture => picture.Folder)
            .SelectMany(group => sheets.Of(group.Key.Replace('/', '-'), [.. group]))
            .ToDictionary(page => Path.Combine(folder, page.Name + ".png"));
        Directory.CreateDirectory(folder);
        Parallel.ForEach(pages, page => File.WriteAllBytes(page.Key, new PictureDraft(page.Value, pixelsPerUnit: 1).Make()));
        return [.. pages.Keys];
    }
}
