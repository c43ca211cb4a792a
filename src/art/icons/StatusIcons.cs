/*
 * Turns a row of text values into a tile of 48 units. Of looks up the glyphs and parses the colour
 * at once, so a malformed colour fails there and not later, when the picture's callback runs Draw.
 */
namespace Quillmoor.Art;

/// <summary>The little tiles above a monster in battle: a glyph says what, the colour and a corner badge say which way.</summary>
static class StatusIcons
{
    const double Side = 48;

    public sealed class Row
    {
        public string name = "", glyph = "", color = "", badge = "";
    }

    public static Picture Of(Row row, Glyphs glyphs)
    {
        var (glyph, colour) = (glyphs[row.glyph], Colour.Parse(row.color));
        var badge = row.badge.Length == 0 ? null : glyphs[row.badge];
        return new Picture("status/" + row.name, Side, Side, pen => Draw(pen, glyph, colour, badge));
    }

    static void Draw(Pen pen, Glyph glyph, Colour colour, Glyph? badge)
    {
        var tile = LeafBox(3, 3, 42, 42, 14);
        pen.Grown(tile, colour.Ink, 2.4);
        pen.Fill(tile, Wash.Down(colour.Lit(.6), colour.Shade(.5)));
        // With a badge at (36, 36), the glyph moves up and left by 2.5 to make room.
        Knot middle = badge is null ? (24, 24) : (21.5, 21.5);
        glyph.Draw(pen, middle + (0, 1.2), 32, colour.Shade(1.5));
        glyph.Draw(pen, middle, 32, Palette.White);
        // The bolder dark copy goes first and remains as a border around the light one.
        badge?.Draw(pen, (36, 36), 22, colour.Ink, bolder: 2.8);
        badge?.Draw(pen, (36, 36), 22, 0xFFF0A0);
    }
}
