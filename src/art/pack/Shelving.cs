namespace Quillmoor.Art;

/// <summary>Where a picture goes follows from its folder.</summary>
static class Shelving
{
    /// <summary>What tables name is downloaded; the game's own furniture is built in.</summary>
    static readonly HashSet<string> Bundled =
    [
        "background", "banners", "dungeons", "eggs", "evolutionitems", "gacha", "icons/monsters", "icons/stars", "interactivetutorials",
        "items", "loginbonus", "monsters", "presents", "pvp", "quest", "quests", "quill", "skill", "stars", "stories", "tickets", "tutorial",
    ];

    static readonly HashSet<string> OnTheWeb = ["news", "quests"];

    public static IEnumerable<PackEntry> EntriesOf(Picture picture)
    {
        var draft = new Lazy<IDraft>(() => new PictureDraft(picture));
        bool bundled = Bundled.Contains(picture.Folder), onTheWeb = OnTheWeb.Contains(picture.Folder);
        if (bundled) yield return new PackEntry(Shelf.Bundle, "sprites/" + picture.Name, draft);
        if (onTheWeb) yield return new PackEntry(Shelf.Web, picture.Name + ".png", draft);
        if (!bundled && !onTheWeb) yield return new PackEntry(Shelf.Builtin, picture.Name + ".png", draft);
    }
}
