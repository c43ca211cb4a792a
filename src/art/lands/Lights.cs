using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What the light of a land does on its ground. It lies on everything that grows there, so it stays faint.</summary>
static class Lights
{
    public static void None(Pen pen, Landscape at)
    {
    }

    /// <summary>The shadow of great trees beside the field, which nobody sees. The sun finds its way through them in coins.</summary>
    public static void LeafShadows(Pen pen, Landscape at)
    {
        var shade = at.Land.Ground[^1].Shade(.5).Faded(.24);
        foreach (int side in BothSides)
        {
            var leaves = at.Scatter(60 + side, 110).SelectMany((spot, index) =>
            {
                // Thick at the edge, and ever thinner towards the middle.
                double depth = .1 + .9 * (index * .618 % 1), size = (12 + 30 * depth) * (.7 + index % 4 * .2) * at.Zoom;
                double reach = at.Width * (.5 - (side < 0 ? .34 : .24) * spot.Y * spot.Y * (.5 + depth));
                var leaf = Cloud(0, 0, 1, 1, 5 + index % 3, .62).Stretched(at.Width / 2 + side * reach, at.Depth(depth), size * 1.7, size * .52, 12);
                // What falls over the edge falls into the next picture.
                return new[] { leaf, leaf.At(-side * at.Width, 0) };
            });
            pen.Fill(Together(leaves), shade, blur: .8 * at.Zoom);
        }
    }

    /// <summary>Beams through the leaves, each with its patch of sun.</summary>
    public static void Beams(Pen pen, Landscape at)
    {
        Colour sun = 0xFFFFD8;
        LeafShadows(pen, at);
        foreach (var (index, spot) in at.Scatter(61, 6).Index())
        {
            double depth = .1 + .14 * index, half = (30 + 70 * depth) * at.Zoom;
            double x = at.Width * (.16 + .68 * (index * .41 + spot.X * .2) % .68), y = at.Depth(depth), top = at.Zenith, lean = (y - top) * .34;
            var beam = Blob((x + lean - half * .5, top, 0), (x + lean + half * .5, top, 0), (x + half, y, 0), (x - half, y, 0));
            pen.Fill(beam, Wash.Between((0, top), (0, y), sun.Faded(.02), sun.Faded(.2), sun.Faded(.34)), blur: 5 * at.Zoom);
            pen.Fill(Oval(x, y, half * 1.5, half * .4), Wash.Glow(sun, .8));
        }
    }

    /// <summary>The sun on wet sand.</summary>
    public static void Glitter(Pen pen, Landscape at)
    {
        foreach (var (index, spot) in at.Scatter(62, 46).Index())
        {
            double depth = at.Land.Tide * .2 + spot.Y * spot.Y * .9, size = (5 + 12 * depth) * at.Zoom * (1 - index % 3 * .25);
            pen.Fill(Motifs.Spark.At(at.Along(depth) + (spot.X - .5) * 190 * (.3 + depth) * at.Zoom, at.Depth(depth), size), White.Faded(.9));
        }
    }

    /// <summary>The ground itself glows, and sparks rise from it.</summary>
    public static void Embers(Pen pen, Landscape at)
    {
        pen.Fill(Oval(at.Width / 2, at.Depth(.5), at.Width * .2, (at.Depth(1) - at.Horizon) * .6), Wash.Glow(0xFFB45C, .34));
        foreach (var (index, spot) in at.Scatter(63, 34).Index())
        {
            double depth = spot.Y * .95, size = (2 + 5 * depth) * at.Zoom * (1 - index % 3 * .2);
            Knot place = (at.Along(depth) + (spot.X - .5) * at.Width * .5, at.Depth(depth) - 40 * at.Zoom);
            pen.Fill(Circle(place.X, place.Y, size * 4), Wash.Glow(0xFFC860, .5));
            pen.Fill(Circle(place.X, place.Y, size), 0xFFF4C0);
        }
    }

    /// <summary>Snow that sparkles, and the steps of somebody who went to the fall.</summary>
    public static void SnowLight(Pen pen, Landscape at)
    {
        foreach (int step in Enumerable.Range(0, 26))
        {
            double depth = .02 + step * step * .0015, size = (4 + 17 * depth) * at.Zoom, side = step % 2 * 2 - 1;
            double x = at.Width * (.5 - at.Lean * (.08 + .36 * Math.Sin(depth * 2.6))) + side * size;
            pen.Fill(Motifs.Paw.Stretched(x, at.Depth(depth), size, size * .6, 12 * at.Lean), ((Colour)0x88ACDC).Faded(.6));
        }

        foreach (var (index, spot) in at.Scatter(64, 40).Index())
        {
            double depth = .03 + .93 * spot.Y, size = (4 + 9 * depth) * at.Zoom * (1 - index % 3 * .25);
            pen.Fill(Motifs.Spark.At(at.Width * (.03 + .94 * spot.X), at.Depth(depth), size), White);
        }
    }

    /// <summary>A hole in the roof, and one great beam of day.</summary>
    public static void Skylight(Pen pen, Landscape at)
    {
        double x = at.Width * .5, foot = at.Depth(.42), half = at.Width * .25;
        Colour day = 0xF4FFF4;
        var beam = Blob((x + half * .5, at.Zenith, 0), (x + half * 1.1, at.Zenith, 0), (x + half, foot, 0), (x - half, foot, 0));
        pen.Fill(beam, Wash.Between((0, at.Zenith), (0, foot), day.Faded(.5), day.Faded(.3), day.Faded(.1)), blur: 9 * at.Zoom);
        pen.Fill(Oval(x, foot, half * 1.5, half * .62), Wash.Glow(day, .6));
        foreach (var spot in at.Scatter(65, 24))
            pen.Fill(Circle(x + (spot.X - .4) * half * 1.7, double.Lerp(at.Zenith, foot, spot.Y), 2.4 * at.Zoom), day.Faded(.8));
    }

