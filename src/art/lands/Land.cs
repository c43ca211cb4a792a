namespace Quillmoor.Art;

/// <summary>A kind of thing that stands in a land, and the colours it comes in.</summary>
sealed record Growth(Action<Pen, Colour> Draw, params Colour[] Colours)
{
    public void Plant(Pen pen, Knot foot, double size, int variety)
    {
        using (pen.At(foot, size)) Draw(pen, Colours[variety % Colours.Length]);
    }
}

/// <summary>
/// One of the countries of the moor; <see cref="Lands"/> has them all. Its air, skyline, landmark and floor should tell it from all others
/// without any colour.
/// </summary>
sealed record Land
{
    /// <summary>From the zenith down to the haze at the horizon.</summary>
    public required Colour[] Sky { get; init; }

    /// <summary>What stands at the horizon, the farthest first.</summary>
    public required Colour[] Hills { get; init; }

    /// <summary>From the horizon to the viewer.</summary>
    public required Colour[] Ground { get; init; }

    /// <summary>The light that lies on the ground where monsters fight.</summary>
    public required Colour Clearing { get; init; }

    /// <summary>What leads to the landmark, or is laid out on the ground.</summary>
    public required Colour Path { get; init; }

    /// <summary>What is as high as a tree.</summary>
    public required Growth Tall { get; init; }

    /// <summary>What grows in clumps, one kind in front of the other.</summary>
    public required Growth[] Small { get; init; }

    public Action<Pen, Landscape> Air { get; init; } = Skies.Clouds;

    public Action<Pen, Landscape> Skyline { get; init; } = Skylines.Hills;

    public Growth? Landmark { get; init; }

    /// <summary>The same without what the game itself moves in a battle, if there is anything.</summary>
    public Growth? StillLandmark { get; init; }

    public Action<Pen, Landscape> Texture { get; init; } = Textures.Turf;

    public Action<Pen, Landscape> Floor { get; init; } = Floors.Plain;

    public Action<Pen, Landscape> Light { get; init; } = Lights.None;

    /// <summary>A small thing that one finds at the second look.</summary>
    public Action<Pen> Find { get; init; } = Finds.Nothing;

    /// <summary>How far from the top the ground of a battle begins: on a plain higher up than in a valley.</summary>
    public double Horizon { get; init; } = 236;

    /// <summary>The same behind a screen. The whole landmark stands between the title and a list of quests.</summary>
    public double ScreenHorizon { get; init; } = 250;

    /// <summary>Where the ground of a battle ends on both sides.</summary>
    public required Bank Bank { get; init; }

    /// <summary>How high it rises on either side. In the next field they change places, so that like meets like.</summary>
    public (double Low, double High) Rise { get; init; } = (.8, 1.2);

    /// <summary>What stands before the bank, and reaches out of the picture. In the next field of a battle it may look a little different.</summary>
    public Action<Pen, Land, bool> Frame { get; init; } = Frames.None;

    /// <summary>How much lower than in the middle the ground begins, at each share of the width from -.5 to .5.</summary>
    public Func<double, double> Fall { get; init; } = _ => 0;

    /// <summary>How far the way to the landmark swings to both sides, compared with a nearly straight one.</summary>
    public double Winding { get; init; } = 1;

    /// <summary>Where nothing grows, as there is water or something was laid out.</summary>
    public Func<Landscape, Shape>? Bare { get; init; }

    /// <summary>What frames a screen in the lower corners.</summary>
    public Action<Pen, Colour> Verge { get; init; } = Scenery.Bush;

    /// <summary>The share of the ground that lies under water, beyond the beach.</summary>
    public double Tide { get; init; }

    /// <summary>How many tall things stand there, compared with the meadow.</summary>
    public double Density { get; init; } = 1;

    /// <summary>How much grows or lies on the ground, compared with the meadow.</summary>
    public double Lushness { get; init; } = 1;

    /// <summary>
    /// Where the moon stands behind a screen, from the picture's corner (0, 0) to the right end of the horizon (1, 1): mostly between the title
    /// and the buttons, but at the festival beside the winner's crown.
    /// </summary>
    public Knot MoonAt { get; init; } = (.64, .42);

    /// <summary>The same for every picture of this land.</summary>
    public int Seed { get; init; }

    /// <summary>Without what would draw the eye from something great that is put there.</summary>
    public Land Quiet => this with
    {
        Landmark = null,
        StillLandmark = null,
        Find = Finds.Nothing,
        Floor = Floors.Plain,
        Light = Lights.None,
        Frame = Frames.None,
        Rise = (0, 0),
        Fall = _ => 0,
        Winding = 1,
        Bare = null,
        Tide = 0,
    };
}
