using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What the ground of a land is made of, seen from near. It is small and in the ground's own tones, as monsters stand on it.</summary>
static class Textures
{
    /// <summary>Grass: dark at the root, and lit at the tips.</summary>
    public static void Turf(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        Daubs(pen, at);
        Shape Blades(int index) => Motifs.Blades.Stretched(0, 0, (index % 2 * 2 - 1) * (10 + index % 3 * 2), 11 + index % 4 * 3);
        pen.Fill(at.Carpet(81, 1000, Blades), ground[^1].Faded(.42));
        pen.Fill(at.Carpet(82, 750, Blades), ground[1].Shade(.2).Faded(.6));
        pen.Fill(at.Carpet(83, 600, Blades), ground[0].Lit(1.2).Faded(.75));
    }

    /// <summary>Grains that the wind has left in rows.</summary>
    public static void Sand(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        Daubs(pen, at);
        Shape Ripple(int index) => Motifs.Daub.Stretched(0, 0, 26 + index % 4 * 9, 2.4);
        pen.Fill(at.Carpet(81, 500, Ripple), ground[^1].Faded(.5));
        pen.Fill(at.Carpet(81, 500, index => Ripple(index).At(0, -3)), White.Faded(.5));
        Shape Grains(int index) => Together(Spread(4, 9).Select(x => Circle(x, index * x % 7, 1.3 + index % 3 * .5)));
        pen.Fill(at.Carpet(82, 420, Grains), ground[^1].Shade(.6).Faded(.5));
    }

    /// <summary>Bare rock: plates with the light on their upper edge.</summary>
    public static void Rock(Pen pen, Landscape at)
    {
        var ground = at.Land.Ground;
        Daubs(pen, at);
        Shape Plate(int index) => Polygon(0, 0, 1, 5 + index % 3, .2).Stretched(0, 0, 28 + index % 4 * 12, 8 + index % 3 * 4);
        pen.Fill(at.Carpet(81, 330, index => Plate(index).At(2, 4)), ground[^1].Shade(.4).Faded(.4));
        pen.Fill(at.Carpet(81, 330, Plate), ground[0].Faded(.4));
        pen.Fill(at.Carpet(82, 500, index => Oval(0, 0, 4 + index % 3 * 2, 2)), ground[^1].Shade(.5).Faded(.5));
    }

    /// <summary>Snow, blue where it has been blown hollow.</summary>
    public static void Snow(Pen pen, Landscape at)
    {
        Daubs(pen, at);
        Shape Hollow(int index) => Motifs.Daub.Stretched(0, 0, 40 + index % 4 * 14, 5 + index % 2 * 2);
        pen.Fill(at.Carpet(81, 260, index => Hollow(index).At(0, 4)), White);
        pen.Fill(at.Carpet(81, 260, Hollow), at.Land.Ground[^1].Faded(.55));
    }

    /// <summary>Broad strokes of a flat brush. Alone they do for whatever is soft.</summary>
    public static void Daubs(Pen pen, Landscape at)
    {
        Shape Stroke(int index) => Motifs.Daub.Stretched(0, 0, (index % 2 * 2 - 1) * (60 + index % 5 * 22), 10 + index % 3 * 6);
        pen.Fill(at.Carpet(84, 160, Stroke), at.Land.Ground[^1].Faded(.16));
        // At night nothing lies in the sun.
        pen.Fill(at.Carpet(85, 160, Stroke), at.Land.Ground[0].Lit(1.2).Faded(at.Land.Ground[^1].IsDark ? .11 : .3));
    }
}
