namespace Quillmoor.Art;

/// <summary>How every egg breaks when somebody knocks from inside: first the cracks, then six pieces along the same lines.</summary>
static class Fractures
{
    const double PieceSide = 120, Contour = 6, HalfWidth = 1.5, Taper = .1;

    /// <summary>So far have the cracks come at each of their pictures.</summary>
    static readonly double[] Reaches = [14, 24, 40, 54, 76, 130];

    // From the place that is knocked at to the edge of the shell, or down to the joint where the upper half will come off.
    static readonly Knot[]
        Up = Knot.ParseAll("44,40 51,30 45,19 53,-8"),
        Left = Knot.ParseAll("44,40 33,35 25,43 -8,34"),
        Right = Knot.ParseAll("44,40 56,46 65,37 77,44 108,33"),
        Down = Knot.ParseAll("44,40 39,51 47,66");

    // From the joint.
    static readonly Knot[]
        RimLeft = Knot.ParseAll("47,66 37,57 28,66 18,57 -8,66"),
        RimRight = Knot.ParseAll("47,66 57,57 67,67 78,57 108,66"),
        Seam = Knot.ParseAll("47,66 55,77 46,88 52,116");

    /// <summary>The pieces, and where the middle of each is in the egg: four of the upper half from the top left, two of the lower.</summary>
    static readonly (Shape Shape, Knot Middle)[] Pieces =
    [
        (Between(Up, Left, (-30, -20)), (32, 24)),
        (Between(Right, Up, (130, -20)), (70, 24)),
        (Between(Left, [.. Down, .. RimLeft]), (28, 51)),
        (Between(Right, [.. Down, .. RimRight]), (67, 51)),
        (Between(RimLeft, Seam, (-30, 130)), (32, 81)),
        (Between(RimRight, Seam, (130, 130)), (68, 81)),
    ];

    /// <summary>Ever longer cracks with light behind them, to be laid over any egg.</summary>
    public static IEnumerable<Picture> Cracks => Reaches.Select((reach, i) =>
        new Picture($"effects/crack{i + 1}", Eggs.Width * Eggs.Enlargement, Eggs.Height * Eggs.Enlargement, pen =>
        {
            using var enlarged = pen.At(0, 0, Eggs.Enlargement);
            using var inside = pen.Inside(Eggs.Shell);
            double joint = LengthOf(Down);
            var cracks = Together([
                Crack(Up, reach * 1.2), Crack(Left, reach * .65), Crack(Right, reach * .9), Crack(Down, reach),
                .. new[] { RimLeft, RimRight, Seam }.Where(_ => reach > joint).Select(line => Crack(line, reach - joint)),
            ]);
            pen.Line(cracks, 0xFFC94A, 5, blur: 3);
            pen.Line(cracks, 0x8A4B2A, 1.8);
            pen.Fill(cracks, 0xFFFBD8);
        }));

    public static IEnumerable<Picture> PiecesOf(Picture egg, Colour ink) => Pieces.Select((piece, i) =>
        new Picture($"shells/{i + 1}_{egg.Name[(egg.Folder.Length + 1)..]}", PieceSide, PieceSide, pen =>
        {
            var shape = (piece.Shape & Eggs.Shell).At(0, 0, Eggs.Enlargement);
            using var moved = pen.At(new Knot(PieceSide / 2, PieceSide / 2) - piece.Middle * Eggs.Enlargement);
            pen.Grown(shape, ink, Contour);
            using var inside = pen.Inside(shape);
            egg.Draw(pen);
        }));

    static Shape Between(Knot[] line, Knot[] other, params Knot[] beyond) =>
        Blob([.. line.Concat(beyond).Concat(other.Reverse()).Select(knot => knot with { Smoothness = 0 })]);

    /// <summary>As much of a line as the crack has reached, running out into a point.</summary>
    static Shape Crack(Knot[] line, double reach)
    {
        List<Knot> left = [], right = [];
        double passed = 0;
        foreach (var (from, to) in line.Zip(line.Skip(1)))
        {
            var (way, length) = ((to - from).Direction, (to - from).Length);
            double width = HalfWidthAt(passed);
            var aside = new Knot(-way.Y, way.X) * width;
            left.Add(from + aside);
            right.Add(from - aside);
            passed += length;
            if (passed < reach && to != line[^1]) continue;
            left.Add(to - way * Math.Max(0, passed - reach));
            break;
        }
        return Blob([.. left.Concat(right.AsEnumerable().Reverse()).Select(knot => knot with { Smoothness = 0 })]);

        double HalfWidthAt(double along) => Math.Min(HalfWidth, (reach - along) * Taper);
    }

    static double LengthOf(Knot[] line) => line.Zip(line.Skip(1), (from, to) => (to - from).Length).Sum();
}
