/*
 * Turns a picture into its pack entries, chosen by its folder. EntriesOf yields the full size for
 * each shelf that fits, then smaller versions for some folders; the drafts are lazy, so no stroke
 * is recorded until one is asked for its value.
 */
namespace Quillmoor.Art;

/// <summary>Where a picture goes follows from its folder.</summary>
static class Shelving
{
    static readonly HashSet<string> OnTheWeb = ["news", "quests"];

    public static IEnumerable<PackEntry> EntriesOf(Picture picture)
    {
        // The shelves share this draft, so a picture that is both bundled and on the web is
        // recorded once.
        var draft = new Lazy<IDraft>(() => new PictureDraft(picture));
        bool bundled = PictureFolders.IsBundled(picture.Folder), onTheWeb = OnTheWeb.Contains(picture.Folder);
        if (bundled) yield return new PackEntry(Shelf.Bundle, PictureFolders.BundlePrefix + picture.Name, draft);
        if (onTheWeb) yield return new PackEntry(Shelf.Web, picture.Name + ".png", draft);
        if (!bundled && !onTheWeb) yield return new PackEntry(Shelf.Builtin, picture.Name + ".png", draft);
        if (PictureFolders.IsShownInTexts(picture.Folder))
        {
            // A picture 200 wide comes out 100 pixels wide here, against 400 at full size.
            var small = new Lazy<IDraft>(() => new PictureDraft(picture, pixelsPerUnit: 0.5));
            yield return new PackEntry(Shelf.Builtin, $"{PictureFolders.InTexts}{picture.Name}.png", small);
        }

        if (picture.Folder is "lands" || picture.Folder.StartsWith("title", StringComparison.Ordinal))
        {
            // Most screens need no more, and this has a quarter of the pixels to decode.
            var half = new Lazy<IDraft>(() => new PictureDraft(picture, pixelsPerUnit: 1));
            yield return new PackEntry(Shelf.Builtin, $"{picture.Name}{PictureFolders.HalfSize}.png", half);
        }
    }
}
