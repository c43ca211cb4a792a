namespace Quillmoor.Engine;

// What reaches into the soft end of a list is painted in parts, so that only those few rows pay for a layer.
public sealed partial class Painter
{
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
        recording.Add(new DrawCall(DrawKind.BeginFading, Matrix3x2.Identity, Area: default));
        PaintPlainly(item);
        var acrossTheEnd = Matrix3x2.CreateScale(1, solid - clear) * Matrix3x2.CreateTranslation(0, clear);
        recording.Add(new DrawCall(DrawKind.EndFading, acrossTheEnd, item.Bounds with { Y = 0, Height = 1 }));
        EndClip();
    }

    /// <summary>Clips to the item's part between two rows of pixels, if it has one.</summary>
    bool BeginRows(in DisplayList.Item item, float top, float bottom)
    {
        var part = item.Bounds.Intersect(item.Bounds with { Y = top, Height = bottom - top });
        if (part.IsEmpty) return false;
        recording.Add(new DrawCall(DrawKind.BeginClip, Matrix3x2.Identity, part));
        return true;
    }
}
