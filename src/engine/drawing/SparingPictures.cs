namespace Quillmoor.Engine;

/// <summary>The pictures that may go without their pixels, as they can be decoded again. Keeps none of them alive.</summary>
public static class SparingPictures
{
    const int FewestToSift = 256;

    static readonly Lock Gate = new();
    static readonly List<WeakReference<Sprite>> Known = [];
    static int countToSift = FewestToSift;

    /// <summary>Of the screen. 0 while nothing is drawn, which needs no pixels.</summary>
    internal static float PixelsPerUnit { get; set; }

    /// <summary>
    /// Has those that are read while nothing is drawn wait with decoding until something is. For a game that nobody may ever see;
    /// one that opens its window later would hold up its first frames.
    /// </summary>
    public static bool WaitUntilDrawn { get; set; }

    /// <summary>Whether a picture that is read now need not be decoded yet.</summary>
    public static bool CanWait => WaitUntilDrawn && PixelsPerUnit == 0;

    /// <summary>Whether the screen shows a picture at half its size or less, even when it is enlarged so much. Any thread may ask.</summary>
    public static bool IsHalfEnough(float zoom = 1) => zoom * PixelsPerUnit <= Sprite.ArtPixelsPerUnit / 2;

    /// <summary>
    /// Frees the pixels of all. For a game that nobody sees, which would scale none of them for the screen and so keep them for good.
    /// </summary>
    public static void FreePixels()
    {
        lock (Gate)
        {
            foreach (var each in Known)
                if (each.TryGetTarget(out var sprite)) sprite.SparePixels();
        }
    }

    internal static void Add(Sprite sprite)
    {
        lock (Gate)
        {
            if (Known.Count >= countToSift)
            {
                Known.RemoveAll(static each => !each.TryGetTarget(out _));
                countToSift = 2 * Known.Count + FewestToSift;
            }
            Known.Add(new(sprite));
        }
    }
}
