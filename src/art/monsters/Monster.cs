using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>One monster, drawn from its recipe, and the pictures that are made of it.</summary>
sealed class Monster
{
    /// <summary>The square of the full figure, in which the feet stand at 93 % of the height.</summary>
    const double Frame = 520, FeetShare = .93, FeetLevel = Frame * FeetShare, Margin = 10;

    const double Contour = 5.5, IconContour = 8;
    const double ShadowMiddle = Body.Middle + 10;
    const int RarityOfAuras = 5;

    readonly Figure figure, blinking, joyful, struck, fierce, charm;
    readonly List<Shape> features = [];
    readonly ElementLook element;
    readonly RarityLook rarity;
    readonly double size;
    (Knot Middle, double Side) portrait;

    /// <param name="size">How much of its full size it has reached.</param>
    public Monster(string name, string family, Recipe recipe, ElementLook element, RarityLook rarity, int stage, double size)
    {
        Name = name;
        this.element = element;
        this.rarity = rarity;
        this.size = size;
        var ink = Look.CoatOf(recipe, element).Ink;
        string mouth = family == "bird" ? "beak" : "cat";
        figure = new Figure(ink, pen => DrawBody(family, new Look(pen, recipe, element, rarity, stage)));
        recipe.InsistAllWasUsed($"the family {family}");
        blinking = new Figure(ink, pen => DrawBody(family, new Look(pen, recipe, element, rarity, stage) { Mood = Mood.EyesClosed }));
        joyful = new Figure(ink, pen =>
            DrawBody(family, new Look(pen, recipe, element, rarity, stage) { Mood = Mood.Joy, Features = features }));
        struck = new Figure(ink, pen => DrawBody(family, new Look(pen, recipe, element, rarity, stage) { Mood = Mood.Pain }));
        fierce = new Figure(ink, pen => DrawBody(family, new Look(pen, recipe, element, rarity, stage) { Mood = Mood.Fierce }));
        charm = new Figure(ink, pen => StarCharm.Draw(new Look(pen, recipe, element, rarity, stage), mouth));
    }

    public string Name { get; }

    public IEnumerable<Picture> Pictures =>
    [
        FullFigure,
        Picture.Square($"blinks/{Name}", 200, Frame, pen => DrawFace(pen, blinking)),
        Picture.Square($"joys/{Name}", 400, Frame, pen => DrawFace(pen, joyful)),
        Picture.Square($"winces/{Name}", 200, Frame, pen => DrawFace(pen, struck)),
        Picture.Square($"glares/{Name}", 400, Frame, pen => DrawFace(pen, fierce)),
        // The same for the battlefield, where ten of them may be in memory.
        Picture.Square($"scowls/{Name}", 200, Frame, pen => DrawFace(pen, fierce)),
        Looseness,
        Mouth,
        Picture.Square($"icons/monsters/{Name}", 120, IconTile.Side, DrawIcon),
        Picture.Square($"quests/{Name}", 120, IconTile.Side, DrawIcon),
        .. StarPictures,
    ];

    public IEnumerable<Picture> StarPictures =>
    [
        Picture.Square($"stars/{Name}", 200, StarCharm.Side, pen => charm.Draw(pen, 7)),
        Picture.Square($"icons/stars/{Name}", 120, IconTile.Side, DrawCharmIcon),
    ];

    /// <summary>
    /// How much each part of the figure may sway in the game. A pixel stands for a knot of the net that bends it.
    /// Legs are green, and the green of the lowest row is as broad as the shadow.
    /// </summary>
    Picture Looseness => Picture.Square($"sways/{Name}", 8, Frame, pen =>
    {
        Colour shaded = 0x00FF00, allButGreen = 0xFF00FF;
        using (Stand(pen)) figure.DrawLooseness(pen, Contour);
        var lowestRow = Box(0, Frame * 15 / 16, Frame, Frame / 16);
        using var clip = pen.Inside(lowestRow);
        pen.Fill(lowestRow, allButGreen, blend: SKBlendMode.Modulate);
        using var place = Stand(pen);
        pen.Fill(Box(ShadowMiddle - ShadowReach, Body.Ground, 2 * ShadowReach, Frame), shaded, blend: SKBlendMode.Plus);
    });

