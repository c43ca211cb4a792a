namespace Quillmoor.UI;

/// <summary>
/// The pictures that come with the program, each read when it is first asked for. One that is missing, or could not be read, is looked for
/// each time.
/// </summary>
public sealed class BuiltInPictures : Singleton<BuiltInPictures>, ISpriteSource
{
    const int LargePixels = 512 * 512;

    // Icons stay for good. A backdrop is kept only while something shows it.
    readonly Dictionary<string, Sprite> small = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, WeakReference<Sprite>> large = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Task<Sprite?>> readAhead = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Has another thread decode a picture that is about to be asked for. Before there is a screen, it comes at half its size.</summary>
    /// <param name="pixelsPerUnit">If it is given, the picture is also scaled for a screen that shows it at its own size.</param>
    public void ReadAhead([PictureName] string name, float? pixelsPerUnit = null)
    {
        bool isHalfEnough = SparingPictures.IsHalfEnough();
        readAhead[name] = Task.Run(() => Read(Pictures.Tidy(name), isHalfEnough, pixelsPerUnit));
    }

    public Sprite? Find([PictureName] string name)
    {
        // First, as it may take the place of one that came at half its size.
        if (readAhead.Remove(name, out var reading)) return Keep(name, reading.GetAwaiter().GetResult());
        if (small.TryGetValue(name, out var sprite)) return sprite;
        if (large.TryGetValue(name, out var kept) && kept.TryGetTarget(out sprite)) return sprite;
        return Keep(name, Read(Pictures.Tidy(name), SparingPictures.IsHalfEnough()));
    }

    Sprite? Keep(string name, Sprite? sprite)
    {
        if (sprite is null) return null;
        if (sprite.PixelSize.X * sprite.PixelSize.Y > LargePixels) large[name] = new(sprite);
        else small[name] = sprite;
        return sprite;
    }

    static Sprite? Read(string name, bool isHalfEnough, float? pixelsPerUnit = null)
    {
        if (name == "") return null;
        var half = isHalfEnough ? FileOf(name + PictureFolders.HalfSize) : default;
        var sprite = Sprite.TryDecodeSparingly(FileOf(name), name, pixelsPerUnit, half);
        if (sprite is null) Log.MissingContent($"The built-in picture '{name}' is missing or broken.");
        return sprite;
    }

    static PictureFile FileOf(string name) => Pictures.PackedFile(name) is { } file && File.Exists(file) ? new(file) : default;
}
