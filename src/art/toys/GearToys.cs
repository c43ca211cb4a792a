using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>Tools, arms, and what else is carried about. What has a handle stands upright, with the grip low in the middle.</summary>
static class GearToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["sword"] = new(Sword, 0x5AA5E6),
        ["shield"] = new(Shield, 0x5AA5E6),
        ["wand"] = new(Wand, Gold),
        ["staff"] = new(Staff, 0x5FC3FF),
        ["mallet"] = new(Mallet, 0xF0C08A),
        ["spade"] = new(Spade, 0xBFD4E8),
        ["trident"] = new(Trident, Gold),
        ["anchor"] = new(Anchor, 0xA9BCE0),
        ["lantern"] = new(Lantern, 0xFFE27A),
        ["spoon"] = new(Spoon, 0xD3E0F2),
        ["dipper"] = new(HoneyDipper, 0xF0C08A),
        ["reed"] = new(Reed, 0xA9694A),
        ["fan"] = new(Fan, 0xFF8FB4),
        ["pillow"] = new(Pillow, 0xAFCBFF),
    };

    static void Sword(Pen pen, Colour grip)
    {
        pen.Solid(Symmetric("0,14,.3 20,44,.4 16,176,.1 0,176").At(128, 0), 0xE8F4FB, () => pen.Line(Svg("M128 40V176"), 0xA9CFE4, 5));
        pen.Solid(Ribbon("128,184 128,228", 10, 12), grip);
        pen.Solid(Ribbon("94,174 128,180 162,174", 10), 0xFFC04A);
    }

    static void Shield(Pen pen, Colour field)
    {
        var outline = Symmetric("0,-102,.4 44,-84 88,-78,.3 78,30 0,106,.4");
        pen.Solid(outline.At(128, 128), Gold);
        pen.Inlay(outline.At(128, 127, .78), field);
        pen.Fill(Motifs.Paw.At(128, 118, 58), Cream);
    }

    static void Wand(Pen pen, Colour star)
    {
        Handle(pen, Cream, 7);
        pen.Solid(Star(128, 68, 52), star);
        pen.Glint(114, 58, 8, 5, -34);
    }

    static void Staff(Pen pen, Colour orb)
    {
        pen.Solid(Ribbon("128,240 126,150 124,96 94,62 112,22 154,22", 7, 8, 9, 5), Wood);
        pen.Solid(Circle(138, 58, 24), orb);
        pen.Glint(130, 49, 7, 5, -34);
    }

    static void Mallet(Pen pen, Colour head)
    {
        Handle(pen, Wood, 8);
        pen.Solid(Box(68, 30, 120, 70, 22), head, () => pen.Line(Svg("M92 30V100M164 30V100"), head.Shade(1.3), 7));
    }

    static void Spade(Pen pen, Colour blade)
    {
        Handle(pen, Wood, 8);
        pen.Solid(Symmetric("0,16,.4 40,58 40,108,.3 0,112").At(128, 0), blade, () => pen.Line(Svg("M128 66V112"), blade.Shade(1.2), 8));
    }

    static void Trident(Pen pen, Colour metal)
    {
        pen.Solid(Ribbon("128,242 128,40", 7), metal);
        pen.Solid(Ribbon("88,48 92,86 128,102 164,86 168,48", 7), metal);
        foreach (var prong in Knot.ParseAll("88,42 128,28 168,42")) pen.Solid(Motifs.Drop.At(prong.X, prong.Y, 32), metal);
    }

    static void Anchor(Pen pen, Colour iron)
    {
        pen.Solid(Ribbon("128,70 128,216", 12), iron);
        pen.Solid(Ribbon("46,150 72,202 128,220 184,202 210,150", 6, 14, 14, 6), iron);
        pen.Solid(Ribbon("88,100 168,100", 10), Wood);
        pen.Solid(Circle(128, 48, 29) - Circle(128, 48, 13), iron);
    }

    static void Lantern(Pen pen, Colour light)
    {
        pen.Solid(Circle(128, 54, 34) - Circle(128, 54, 23), 0x9C6A4C);
        pen.Solid(Oval(128, 146, 64, 70), light, () =>
        {
            pen.Fill(Circle(128, 150, 56), Wash.Glow(White));
            pen.Fill(Motifs.Flame.At(128, 176, 62), 0xFF8A3A);
        });
        pen.Solid(Box(84, 66, 88, 26, 12), 0xB5573F);
        pen.Solid(Box(88, 202, 80, 24, 11), 0xB5573F);
    }

    static void Spoon(Pen pen, Colour metal)
    {
        pen.Solid(Ribbon("128,232 128,180 128,96", 13, 9, 7) + Circle(128, 232, 13), metal);
        pen.Solid(Oval(128, 66, 44, 56), metal);
        pen.Inlay(Oval(128, 68, 30, 41), metal.Shade(.9));
        pen.Glint(116, 54, 7, 14, 18);
    }

    static void HoneyDipper(Pen pen, Colour wood)
    {
        Handle(pen, wood, 8);
        foreach (var ring in Knot.ParseAll("36,122 50,98 54,72")) pen.Solid(Oval(128, ring.Y, ring.X, 17), wood);
        pen.Solid(Blob("128,12 166,26 184,62 172,84 156,70 146,82 142,116 128,116 120,82 104,72 90,96 76,84 72,62 90,26"), 0xFFB52E);
        pen.Glint(102, 42, 7, 13, 38);
    }

    static void Reed(Pen pen, Colour plume)
    {
        pen.Solid(Ribbon("126,226 152,170 184,128 198,76", 7, 12, 10, 2), 0x6FC05A);
        pen.Solid(Ribbon("128,240 128,14", 7, 4), 0x8FCF6A);
        pen.Solid(Box(103, 38, 50, 98, 25), plume);
        pen.Glint(117, 66, 5, 14);
    }

    static void Fan(Pen pen, Colour paper)
    {
        pen.Solid(Blob("196,186,.1 31,215,.2 31,139 70,69 137,24 214,19,.2"), paper, () =>
        {
            pen.Line(Svg("M196 186L8 160M196 186L25 104M196 186L57 56M196 186L102 21M196 186L156 0"), paper.Shade(.9), 6);
            pen.Fill(Circle(196, 186, 88), Cream);
        });
        pen.Solid(Circle(196, 186, 17), Gold);
    }

    static void Pillow(Pen pen, Colour linen)
    {
        pen.Solid(Blob("22,50,.3 128,66 234,50,.3 222,128 234,206,.3 128,192 22,206,.3 34,128"), linen, () =>
            pen.Fill(Motifs.Moon.At(118, 128, 84), Cream));
        pen.Glint(58, 84, 8, 16, 60);
    }

    static void Handle(Pen pen, Colour colour, double halfWidth) => pen.Solid(Ribbon("128,236 128,80", halfWidth), colour);
}
