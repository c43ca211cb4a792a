using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What is seen when one looks up.</summary>
static class SkyToys
{
    public static readonly Dictionary<string, Toy> All = new()
    {
        ["cloud"] = new((pen, colour) => pen.Solid(Cloud(128, 134, 108, 58, 7, .84), colour), 0xFAFCFF),
        ["moon"] = new((pen, colour) => pen.Solid(Motifs.Moon.At(134, 130, 172, -20), colour), 0xFFE28A),
        ["twinkle"] = new((pen, colour) => pen.Solid(Star(128, 136, 108), colour), Gold),
        ["rainbow"] = new(Arch, 0xFF8F9A),
        ["raindrop"] = new(Raindrop, 0x5FC3FF),
    };

    static void Arch(Pen pen, Colour outermost)
    {
        foreach (var (band, colour) in new[] { outermost, Gold, 0x8FE0C0, 0x8FB8FF }.Index())
        {
            double radius = 106 - band * 17;
            pen.Solid(Circle(128, 176, radius) - Circle(128, 176, radius - 17) - Box(0, 176, 256, 120), colour);
        }
        foreach (int side in BothSides) pen.Solid(Cloud(128 + side * 72, 180, 46, 26, 6), White);
    }

    static void Raindrop(Pen pen, Colour water)
    {
        pen.Solid(Motifs.Drop.Stretched(122, 134, 196, 172), water);
        foreach (int side in BothSides) pen.Fill(Oval(98 + side * 23, 154, 9, 13), ToyOutline);
        pen.Line(Svg("M88 177Q98 189 108 177"), ToyOutline, 7);
        pen.Glint(84, 108, 8, 18, 24);
    }
}
