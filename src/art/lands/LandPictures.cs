using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The pictures that are made of lands: whole screens, and the two layers of a battlefield.</summary>
static class LandPictures
{
    const double Width = Screen.Width, Height = Screen.Height;

    public static IEnumerable<Picture> Pictures =>
    [
        .. Lands.All.SelectMany(land => Of(land.Key, land.Value)),
        HomeGarden.Picture,
        new("lands/lawn", Width, Height, WholeScreen(Lands.All["meadow"].Quiet with { ScreenHorizon = 420 }).Draw),
        // Where the arena's own tent stands.
        new("lands/fairground", Width, Height, WholeScreen(Fairground).Draw),
        new("lands/sails", 220, 220, pen =>
        {
            using (pen.At(110, 110)) Landmarks.Sails(pen);
        }),
        .. new Battlefield(Lands.All["sea"]).Clearings.Zip(["surf", "backwash"], Surf),
        .. StarLand.Pictures,
        .. MarketStall.Pictures,
        Backdrop("lands/calm", 0xA9DFE8, 0xE8F5E0, 0xD6ECB0),
        Backdrop("lands/dusk", 0xB59CF0, 0xF0D0EE, 0xE8C6EE),
        Backdrop("lands/warm", 0xFFC98A, 0xFFEBC8, 0xF8DCA8),
        .. ElementLook.All.Select(element => Aura(element.Name, element.Main, element.Light)),
        Aura("none", 0xC9B8CF, 0xF5EEF5),
        .. ElementLook.All.Select(element => Plinth(element.Name, element.Main, element.Light)),
        Plinth("none", 0xC9B8CF, 0xF5EEF5),
    ];

    static Picture Surf(Landscape beach, string name) => new("lands/" + name, Battlefield.Width, 90, pen =>
    {
        using (pen.At(0, -225)) Waters.Surf(pen, beach);
    });

    static Land Fairground => Lands.All["festival"].Quiet with { ScreenHorizon = 420, Light = Lights.LanternLight };

    static Landscape WholeScreen(Land land) => new(land, Width, Height, land.ScreenHorizon, 1.3) { MoonAt = land.MoonAt };

    /// <summary>As wide as the widest window, so that none has to enlarge it until the landmark is cut.</summary>
    static Landscape WidestScreen(Land land) => new(land, Screen.WholeWidth, Height, land.ScreenHorizon, 1.3)
    {
        Goal = Screen.SideMargin + .53 * Width,
        MoonAt = ((Screen.SideMargin + land.MoonAt.X * Width) / Screen.WholeWidth, land.MoonAt.Y),
    };

    static IEnumerable<Picture> Of(string name, Land land)
    {
        var field = new Battlefield(land);
        var whole = WidestScreen(land);
        return
        [
            new($"lands/{name}", whole.Width, Height, pen =>
            {
                whole.Draw(pen);
                foreach (int side in BothSides)
                {
                    whole.DrawVerge(pen, side, (500, Height - 80), (450, Height - 20));
                    whole.DrawVerge(pen, side, (345, Height - 47), (225, Height));
                }
            }),
            .. Halves($"background/{name}_back", field.DrawDistance),
            .. Halves($"background/{name}_front", field.DrawGround),
        ];
    }

    static IEnumerable<Picture> Halves(string name, Action<Pen> draw) =>
    [
        new(name + "_L", Battlefield.Width, Battlefield.Height, draw),
        new(name + "_R", Battlefield.Width, Battlefield.Height, pen =>
        {
            using (pen.At(-Battlefield.Width, 0)) draw(pen);
        }),
    ];

    /// <summary>What stands behind lists: sky fading to paper, pale leaves, a hill at the foot.</summary>
    static Picture Backdrop(string name, Colour sky, Colour haze, Colour hill) => new(name, Width, Height, pen =>
    {
        pen.Fill(Box(0, 0, Width, Height), Wash.Down([sky, haze, 0xFFF3D8], [0, .2f, .6f]));
        pen.Fill(Circle(120, 60, 420), Wash.Glow(0xFFFBE0, .9));
        foreach (var (x, y, size, turn) in new[] { (620, 380, 170, 30), (110, 600, 210, -36), (660, 910, 240, 20), (80, 1030, 180, 60) })
            pen.Fill(Motifs.Leaf.At(x, y, size, turn), White.Faded(.26));
        var ground = Svg("M-9 1180Q200 1120 420 1166T759 1140V1343H-9Z");
        pen.Fill(ground, Wash.Down(hill, hill.Shade(.8)));
        pen.Line(ground, Cream.Faded(.7), 5);
    });

    /// <summary>The stage on which one monster is shown.</summary>
    static Picture Aura(string name, Colour main, Colour light) => new("auras/" + name, Width, 640, pen =>
    {
        pen.Fill(Box(0, 0, Width, 640), Wash.Down(main.Mix(light, .3), light, light.Mix(Cream, .7)));
        Effects.Rays(pen, (375, 290), 700, White.Faded(.16));
        pen.Fill(Circle(375, 290, 340), Wash.Glow(0xFFFFF0));
        DrawPlinth(pen, 375, 498, main, light);
    });

    static Picture Plinth(string name, Colour main, Colour light) =>
        new("plinths/" + name, 600, 120, pen => DrawPlinth(pen, 300, 54, main, light));

    static void DrawPlinth(Pen pen, double x, double y, Colour main, Colour light)
    {
        pen.Fill(Oval(x, y + 8, 300, 54), main.Shade().Faded(.3));
        pen.Fill(Oval(x, y, 290, 50), main.Mix(light, .45));
        pen.Fill(Oval(x, y - 6, 270, 41), main.Mix(light, .8));
    }
}
