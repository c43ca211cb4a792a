namespace Quillmoor.Engine;

/// <summary>A thin bar beside a list that is longer than its view: it says which part of the list this is.</summary>
sealed class ScrollMark : Graphic
{
    const float Width = 7, Gap = 6, Ends = 18, Shortest = 44;

    static readonly Color Track = new(0x5B, 0x3D, 0x78, 0x24), Thumb = new(0x5B, 0x3D, 0x78, 0xA0), Rim = new(0xFF, 0xFF, 0xFF, 0x90);

    /// <summary>In the object's own units: where the list's cells end.</summary>
    public float ListEdge { get; set => Change(ref field, value); }

    /// <summary>How far the list is scrolled, and how far it can be.</summary>
    public (float Position, float Range) Scrolled { get; set => Change(ref field, value); }

    protected internal override Rect Bounds => Scrolled.Range < 1 ? default : Rail.Grown(2);

    Rect Rail => new(ListEdge + Gap, Ends, Width, Area.Height - 2 * Ends);

    protected internal override void Paint(Painter painter)
    {
        var rail = Rail;
        float length = Math.Min(rail.Height, Math.Max(Shortest, rail.Height * Area.Height / (Area.Height + Scrolled.Range)));
        var thumb = rail with { Y = rail.Y + (rail.Height - length) * Share.Of(Scrolled.Position / Scrolled.Range), Height = length };
        var round = Corners.Round(Width);
        painter.Fill(rail, round, Track);
        painter.Fill(thumb.Grown(1.5f), round, Rim);
        painter.Fill(thumb, round, Thumb);
    }
}
