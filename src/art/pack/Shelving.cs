namespace Quillmoor.Art;

/// <summary>Where a picture goes follows from its folder.</summary>
static class Shelving
{
    /// <summary>Packed at half their size too: a quarter of the pixels to decode, where time or memory is short.</summary>
    static readonly HashSet<string> PackedTwice = ["title/special", "title/scene", "title/logo_en", "title/logo_ja", "lands/home"];

    static readonly HashSet<string> OnTheWeb = ["news", "quests"];

    public static IEnumerable<PackEntry> EntriesOf(Picture picture)
    {
        var draft = new Lazy<IDraft>(() => new PictureDraft(picture));
        bool bundled = PictureFolders.IsBundled(picture.Folder), onTheWeb = OnTheWeb.Contains(picture.Folder);
        if (bundled) yield return new PackEntry(Shelf.Bundle, PictureFolders.BundlePrefix + picture.Name, draft);
        if (onTheWeb) yield return new PackEntry(Shelf.Web, picture.Name + ".png", draft);
        if (!bundled && !onTheWeb) yield return new PackEntry(Shelf.Builtin, picture.Name + ".png", draft);
        if (PackedTwice.Contains(picture.Name))
        {
            var half = new Lazy<IDraft>(() => new PictureDraft(picture, pixelsPerUnit: 1));
            yield return new PackEntry(Shelf.Builtin, $"{picture.Name}{PictureFolders.HalfSize}.png", half);
        }
    }
}
