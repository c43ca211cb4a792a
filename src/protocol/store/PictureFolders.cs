namespace Quillmoor.Protocol;

/// <summary>Which pictures are downloaded. What tables name is; the game's own furniture is built in.</summary>
public static class PictureFolders
{
    /// <summary>A bundled picture lies alone in the bundle of this beginning and its own name.</summary>
    public const string BundlePrefix = "sprites/";

    /// <summary>Ends the name of a built-in picture's second file, which has half its size.</summary>
    public const string HalfSize = "-small";

    /// <summary>Begins the name of the small copy that a text can show of a thing whose picture is downloaded.</summary>
    public const string InTexts = "in-texts/";

    static readonly HashSet<string> Bundled = new(StringComparer.OrdinalIgnoreCase)
    {
        "background", "banners", "blinks", "dungeons", "eggs", "evolutionitems", "gacha", "glares", "icons/monsters", "icons/stars",
        "interactivetutorials", "items", "joys", "loginbonus", "monsters", "presents", "pvp", "quest", "quests", "quill", "scowls", "shells",
        "skill", "stars", "stories", "tickets", "tutorial", "winces",
    };

    static readonly HashSet<string> Things = new(StringComparer.OrdinalIgnoreCase) { "evolutionitems", "items", "tickets" };

    public static bool IsBundled(string folder) => Bundled.Contains(folder);

    public static bool IsShownInTexts(string folder) => Things.Contains(folder);
}
