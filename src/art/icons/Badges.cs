using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The signs of elements and rarities, and the medals.</summary>
sealed class Badges(Glyphs glyphs, Lettering lettering)
{
    static readonly Colour[] Podium = [0xFFC542, 0xC4D0E8, 0xE0A070];

    /// <summary>From white to gold, as the bands of rates number them. A player in no band wears white too.</summary>
    static readonly Colour[] Crowns = [0xFFF6E6, 0xFFF6E6, 0x6FB8F5, 0xF5707A, 0xD9935A, 0xC4D0E8, 0xFFC542];

    public IEnumerable<Picture> Pictures =>
    [
        .. ElementLook.All.SelectMany(OfElement),
        Disc("elements/none", 0xB4A6B2, glyphs["minus"]),
        .. LimitOver("max", 0xFFB22E),
        .. RarityLook.All.Select(rarity => Picture.Square($"blooms/{rarity.Rarity}", 72, 40, pen => Bloom(pen, rarity))),
        .. RarityLook.All.Select(rarity =>
            Picture.Square($"quill/00{rarity.Rarity}", 114, IconTile.Side, pen => IconTile.Frame(pen, rarity))),
        .. Podium.Select((metal, place) => Picture.Square($"medals/rank-{place + 1}", 96, 120, pen => PlaceMedal(pen, metal, place + 1))),
        Picture.Square("medals/rank", 108, 120, pen => Rosette(pen, Podium[0])),
        .. Crowns.Select((metal, band) => Toys.All["crown"].Picture($"crowns/{band}", metal, units: 192)),
        StarMedal("medals/full", 0xFFC542),
        StarMedal("medals/empty", 0xEADBB8),
    ];

    IEnumerable<Picture> OfElement(ElementLook element) =>
        [Disc("elements/" + element.Name, element.Main, glyphs[element.Name]), .. LimitOver(element.Name, element.Main)];

    static IEnumerable<Picture> LimitOver(string name, Colour colour) =>
    [
        StarMedal("medals/" + name, colour),
        Picture.Square("marks/arrow-" + name, 64, 128, pen =>
            new Figure(colour.Ink, arrow => arrow.Solid(Marks.Arrow.At(64, 64, 50, 90), colour)).Draw(pen, 5)),
    ];

    static Picture Disc(string name, Colour colour, Glyph glyph) => Picture.Square(name, 56, 32, pen =>
    {
        pen.Fill(Circle(16, 16, 15.5), colour.Shade(2));
        pen.Fill(Circle(16, 16, 13.4), Wash.Down(colour.Mix(White, .22), colour.Shade(.6)));
        glyph.Draw(pen, (16, 16), 19, White);
    });

    void Bloom(Pen pen, RarityLook rarity)
    {
        int count = rarity.Rarity;
        var petal = count switch { 1 => Circle(0, 0, 14.5), 2 => Oval(0, -7.4, 12, 10.4), _ => Oval(0, -9.6, 10.4 - count * .7, 8.2) };
        var petals = Enumerable.Range(0, count).Select(i => petal.At(20, 20, 1, 360.0 * i / count)).Aggregate((a, b) => a + b);
        pen.Grown(petals, rarity.Deep, 2);
        pen.Fill(petals, rarity.Wash);
        pen.Fill(Circle(20, 20, 8.6), Cream);
        pen.Fill(lettering.Centred($"{count}", 20, 25.4, 15), rarity.Deep);
    }

    void PlaceMedal(Pen pen, Colour metal, int place)
    {
        Rosette(pen, metal);
        pen.Fill(lettering.Centred($"{place}", 60, 79, 54), metal.Ink);
    }

    static void Rosette(Pen pen, Colour metal) => new Figure(metal.Ink.Mix(metal, .25), medal =>
    {
        medal.Solid(Cloud(60, 60, 52, 52, 12, .93), metal);
        medal.Inlay(Circle(60, 60, 38), metal.Mix(Cream, .85));
    }).Draw(pen, 5);

    static Picture StarMedal(string name, Colour metal) => Picture.Square(name, 56, 104, pen =>
    {
        pen.Fill(Cloud(52, 52, 50, 50, 10, .9), metal.Shade(1.5));
        pen.Fill(Cloud(52, 50, 42, 42, 10, .9), Wash.Down(metal.Lit(.6), metal));
        pen.Fill(Star(52, 51, 27, .54), metal.Mix(White, .85));
        pen.Glint(34, 28, 9, 5, -34);
    });
}
