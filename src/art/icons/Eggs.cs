namespace Quillmoor.Art;

/// <summary>Eggs, all of one form, and the nest they lie in.</summary>
static class Eggs
{
    public const double Width = 100, Height = 108, Enlargement = 2;

    public static readonly Shape Shell = Motifs.Egg.Stretched(50, 54, 104, 100);

    static readonly Dictionary<string, Shape> Patterns = new()
    {
        ["spotted"] = Oval(34, 46, 8, 9) + Oval(66, 60, 10, 11) + Oval(42, 82, 9, 8),
        ["dipped"] = Blob("-4,62 14,52,.2 28,66,.2 44,52,.2 60,66,.2 76,52,.2 104,64 104,120 -4,120") + Circle(52, 32, 8),
        ["starred"] = Star(52, 54, 21) + Blob("0,78 50,86 100,78 100,120,0 0,120,0"),
    };

    public static Picture Nest => new("eggs/nest", 130, 54, pen =>
    {
        using var place = pen.At(15, -70);
        pen.Fill(Oval(52, 106, 62, 17), Wash.Glow(0x3F7A3A, .5));
        pen.Fill(Oval(50, 92, 48, 15), 0xA87A48);
        pen.Fill(Oval(50, 91, 40, 10), 0xC99A62);
        new Figure(0x9A7040, straw => straw.Solid(Symmetric("0,104 36,98 50,88,.6 44,108 0,119").At(50, 0), 0xDFB274, () =>
            straw.Line(Svg("M8 100q20 10 44 8M30 112q30 4 58 -8M14 108l10 4M70 104l18 -6"), 0xB98549, 2.5))).Draw(pen, 2);
        pen.Fill(Motifs.Grass.At(6, 116, 17, -10), 0x6FBB54);
        pen.Fill(Motifs.Grass.At(92, 117, 17, 12), 0x7CC45C);
    });

    /// <summary>Eggs are shown large when they hatch, so their pictures are larger than they stand on the field.</summary>
    public static Picture Of(string name, Ingredient egg)
    {
        var pattern = egg.Pick(Patterns);
        Colour shell = ShellOf(egg), marks = egg.ColourOr(0xCFE8B4);
        return new Picture(name, Width * Enlargement, Height * Enlargement, pen => new Figure(InkOf(egg), figure =>
        {
            using var enlarged = figure.At(0, 0, Enlargement);
            figure.Solid(Shell, shell, () => figure.Fill(pattern, marks));
            figure.Glint(33, 30, 5, 11, 28);
        }).Draw(pen, 6));
    }

    /// <summary>The colour of its contour.</summary>
    public static Colour InkOf(Ingredient egg) => ShellOf(egg).Ink.Mix(ShellOf(egg), .12);

    static Colour ShellOf(Ingredient egg) => egg.Colour("shell") ?? 0xFFF6E2;
}