    /// <summary>The moon on dewy ground, and the long shadows that it makes.</summary>
    public static void Moonbeams(Pen pen, Landscape at)
    {
        Colour moon = 0xE4ECFF;
        pen.Fill(Oval(at.Width * .5, at.Depth(.36), at.Width * .3, (at.Depth(1) - at.Horizon) * .3), Wash.Glow(moon, .4));
        foreach (var (index, spot) in at.Scatter(66, 30).Index())
        {
            double depth = spot.Y * .9 + .05, size = (3 + 6 * depth) * at.Zoom * (1 - index % 3 * .2);
            Knot place = (at.Width * (.06 + .88 * spot.X), at.Depth(depth) - 24 * at.Zoom);
            pen.Fill(Circle(place.X, place.Y, size * 4), Wash.Glow(0xFFF4A0, .5));
            pen.Fill(Circle(place.X, place.Y, size * .8), 0xFFFBD0);
        }
    }

    /// <summary>Leaves on the ground, and some still on their way.</summary>
    public static void FallingLeaves(Pen pen, Landscape at)
    {
        LeafShadows(pen, at);
        Fall(pen, at, Motifs.Leaf, 0xE8684C, 0xF49C40, 0xF0C448, 0xD8583C);
    }

    public static void FallingPetals(Pen pen, Landscape at) => Fall(pen, at, Motifs.Petal, 0xFFC0D8, White, 0xFFA8C8, 0xFFD8E4);

    static void Fall(Pen pen, Landscape at, Shape leaf, params Colour[] colours)
    {
        pen.Fill(Oval(at.Width * .5, at.Depth(.3), at.Width * .42, (at.Depth(1) - at.Horizon) * .3), Wash.Glow(0xFFF0B4, .6));
        foreach (var (index, spot) in at.Scatter(67, 70).Index())
        {
            double depth = .04 + .92 * spot.Y, size = (9 + 16 * depth) * at.Zoom, x = at.Width * (.04 + .92 * spot.X);
            bool isFalling = index % 6 == 0;
            using var place = isFalling
                ? pen.At(x, at.Depth(depth) - 60 * at.Zoom, size * 1.2, index * 47)
                : pen.Stretched(x, at.Depth(depth), size, size * .5, index * 47);
            pen.Fill(leaf, colours[index % colours.Length].Faded(isFalling ? 1 : .7));
        }
    }

    /// <summary>Mist that creeps over the ground.</summary>
    public static void MistBanks(Pen pen, Landscape at) =>
        at.Lay(pen, 68, 9, _ => pen.Fill(Oval(0, 0, 330, 110), Wash.Glow(0xF4FFF8, .75)));

    /// <summary>The ice gives back what shines above it.</summary>
    public static void AuroraSheen(Pen pen, Landscape at)
    {
        foreach (var (row, colour) in new Colour[] { 0x6CF4C4, 0xB49CFF, 0x7CF0E0 }.Index())
        {
            double from = at.Depth(.02 + row * .24), to = at.Depth(.2 + row * .3);
            var band = Blob([.. at.Ridge(from, 12, row * 1.7), .. at.Ridge(to, 24, row * 1.7 + .4).Reverse()]);
            pen.Fill(band, Wash.Down(colour.Faded(0), colour.Faded(.42), colour.Faded(0)));
        }
    }

    /// <summary>Still water: every star is there twice.</summary>
    public static void Reflections(Pen pen, Landscape at)
    {
        pen.Fill(Oval(at.Along(0), at.Depth(.2), at.Width * .13, (at.Depth(1) - at.Horizon) * .26), Wash.Glow(0xFFE4C8, .8));
        foreach (var (index, spot) in at.Scatter(69, 40).Index())
        {
            double depth = .04 + .9 * spot.Y, size = (6 + 10 * depth) * at.Zoom * (1 - index % 3 * .25), x = at.Width * (.05 + .9 * spot.X);
            pen.Fill(Motifs.Spark.Stretched(x, at.Depth(depth), size, size * .6), ((Colour)0xFFFBE0).Faded(.95));
        }
    }

    /// <summary>Gold gives back what little light there is.</summary>
    public static void Gleam(Pen pen, Landscape at)
    {
        pen.Fill(Oval(at.Width * .5, at.Depth(.2), at.Width * .34, (at.Depth(1) - at.Horizon) * .34), Wash.Glow(0xFFDC84, .5));
        foreach (var (index, spot) in at.Scatter(71, 36).Index())
        {
            double depth = .04 + .9 * spot.Y, size = (6 + 11 * depth) * at.Zoom * (1 - index % 3 * .25);
            pen.Fill(Motifs.Spark.At(at.Width * (.05 + .9 * spot.X), at.Depth(depth), size), ((Colour)0xFFF2B0).Faded(.95));
        }
    }

    /// <summary>Warm rings under the lanterns.</summary>
    public static void LanternLight(Pen pen, Landscape at) =>
        at.Lay(pen, 70, 8, index => pen.Fill(Oval(0, 0, 240, 200), Wash.Glow(new Colour[] { 0xFFD890, 0xFFB8C8 }[index % 2], .6)));
}
