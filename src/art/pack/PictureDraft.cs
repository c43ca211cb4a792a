using System.Security.Cryptography;
using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>
/// The recorded strokes of a picture. They are its fingerprint, so whatever changes in code or recipes,
/// just the pictures that would look different are drawn again.
/// </summary>
sealed class PictureDraft : IDraft
{
    public const int PixelsPerUnit = 2;

    /// <summary>Two filters and light compression: several times faster than the default, for files a little larger.</summary>
    static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, zLibLevel: 4);

    /// <summary>Counts up when the same strokes are to give another file.</summary>
    const int Edition = 2;

    readonly SKPicture strokes;
    readonly SKImageInfo size;

    public PictureDraft(Picture picture, double pixelsPerUnit = PixelsPerUnit)
    {
        size = new SKImageInfo((int)(picture.Width * pixelsPerUnit), (int)(picture.Height * pixelsPerUnit), SKColorType.Bgra8888);
        var inUnits = Pen.Record(SKRect.Create((float)picture.Width, (float)picture.Height), picture.Draw);
        strokes = Pen.Record(size.Rect, pen =>
        {
            using (pen.At(0, 0, pixelsPerUnit)) pen.Replay(inUnits);
        });
        using var written = strokes.Serialize();
        Fingerprint = $"{Convert.ToHexString(SHA256.HashData(written.AsSpan()), 0, 16)}{Edition}";
    }

    public AssetKind Kind => AssetKind.Picture;

    public string Fingerprint { get; }

    public byte[] Make()
    {
        using var surface = SKSurface.Create(size);
        surface.Canvas.DrawPicture(strokes);
        using var drawn = surface.PeekPixels();
        // A file without transparency makes a backdrop that is copied instead of mixed with what lies under it.
        using var pixels = drawn.WithAlphaType(drawn.ComputeIsOpaque() ? SKAlphaType.Opaque : SKAlphaType.Premul);
        using var png = pixels.Encode(Quick) ?? throw new InvalidOperationException("A picture could not be written as PNG.");
        return png.ToArray();
    }
}
