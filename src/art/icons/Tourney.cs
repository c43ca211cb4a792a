/*
 * Lists four pictures whose callbacks draw in units from the upper left corner. Bunting works out
 * the place and tilt of its flags from a curve, while Cushion and Pennant use fixed points.
 */
using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>What the lobby of ranked matches is decked with.</summary>
static class Tourney
{
    static readonly Colour[] Cloths = [0x4F9CE0, 0xFFC83D, 0xEC5A72, 0xFFF3DC];

    public static IEnumerable<Picture> Pictures =>
    [
        new("marks/bunting", 750, 130, Bunting),
        new("marks/cushion", 380, 120, Cushion),
        new("marks/pennant", 54, 58, pen => Pennant(pen, 0xEC5A72, isFlying: true)),
        new("marks/pennant-off", 54, 58, pen => Pennant(pen, 0xE6D6B8, isFlying: false)),
    ];

    static void Bunting(Pen pen)
    {
        const int Flags = 13;
        const double Sag = 58, HalfWidth = 375;
        for (int flag = 0; flag < Flags; flag++)
        {
            // Runs from -1 to 1 across the width, taken at each flag's middle: flag 0 of 13 gives
            // -.923, flag 6 gives 0.
            double along = (flag + .5) / Flags * 2 - 1;
            var cloth = Cloths[flag % Cloths.Length];
            // The slope of the parabola used for the height below. Flag 0 hangs at about (28.8,
            // 14.6) and turns 15.9 degrees clockwise, as the string falls to the right there.
            double slope = double.RadiansToDegrees(Math.Atan(-2 * Sag * along / HalfWidth));
            using var hung = pen.At(HalfWidth * (1 + along), 6 + Sag * (1 - along * along), 1, slope);
            pen.Fill(Blob("-24,0,0 24,0,0 0,56,.25"), Wash.Down(cloth.Lit(.5), cloth.Shade(.4)));
            // Flags are 750 / 13 = 57.7 apart, so strips of 60 meet even where the string is
            // steep.
            pen.Fill(Box(-30, -2.5, 60, 5, 2.5), 0xFFF8E6);
        }
    }

    static void Cushion(Pen pen)
    {
        foreach (double x in new[] { 26.0, 354 })
        {
            pen.Solid(Motifs.Drop.At(x, 88, 17), 0xFFC83D);
            pen.Solid(Circle(x, 60, 10), 0xFFC83D);
        }
        // Drawn last, to lie over the inner sides of the knobs.
        pen.Solid(Blob("190,14 310,22 350,56,.2 316,98 190,108 64,98 30,56,.2 70,22"), 0x8F63DC);
    }

    /// <summary>
    /// When not flying, all parts take the one cloth colour, without outline or spark, which leaves
    /// a flat silhouette.
    /// </summary>
    static void Pennant(Pen pen, Colour cloth, bool isFlying)
    {
        var flag = Blob("11,9,0 28,10 40,17 52,21,0 38,28 26,30 11,38,0");
        if (isFlying) pen.Grown(flag, ToyOutline, 1.8);
        pen.Fill(flag, isFlying ? Wash.Down(cloth.Lit(.7), cloth.Shade(.3)) : cloth);
        pen.Fill(Box(6, 6, 6, 50, 3), isFlying ? 0xA87648 : cloth);
        pen.Fill(Circle(9, 6, 5), isFlying ? 0xFFC83D : cloth);
        if (isFlying) pen.Fill(Motifs.Spark.At(23, 21, 7), Cream);
    }
}
