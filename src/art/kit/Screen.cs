namespace Quillmoor.Art;

/// <summary>The game's usual screen, and the margins around it that only the widest and the tallest windows show.</summary>
static class Screen
{
    public const double Width = 750, Height = 1334;

    public const double SideMargin = 126, WholeWidth = Width + 2 * SideMargin;

    public const double TopMargin = 208, WholeHeight = Height + 2 * TopMargin;

    /// <summary>A picture with those margins. It is drawn in the units of the usual screen, and may reach beyond them.</summary>
    public static Picture Bleeding(string name, Action<Pen> draw) => new(name, WholeWidth, WholeHeight, pen =>
    {
        using (pen.At(SideMargin, TopMargin)) draw(pen);
    });

    /// <summary>A land that fills such a picture to its edges.</summary>
    /// <param name="moon">How far down the sky it stands: the share of the way to the horizon.</param>
    public static Action<Pen> Filled(Land land, double horizon, double zoom = 1, double moon = .42) => pen =>
    {
        using var whole = pen.At(-SideMargin, -TopMargin);
        var landscape = new Landscape(land, WholeWidth, WholeHeight, horizon + TopMargin, zoom) { Zenith = TopMargin, MoonAt = (.3, moon) };
        landscape.DrawDistance(pen);
        landscape.DrawGround(pen);
        landscape.DrawUndergrowth(pen);
    };
}
