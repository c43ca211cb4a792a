namespace Quillmoor.Art;

/// <summary>The land of the stars: the moor at midnight, with little stars let down from the sky on cords.</summary>
static class StarLand
{
    const double Horizon = 470;

    static readonly Colour Cord = 0xF6E2B0;

    static readonly Land Midnight = Lands.All["night"].Quiet with
    {
        Sky = [0x171A52, 0x2B3688, 0x6674C8],
        Hills = [0x3F4CA4, 0x323C90],
        Ground = [0x5668BC, 0x3E4A9C, 0x262A6C],
        Tall = new(Scenery.Tree, 0x4A5EB4, 0x4452A8),
    };

    // They keep clear of the middle, where a page hangs its own.
    static readonly (double X, double Y, double Radius, Colour Colour)[] Charms =
    [
        (38, 412, 15, 0xFFE38A), (92, 128, 11, 0xBFEAFF), (176, 330, 13, 0xFFB9D2),
        (618, 252, 14, 0xBFEAFF), (668, 372, 20, 0xFFE38A), (722, 290, 12, 0xFFB9D2),
    ];

    public static IEnumerable<Picture> Pictures =>
    [
        new("lands/midnight", Screen.Width, Screen.Height, DrawLand),
        new("lands/stars", Screen.Width, Screen.Height, DrawWithCharms),
        new("marks/star-place", 96, 96, DrawPlace),
    ];

    static void DrawLand(Pen pen) => new Landscape(Midnight, Screen.Width, Screen.Height, Horizon, 1.2).Draw(pen);

    static void DrawWithCharms(Pen pen)
    {
        DrawLand(pen);
        foreach (var (x, y, radius, colour) in Charms)
        {
            pen.Fill(Box(x - .75, 0, 1.5, y), Cord.Faded(.4));
            pen.Fill(Circle(x, y, radius * 3), Wash.Glow(colour, .4));
            pen.Fill(Star(x, y, radius), colour);
        }
    }

    /// <summary>Where a star could hang.</summary>
    static void DrawPlace(Pen pen)
    {
        var star = Star(48, 51, 43, .61);
        pen.Fill(star, Midnight.Sky[0].Faded(.8));
        pen.Line(star, Cord.Faded(.85), 3.5);
    }
}
