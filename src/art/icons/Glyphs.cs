namespace Quillmoor.Art;

/// <summary>A sign in one colour, in a square of 24: round-ended strokes, and areas that are filled too.</summary>
sealed record Glyph(Shape? Strokes, Shape? Areas)
{
    const double Side = 24, StrokeWidth = 2.6;

    /// <param name="bolder">Widens it on every side, in 24ths, to draw an outline under it.</param>
    public void Draw(Pen pen, Knot middle, double side, Colour colour, double bolder = 0)
    {
        using var place = pen.At(middle.X - side / 2, middle.Y - side / 2, side / Side);
        if (Strokes is not null) pen.Line(Strokes, colour, StrokeWidth + 2 * bolder);
        if (Areas is not null) pen.Grown(Areas, colour, .6 + bolder);
    }
}

/// <summary>The glyphs of glyphs.csv. They are packed in ink; a view may give them another colour.</summary>
sealed class Glyphs
{
    sealed class Row
    {
        public string name = "", strokes = "", areas = "";
    }

    readonly Dictionary<string, Glyph> all = [];

    public Glyphs(RecipeBook book) => book.Each("glyphs", (Row row) =>
    {
        if (!all.TryAdd(row.name, new Glyph(ShapeOf(row.strokes), ShapeOf(row.areas))))
            throw new FormatException($"two glyphs are named '{row.name}'.");
    });

    public IEnumerable<Picture> Pictures =>
        all.Select(glyph => new Picture("glyphs/" + glyph.Key, 64, 64, pen => glyph.Value.Draw(pen, (32, 32), 64, Palette.Plum)));

    public Glyph this[string name] => all.Named(name, "glyph");

    static Shape? ShapeOf(string pathData) => pathData.Length == 0 ? null : Svg(pathData);
}
