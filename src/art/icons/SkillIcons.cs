namespace Quillmoor.Art;

/// <summary>A white glyph on a pebble in the element's colour: cut like a leaf for active skills, round for passive ones.</summary>
static class SkillIcons
{
    const double Side = 80;

    sealed class Row
    {
        public string name = "", glyph = "", color = "";
    }

    public static IEnumerable<Picture> Read(RecipeBook book, Glyphs glyphs) =>
        book.Read("skills", (Row row) => Family(row.name, glyphs[row.glyph], Colour.Parse(row.color))).SelectMany(family => family);

    static IEnumerable<Picture> Family(string name, Glyph glyph, Colour ownColour)
    {
        Shape leaf = LeafBox(3, 1, 74, 73, 26), round = Circle(40, 37.5, 36.5);
        yield return Pebble($"skilltypes/{name}", round, glyph, ownColour);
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
