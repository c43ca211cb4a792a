using System.Security.Cryptography;

namespace Quillmoor.Api;

/// <summary>
/// Decodes a picture only if it is not in memory still. The collector doesn't see how large pixels are, and is in no hurry to free them:
/// without this, each battle of auto-play would leave another copy of its monsters behind.
/// </summary>
static class DecodedPictures
{
    // Of a battle, which has no time to decode the rest of a picture's pixels.
    const float LargestZoom = 4f / 3;

    // One at a time: decoded side by side, all pictures of a screen would have their full pixels at once.
    static readonly Lock Gate = new();

    // Keeps no picture alive. Found by content and never changed, they may be shared by all threads and stages.
    static readonly Dictionary<(string Digest, string Name), WeakReference<Sprite>> Known = [];

    /// <summary>Null if the bytes are no picture.</summary>
    public static Sprite? TryDecode(ReadOnlyMemory<byte> file, string name = "")
    {
        var key = (Convert.ToBase64String(SHA256.HashData(file.Span)), name);
        lock (Gate)
        {
            // One that has freed its pixels might have to be decoded in the middle of a frame. This thread has the time.
            if (Known.TryGetValue(key, out var earlier) && earlier.TryGetTarget(out var picture)
                && (picture.HasPixels || SparingPictures.CanWait)) return picture;

            picture = Sprite.TryDecodeSparingly(file, name, isHalfEnough: SparingPictures.IsHalfEnough(LargestZoom));
            if (picture is not null) Known[key] = new(picture);
            return picture;
        }
    }
}
