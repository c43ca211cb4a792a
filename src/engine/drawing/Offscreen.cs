using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Draws into a new picture instead of the screen.</summary>
static class Offscreen
{
    public static SKImage Render(int width, int height, Action<SKCanvas> draw, bool isOpaque = false)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        using (var sheet = new SKCanvas(bitmap))
        {
            sheet.Clear();
            draw(sheet);
        }
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
