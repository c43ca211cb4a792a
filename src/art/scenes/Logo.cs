using SkiaSharp;
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The game's name, written with a quill. A ribbon below it spells it in Latin letters, or says what it is about.</summary>
sealed class Logo(Lettering lettering)
{
    const double Width = 750, Height = 420, Middle = Width / 2;

    static readonly Colour[] Sun = [0xFFE27A, 0xFFB83C, 0xFF8A5A], Dew = [0x8FE6CF, 0x2AA9A4];

    public IEnumerable<Picture> Pictures =>
        [Of("title/logo_ja", "クイル", "モア", "QUILLMOOR", 160), Of("title/logo_en", "Quill", "moor", "HATCH A FRIEND", 190)];

    Picture Of(string name, string first, string second, string subtitle, double size) => new(name, Width, Height, pen =>
    {
        using (pen.At(Middle, 190, 1, -4))
        {
            Toys.All["feather"].Picture(name).Place(pen, (226, -70), 240, 4);
            DrawWords(pen, (lettering.Centred(first, -66, -16, size), Sun), (lettering.Centred(second, 40, 124, size), Dew));
        }
        DrawRibbon(pen, subtitle);
    });

    static void DrawWords(Pen pen, params (Shape Letters, Colour[] Colours)[] words)
    {
        Colour shadow = 0x4A3166;
        foreach (var (letters, _) in words) pen.Grown(letters.At(0, 6), shadow, 24);
        pen.Fill(Seam(words[0].Letters.Bounds, words[1].Letters.Bounds), shadow);
        foreach (var (letters, _) in words)
        {
            pen.Grown(letters, Cream, 16);
            foreach (var hole in letters.Holes) pen.Fill(hole, Cream);
        }

        foreach (var (letters, colours) in words)
        {
            pen.Grown(letters.At(0, 3), colours[^1].Shade(), 3);
            pen.Grown(letters, Wash.Down(colours), 3);
            using (pen.Inside(letters))
                pen.Fill(Oval(letters.Bounds.MidX, letters.Bounds.Top, letters.Bounds.Width, letters.Bounds.Height * .4), White.Faded(.32));
        }
    }

    /// <summary>What lies between the words, or crumbs of the sky would show there.</summary>
    static Shape Seam(SKRect above, SKRect below)
    {
        double left = Math.Max(above.Left, below.Left) + 24, right = Math.Min(above.Right, below.Right) - 24;
        double top = above.Top + above.Height * .3, bottom = below.Top + below.Height * .75;
        return Box(left, top, right - left, bottom - top);
    }

    void DrawRibbon(Pen pen, string words)
    {
        using var place = pen.At(Middle, 378);
        pen.Fill(Svg("M-196 -8H196L182 13L200 34H-200L-182 13Z"), 0xC9743A);
        pen.Fill(LeafBox(-160, -20, 320, 48, 18), Wash.Down(0xFFAC6C, 0xFF8F52));
        var letters = lettering.Centred(words, 0, 15, 30);
        pen.Grown(letters, 0xB35A2A, 3);
        pen.Fill(letters, White);
    }
}
