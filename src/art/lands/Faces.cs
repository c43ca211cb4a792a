namespace Quillmoor.Art;

/// <summary>The broken side of a <see cref="Bank"/>.</summary>
static class Faces
{
    /// <summary>Earth, out of which stones look.</summary>
    public static void Stony(Pen pen, Colour earth)
    {
        var stones = new[] { (190, -10, 9), (240, -22, 7), (286, -12, 12), (338, -30, 9), (392, -16, 13), (436, -34, 8), (486, -14, 11) };
        foreach (var (x, y, size) in stones)
        {
            pen.Fill(Oval(x + 2, y + 3, size * 1.3, size * .8), earth.Shade(1.2).Faded(.7));
            pen.Fill(Oval(x, y, size * 1.3, size * .8), Wash.Down(earth.Lit(1.2), earth.Lit(.2)));
        }
    }

    /// <summary>Rock in layers, as it was laid down.</summary>
    public static void Layered(Pen pen, Colour rock)
    {
        foreach (int layer in Enumerable.Range(0, 8))
        {
            double y = 6 - layer * 17;
            Knot[] line = [(80, y + 4), (200, y - 3), (310, y + 4), (420, y - 2), (540, y + 3)];
            pen.Line(Curve(line), rock.Shade(1.1).Faded(.5), 5);
            pen.Line(Curve(line.Select(knot => knot + (0, 5))), rock.Lit(1.4).Faded(.6), 4);
        }
    }

    /// <summary>Rock or ice that has split from top to bottom.</summary>
    public static void Columned(Pen pen, Colour rock)
    {
        foreach (int column in Enumerable.Range(0, 18))
        {
            double x = 96 + column * 25 + column * 7 % 5 * 2, top = -150 + column * 37 % 60;
            pen.Fill(Box(x, top, 23, 160, 3), Wash.Between((x, 0), (x + 23, 0), rock.Lit(1), rock.Lit(.1), rock.Shade(.9)));
        }
    }

    /// <summary>A wall of field stones, put up without mortar.</summary>
    public static void Walled(Pen pen, Colour stone)
    {
        pen.Fill(Box(80, -160, 460, 190), stone.Shade(1.3));
        foreach (int row in Enumerable.Range(0, 9))
            foreach (int column in Enumerable.Range(0, 15))
            {
                int chance = (row * 31 + column * 17) % 7;
                var shade = stone.Shade(chance * .1);
                pen.Fill(Box(84 + column * 32 + row % 2 * 16 + chance, -8 - row * 17, 29 - chance % 3 * 2, 15, 6), Wash.Down(shade.Lit(.9), shade));
            }
    }

    public static void Smooth(Pen pen, Colour _)
    {
    }
}
