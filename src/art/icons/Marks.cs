using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>Small signs that say what state a thing is in.</summary>
sealed class Marks(Glyphs glyphs, Lettering lettering)
{
    public static readonly Shape Arrow = Symmetric("0,-1,.3 .9,0,.2 .38,.08,0 .38,.9,.2 0,.92");

    public IEnumerable<Picture> Pictures =>
    [
        Pip("marks/leaf", Wash.Down(0xFFB14A, 0xEE6A3C)),
        Pip("marks/leaf-off", 0xE6D6B8),
        Disc("marks/lock", Night, glyphs["lock"]),
        Disc("marks/tick", 0xFFB22E, glyphs["check"]),
        Disc("marks/alert", 0xEC5A72, glyphs["alert"]),
        Disc("marks/token", 0xF0AC2C, glyphs["diamond"]),
        PlaceTag("marks/place-5", 0x59C5FF, glyphs["defense"]),
        PlaceTag("marks/place-1", 0xFF6534, glyphs["attack"]),
        Picture.Square("marks/place-0", 1, 1, _ => { }),
        Picture.Square("marks/dot", 48, 24, pen => pen.Fill(Circle(12, 12, 11), Wash.Down(White, 0xC9B4C4))),
        Picture.Square("marks/clear", 96, 120, Clear),
        Picture.Square("marks/finger", 96, 90, Finger),
        Picture.Square("marks/heart", 56, 60, Fondness),
        new("marks/stand", 160, 56, Stand),
        Ribbon("marks/ribbon-won", 0xF25F7C, 0x8C2348, 0xFFE08A),
        Ribbon("marks/ribbon-lost", 0x8A70BC, 0x3C2864, 0xCFC0EC),
        .. Tourney.Pictures,
    ];

    static Picture Pip(string name, Wash wash) => new(name, 24, 24, pen => pen.Fill(LeafBox(2, 2, 20, 20, 10), wash));

    static Picture Disc(string name, Colour colour, Glyph glyph) => new(name, 72, 72, pen =>
    {
        pen.Fill(Circle(36, 36, 35), White);
        pen.Fill(Circle(36, 36, 31), Wash.Down(colour.Lit(.4), colour));
        glyph.Draw(pen, (36, 36), 42, White);
    });

    static Picture PlaceTag(string name, Colour colour, Glyph glyph) => new(name, 45, 30, pen =>
    {
        pen.Fill(LeafBox(0, 0, 45, 30, 15), White);
        pen.Fill(LeafBox(2, 2, 41, 26, 13), Wash.Down(colour, colour.Shade(.35)));
        glyph.Draw(pen, (22.5, 15), 22, White);
    });

    void Clear(Pen pen)
    {
        new Figure(White, rosette => rosette.Solid(Cloud(60, 60, 52, 52, 12, .92), 0x57C084)).Draw(pen, 6);
        pen.Line(Svg("M40 50L55 64L82 34"), White, 13);
        pen.Fill(lettering.Centred("CLEAR", 60, 92, 19), White);
    }

    static void Finger(Pen pen)
    {
        var hand = Svg("M30 14Q30 4 39 4T48 14V40L70 46Q80 50 78 62L72 84H34L14 58Q10 50 18 48T30 54Z");
        pen.Fill(hand, Wash.Down(White, 0xFDEED2));
        pen.Line(hand, Plum, 6);
    }

    static void Fondness(Pen pen)
    {
        var bubble = Box(4, 6, 52, 38, 10) + Svg("M20 42L30 54L40 42Z");
        pen.Grown(bubble, 0xE2C897, 2);
        pen.Fill(bubble, Cream);
        pen.Fill(Motifs.Heart.At(30, 25, 25), 0xFF7F92);
    }

    /// <summary>A band for great words, with its ends folded back.</summary>
    static Picture Ribbon(string name, Colour cloth, Colour shade, Colour hem) => new(name, 690, 160, pen =>
    {
        var band = Blob("76,26,0 210,14 345,10 480,14 614,26,0 614,124,0 480,112 345,108 210,112 76,124,0");
        Shape end = Blob("132,48,0 20,58,0 52,100,0 14,146,0 132,138,0"), fold = Blob("76,124,0 132,119,0 132,138,0");
        var ends = Together(BothSides.Select(side => end.Stretched(345 - side * 345, 0, side, 1)));
        var folds = Together(BothSides.Select(side => fold.Stretched(345 - side * 345, 0, side, 1)));
        pen.Fill(Together([ends, band]).At(0, 9), Night.Faded(.4), blur: 5);
        foreach (var part in new[] { ends, band }) pen.Line(part, shade, 9);
        pen.Fill(ends, Wash.Down(cloth.Mix(shade, .3), cloth.Mix(shade, .6)));
        pen.Fill(folds, shade);
        pen.Line(band, shade, 9);
        pen.Fill(band, Wash.Down(cloth.Lit(.6), cloth, cloth.Mix(shade, .2)));
        using var inside = pen.Inside(band);
        foreach (int y in new[] { 12, -12 })
            pen.Line(band.At(0, y), hem, 4);
    });

    static void Stand(Pen pen)
    {
        pen.Fill(Oval(80, 31, 78, 24), 0xD9B983);
        pen.Fill(Oval(80, 25, 78, 24), Wash.Down(Cream, 0xF8E8C8));
        pen.Line(Oval(80, 25, 66, 18), White, 3);
    }
}