    /// <summary>A spot where it eats. The game takes its middle.</summary>
    Picture Mouth => Picture.Square($"mouths/{Name}", 8, Frame, pen =>
    {
        using (Stand(pen)) pen.Fill(features[^1], Palette.White);
    });

    double ShadowReach => Math.Min(figure.Bounds.Width * .46, 180);

    /// <summary>A monster must be recognisable by this alone.</summary>
    public Picture Silhouette => Picture.Square($"silhouettes/{Name}", 120, Frame, pen =>
    {
        using (Stand(pen)) figure.DrawSilhouette(pen, Palette.Plum, Contour);
    });

    /// <summary>As the game shows it in joy, when it is struck, and before its skill.</summary>
    public IEnumerable<Picture> Moods =>
        from mood in new[] { (Name: "joyful", Face: joyful), (Name: "struck", Face: struck), (Name: "fierce", Face: fierce) }
        select Picture.Square($"{mood.Name}/{Name}", 240, Frame, pen =>
        {
            DrawFigure(pen);
            DrawFace(pen, mood.Face);
        });

    Picture FullFigure => Picture.Square($"monsters/{Name}", 400, Frame, DrawFigure) with
    {
        DrawShadow = Picture.Square($"shadows/{Name}", 400, Frame, DrawShadow).Draw,
    };

    /// <summary>For what stands still: the shadow is a part of it.</summary>
    public Picture Mascot => Picture.Square($"mascots/{Name}", 400, Frame, pen =>
    {
        DrawShadow(pen);
        DrawFigure(pen);
    });

    /// <summary>Where the middle of a figure's picture of this size lies when its feet are at a point.</summary>
    public static Knot MiddleAbove(Knot feet, double size) => feet - (0, size * (FeetShare - .5));

    void DrawBody(string family, Look look)
    {
        var body = Body.Families.Named(family, "family")(look);
        using (body.InPose()) body.Draw();
        portrait = (body.HeadPlace.MapPoint(body.Portrait.Middle), body.Portrait.Side);
    }

    void DrawFigure(Pen pen)
    {
        if (rarity.Rarity >= RarityOfAuras) DrawAura(pen);
        using (Stand(pen)) figure.Draw(pen, Contour);
    }

    void DrawShadow(Pen pen)
    {
        using (Stand(pen)) pen.Fill(Oval(ShadowMiddle, Body.Ground, ShadowReach, 24), Wash.Glow(0x3A2A5E, .45));
    }

    /// <summary>Only eyes and mouth, with all that hangs over them. In the frame of the full figure, they fit on it.</summary>
    void DrawFace(Pen pen, Figure mood)
    {
        var area = Together(features);
        using var place = Stand(pen);
        using var face = pen.Layer(area);
        mood.Draw(pen, Contour);
        using var mask = pen.Layer(area, blend: SKBlendMode.DstIn);
        foreach (var feature in features) pen.Fill(feature, Palette.White, blur: 2);
    }

    /// <summary>Puts the feet on their level; what would stick out of the frame moves in, and shrinks if it must.</summary>
    Pen.Scope Stand(Pen pen)
    {
        SKRect bounds = figure.Bounds;
        double scale = Math.Min(size, Math.Min((Frame - 2 * Margin) / bounds.Width, (FeetLevel - Margin) / (Body.Ground - bounds.Top)));
        double left = Frame / 2 - Body.Middle * scale;
        left = Math.Min(Math.Max(left, Margin - bounds.Left * scale), Frame - Margin - bounds.Right * scale);
        return pen.At(left, FeetLevel - Body.Ground * scale, scale);
    }

    void DrawAura(Pen pen)
    {
        pen.Fill(Circle(Frame / 2, 270, 245), Wash.Glow(element.Light, .7));
        foreach (var (index, place) in Knot.ParseAll("44,130 474,96 26,310 494,280 110,44").Index())
            Effects.Motif(pen, element, place, 32 - index * 3, index % 2 == 0 ? -24 : 24);
    }

    void DrawIcon(Pen pen) => IconTile.Draw(pen, element, rarity, () =>
    {
        using (pen.At(50, 49, 88 / portrait.Side))
        using (pen.At(portrait.Middle * -1))
            figure.Draw(pen, IconContour);
    });

    void DrawCharmIcon(Pen pen) => IconTile.Draw(pen, element, rarity, () =>
    {
        using (pen.At(1, -5, 98 / StarCharm.Side)) charm.Draw(pen, IconContour);
    });
}
