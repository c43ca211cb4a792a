namespace Quillmoor.Art;

/// <summary>
/// How the ground of a battle rises on both sides, and breaks off towards it. It is drawn for the right side: x counts from the middle of the
/// field outwards, y upwards from the foot. At its outer end it meets the bank of the next field, so there both are alike, and only there.
/// </summary>
/// <param name="Edges">
/// Where the ground breaks off, from the inner end to the outer, in one field and in the next. 60 is half as high as a monster.
/// </param>
/// <param name="Stone">What comes to light there.</param>
/// <param name="Face">Draws the broken side, inside its outline.</param>
/// <param name="Rim">What hangs over the edge, along a line and so long; and in front of the foot, where its length is negative.</param>
sealed record Bank(string[] Edges, Colour Stone, Action<Pen, Colour> Face, Func<Knot[], double, Shape> Rim)
{
    /// <summary>It rises gently out of the field.</summary>
    public static readonly string[] Slope =
        ["96,0,0 150,22 214,36 290,50 372,56 450,50 530,54,0", "236,0,0 262,20 306,26 350,22 396,34 450,50 530,54,0"];

    /// <summary>It stands up at once, like a gate post.</summary>
    public static readonly string[] Cliff =
    [
        "150,0,0 160,40,.3 176,72,.3 230,80 262,66,.2 280,92,.3 350,100 430,90,.3 452,108,.3 530,106,0",
        "232,0,0 240,22,.3 268,34,.3 330,38 352,30,.2 362,62,.3 400,74 446,72,.3 456,100,.3 530,106,0",
    ];

    /// <summary>Each step is as broad as a monster.</summary>
    public static readonly string[] Steps =
        ["120,0,0 124,26,0 226,28,0 230,54,0 344,56,0 348,80,0 530,80,0", "252,0,0 256,40,0 404,42,0 408,80,0 530,80,0"];

    /// <summary>Round backs, one behind the other.</summary>
    public static readonly string[] Knolls =
    [
        "70,0,0 130,30 190,36 246,18,0 300,54 380,62 440,40,0 486,58 530,62,0",
        "204,0,0 250,30 310,34 356,14,0 396,32 436,34 472,30,0 500,56 530,62,0",
    ];

    /// <summary>What a picture of <see cref="Faces"/> covers.</summary>
    const double FaceStart = 84, FaceWidth = 450;

    /// <summary>Where the face ends below.</summary>
    static readonly Knot[] Foot = Knot.ParseAll("530,0,0 440,-6 350,0 262,-6 190,-2 140,-3");

    // Far enough apart to leave the sky between them.
    static readonly (double X, double Size)[][] Places = [[(404, .6), (300, .4)], [(428, .5), (322, .36)]];

    /// <param name="height">1, or less for the lower bank of a field.</param>
    /// <param name="field">0, or 1 for the next.</param>
    public void Draw(Pen pen, Land land, double height, int field, int variety)
    {
        var ground = land.Ground;
        Knot[] edge = [.. Knot.ParseAll(Edges[field]).Select(knot => knot with { Y = -knot.Y * height })];
        Knot[] foot = [.. Foot.Where(knot => knot.X > edge[0].X).Select(knot => knot with { Y = -knot.Y }), edge[0]];
        // The top is seen from a little above.
        Knot[] back = [.. edge.Reverse().Select(knot => knot - (0, Math.Min(-knot.Y * .6, 30)))];
        pen.Fill(Blob([.. edge, .. back]), Wash.Down(ground[0].Mix(land.Sky[^1], .3), ground[0], ground[1]));
        foreach (var (index, (x, size)) in Places[field].Index())
        {
            double y = HeightAt(edge, x) - 6;
            pen.Fill(Oval(x + 70 * size, y + 4, 130 * size, 12 * size), ground[^1].Faded(.5), blur: 3);
            land.Tall.Plant(pen, (x, y), size, index * variety);
        }

        BreakOff(pen, land, edge, [.. foot.Reverse()], () => Face(pen, Stone));
    }

    /// <summary>A step across the whole field: what lies beyond the line is so much higher.</summary>
    public void DrawTerrace(Pen pen, Landscape at, Knot[] line, double height)
    {
        // In a small picture, its stones and blades are small too.
        using var size = pen.At(0, 0, at.Zoom);
        Knot[] edge = [.. line.Select(knot => knot * (1 / at.Zoom))], foot = [.. edge.Select(knot => knot + (0, height))];
        // Two fit into a field, so that the next field's run on.
        double stretch = Battlefield.Width / 2 / FaceWidth, bottom = foot.Max(knot => knot.Y);
        BreakOff(pen, at.Land, edge, foot, () =>
        {
            for (double x = -30; x < at.Width / at.Zoom; x += FaceWidth * stretch)
                using (pen.Stretched(x - FaceStart * stretch, bottom, stretch, 1))
                    Face(pen, Stone);
        });
    }

    void BreakOff(Pen pen, Land land, Knot[] edge, Knot[] foot, Action drawFace)
    {
        var ground = land.Ground;
        var face = Blob([.. edge, .. foot.Reverse()]);
        pen.Fill(face.At(6, 12), ground[^1].Shade(.4).Faded(.5), blur: 8);
        pen.Fill(face, Wash.Down(Stone.Lit(.3), Stone, Stone.Shade(.9)));
        using (pen.Inside(face))
        {
            drawFace();
            pen.Line(Curve(edge.Select(knot => knot + (0, 9))), Stone.Shade(1.4).Faded(.45), 12, blur: 3);
        }

        pen.Fill(Rim(edge, 15), Wash.Down(ground[0].Lit(.8), ground[1]));
        pen.Fill(Rim(foot, -12), ground[1].Mix(ground[0], .4));
    }

    static double HeightAt(Knot[] edge, double x)
    {
        var (before, after) = edge.Zip(edge.Skip(1)).First(pair => pair.Second.X >= x);
        return double.Lerp(before.Y, after.Y, (x - before.X) / (after.X - before.X));
    }
}
