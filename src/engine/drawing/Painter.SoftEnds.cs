using SkiaSharp;

namespace Quillmoor.Engine;

// What reaches into the soft end of a list is painted in parts, so that only those few rows pay for a layer.
public sealed partial class Painter
{
    /// <summary>Keeps nothing of what lies at y 0, and all of what lies at y 1.</summary>
    readonly SKPaint fading = new()
    {
        BlendMode = SKBlendMode.DstIn,
        Shader = SKShader.CreateLinearGradient(default, new SKPoint(0, 1), [SKColors.Empty, SKColors.Black], SKShaderTileMode.Clamp),
    };

    void PaintSoftly(in DisplayList.Item item, SoftEnds ends)
    {
        if (BeginRows(item, ends.SolidTop, ends.SolidBottom))
        {
            PaintPlainly(item);
            EndClip();
        }
        PaintFading(item, ends.Top, ends.SolidTop);
        PaintFading(item, ends.Bottom, ends.SolidBottom);
    }

    void PaintFading(in DisplayList.Item item, float clear, float solid)
    {
        if (!BeginRows(item, Math.Min(clear, solid), Math.Max(clear, solid))) return;
        sheet.SaveLayer();
        PaintPlainly(item);
        sheet.SetMatrix(SKMatrix.CreateScaleTranslation(1, solid - clear, 0, clear));
        sheet.DrawRect(item.Bounds.Left, 0, item.Bounds.Width, 1, fading);
        sheet.Restore();
        EndClip();
    }

    /// <summary>Clips to the item's part between two rows of pixels, if it has one.</summary>
    bool BeginRows(in DisplayList.Item item, float top, float bottom)
    {
        var part = item.Bounds.Intersect(item.Bounds with { Y = top, Height = bottom - top });
        if (part.IsEmpty) return false;
        sheet.Save();
        Sheet(Matrix3x2.Identity).ClipRect(part.ToSkia());
        return true;
    }
}
