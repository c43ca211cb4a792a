/*
 * Draws a bell whose outline the constructor builds from the recipe's hem and gives to the head,
 * so that DrawHead paints bell and hem as one shape. The hem also decides what else shows: with
 * tentacles there are no arms, and otherwise arms appear only where there are no wings. Tentacles
 * and arms are drawn before the bell, which covers their roots.
 */
namespace Quillmoor.Art;

/// <summary>A floating bell. Its hem is drawn around the middle of the head, in half widths and plain heights.</summary>
sealed class Wisp : Body
{
    const string Tentacles = "tentacles";

    static readonly Dictionary<string, string> Hems = new()
    {
        ["points"] = ".94,96 1.02,164,.4 .64,142,.7 .4,184,.5 .06,148,.7 -.3,180,.5 -.54,140,.7 -.94,156,.4 -.92,90",
        ["tail"] = ".92,90 .92,138 1.34,140,.1 .9,190 .1,184 -.68,124",
        ["petals"] = ".96,84 1.26,128,.3 .76,136,.5 .5,166,.4 .16,142,.5 -.2,168,.4 -.5,138,.5 -1.22,130,.3 -.96,84",
        [Tentacles] = ".98,74,.6 .7,104 .42,84,.7 .14,112 -.14,86,.7 -.44,110 -.74,84,.7 -.98,76,.6",
    };

    readonly Ingredient hem;

    public Wisp(Look look) : base(look)
    {
        hem = look.Recipe.OrPlain("hem");
        var head = Head.Of(look, "round", (252, 336), 232, 212);
        double top = -head.Height / 2;
        // The outline goes round clockwise from the top, so each hem has to lead from right to
        // left.
        Knot[] bell = [(0, top), (.72, top * .72), (1, 12), .. Knot.ParseAll(hem.Pick(Hems, "points")), (-1, 12), (-.72, top * .72)];
        // Only x is scaled: at a width of 232, .94 becomes 109, and the rest of the knot stays.
        Head = head with { Outline = Blob(bell.Select(knot => knot with { X = knot.X * head.Width / 2 })).At(head.X, head.Y) };
    }

    public override Head Head { get; }

    protected override bool Floats => true;

    public override void Draw()
    {
        bool trails = hem.Kind("") == Tentacles;
        Wings.Pair(Look, Head.Point(0, .1), Head.Width * .38);
        DrawBehindHead();
        if (trails) DrawTentacles();
        else if (Look.Recipe["wings"] is null) DrawArms();
        var hand = Head.Point(-.65, .27);
        Limbs.Reach(Look, Head.Point(-.34, .26), hand);
        DrawHead(() =>
        {
            Pen.Fill(Head.Outline, Wash.Between(Head.Point(0, .3), Head.Point(0, 1), Look.Dye.Faded(0), Look.Dye.Faded(.8)));
            if (Look.Recipe["glow"] is not null) Pen.Fill(Circle(Head.X, Head.Y + 60, 130), Wash.Glow(Look.Element.Light));
        });
        DrawFeatures(new Face(Drop: .08));
        Collars.Draw(Look, Head.Point(-.05, trails ? .32 : .42), 1.15);
        Limbs.Held(Look, hand);
    }

    void DrawTentacles()
    {
        int count = hem.Count(5);
        foreach (var (index, x) in Spread(count, Head.Width * .8 / count).Index())
        {
            // The sign flips the bend, the colour and the length: even ones end at 180, odd ones
            // at 200.
            int sway = index % 2 == 0 ? 1 : -1;
            var tentacle = Ribbon([(0, 70), (sway * -10, 124), (sway * 8 + x * .1, 164), (x * .3, 190 - sway * 10)], 15, 12, 6);
            using (Pen.At(Head.X + x, Head.Y)) Pen.Solid(tentacle, sway > 0 ? Look.Belly : Look.Dye);
        }
    }

    void DrawArms()
    {
        // The arm widens with the head and is unscaled at a width of 232; a side of −1 mirrors it.
        foreach (int side in Limbs.FreeSides(Look))
            Pen.Solid(Ribbon("96,56 130,68 146,44", 17, 16, 13).Stretched(Head.X, Head.Y, side * Head.Width / 232, 1), Look.Coat);
    }
}
