namespace Quillmoor.Art;

/// <summary>A white glyph on a pebble in the element's colour: cut like a leaf for active skills, round for passive ones.</summary>
static class SkillIcons
{
    const double Side = 80;

    public sealed class Row
    {
        public string name = "", glyph = "", color = "";
    }

    public static IEnumerable<Picture> Of(Row row, Glyphs glyphs)
    {
        var (name, glyph) = (row.name, glyphs[row.glyph]);
        Shape leaf = LeafBox(3, 1, 74, 73, 26), round = Circle(40, 37.5, 36.5);
        yield return Pebble($"skilltypes/{name}", round, glyph, Colour.Parse(row.color));
        foreach (var element in ElementLook.All)
        {
            yield return Pebble($"skill/{name}_{element.Name}", leaf, glyph, element.Main);
            yield return Pebble($"skill/{name}_{element.Name}_passive", round, glyph, element.Main);
        }
    }

    static Picture Pebble(string name, Shape outline, Glyph glyph, Colour colour) => new(name, Side, Side, pen =>
    {
        pen.Fill(outline.At(0, 5), colour.Shade(1.9));
        pen.Fill(outline, Wash.Down(colour.Lit(.7), colour.Shade(.5)));
        using (pen.Inside(outline)) pen.Line(outline, Palette.White.Faded(.55), 6);
        glyph.Draw(pen, (40, 39.5), 50, colour.Shade(1.4), bolder: .3);
        glyph.Draw(pen, (40, 37.5), 50, Palette.White);
    });
}
