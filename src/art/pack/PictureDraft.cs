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

    /// <summary>One filter and light compression: several times faster than the default, for files a little larger.</summary>
    static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Up, zLibLevel: 3);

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
        Fingerprint = Convert.ToHexString(SHA256.HashData(written.AsSpan()), 0, 16);
    }

    public AssetKind Kind => AssetKind.Picture;

    public string Fingerprint { get; }

    public byte[] Make()
    {
        using var surface = SKSurface.Create(size);
        surface.Canvas.DrawPicture(strokes);
        using var pixels = surface.PeekPixels();
        using var png = pixels.Encode(Quick) ?? throw new InvalidOperationException("A picture could not be written as PNG.");
        return png.ToArray();
    }
}
