namespace Quillmoor.Art;

/// <summary>A monster as a little star on a cord: its coat, its dye, its face, and what one knows its head and its back by.</summary>
static class StarCharm
{
    public const double Side = 500;

    public static void Draw(Look look, string mouth)
    {
        var pen = look.Pen;
        var star = Star(250, 290, 196, .61);
        pen.Solid(Circle(250, 56, 36) - Circle(250, 56, 22), look.Rarity.Main);
        using (pen.At(26, 36, .88)) Manes.Draw(look, Head.Ring(250, 300, 244, 244));
        Ears.Draw(look, Head.Ring(250, 270, 230, 230), size: .95);
        Antlers.Draw(look, Head.Ring(250, 304, 226, 200));
        using (pen.At(330, 192, .8, 28)) Shelled.DrawLoad(look, (0, 0));
        Sprouts.Spines(look, Head.Ring(250, 290, 290, 290), 37, 15);
        pen.Solid(star, look.Coat, () =>
        {
            Patterns.Belly(look, Oval(246, 366, 92, 56));
            pen.Fill(Circle(250, 290, 200), Wash.Outwards(look.Dye.Faded(0), look.Dye.Faded(0), look.Dye.Faded(.2), look.Dye));
        });
        pen.Glint(192, 222, 20, 9, -34);
        pen.Solid(Circle(250, 100, 19), look.Rarity.Main);
        new Face(Drop: .05, Turn: .02, Size: 1.1, Mouth: mouth).DrawPlain(look, new Head(250, 292, 216, 186, star));
        if (look.Recipe["cap"] is not null)
        {
            Toadstool.DrawCap(look, (250, 218), .56);
            return;
        }

        Sprouts.Crest(look, Head.Ring(250, 290, 168, 168));
        using (pen.At(340, 196, 1, 26)) Hats.Draw(look, (0, 0), .62);
    }
}
