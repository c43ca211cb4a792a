using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>The exchange, in two layers: its keeper and the wares stand between them.</summary>
static class MarketStall
{
    const double Left = -130, Right = 880, Bottom = 1550;
    const double RoofY = 100, HemY = 204, CounterY = 430;
    const double StripeWidth = 84;

    static readonly Colour Board = 0xE8B57C;

    public static IEnumerable<Picture> Pictures =>
        [Screen.Bleeding("lands/stall", Screen.Filled(Lands.All["meadow"].Quiet, 350)), Screen.Bleeding("lands/stall-front", Front)];

    static void Front(Pen pen)
    {
        foreach (double x in new[] { 14, 706 }) Timber(pen, Box(x, RoofY + 20, 30, CounterY - RoofY, 6));
        Awning(pen);
        Counter(pen);
    }

    static void Awning(Pen pen)
    {
        var stripes = Spread(13, StripeWidth).Select(offset => Stripe(Screen.Width / 2 + offset, offset)).ToList();
        var cloth = stripes.Aggregate((whole, stripe) => whole + stripe);
        pen.Fill(cloth.At(0, 16), Night.Faded(.26), blur: 10);
        foreach (var (index, stripe) in stripes.Index())
        {
            Colour dye = index % 2 == 0 ? Coral : 0xFFF3DC;
            pen.Fill(stripe.At(0, 5), dye.Shade(1));
            pen.Fill(stripe, Wash.Down(dye.Mix(White, .3), dye));
            using (pen.Inside(stripe)) pen.Fill(Box(Left, HemY, Right - Left, 60), dye.Shade(.35));
        }

        Timber(pen, Box(Left, RoofY - 10, Right - Left, 18));
    }

    /// <summary>It narrows towards the ridge, and hangs down in a round flap.</summary>
    static Shape Stripe(double x, double offset)
    {
        const double Half = StripeWidth / 2, Narrowing = .9;
        double ridge = x - offset * (1 - Narrowing);
        var slope = Blob(FormattableString.Invariant(
            $"{ridge - Half * Narrowing},{RoofY},0 {ridge + Half * Narrowing},{RoofY},0 {x + Half},{HemY},0 {x - Half},{HemY},0"));
        return slope + (Oval(x, HemY, Half, 34) - Box(x - Half, HemY - 41, StripeWidth, 40));
    }

    static void Counter(Pen pen)
    {
        pen.Fill(Box(Left, CounterY, Right - Left, Bottom - CounterY), Wash.Down(Board.Mix(Cream, .3), Board));
        foreach (double offset in Spread(8, 126))
        {
            double x = Screen.Width / 2 + offset;
            pen.Fill(Box(x - 2, CounterY, 4, Bottom - CounterY), Wood.Faded(.4));
            pen.Fill(Box(x + 2, CounterY, 3, Bottom - CounterY), Cream.Faded(.3));
        }

        pen.Fill(Box(Left, CounterY + 20, Right - Left, 22), Night.Faded(.25), blur: 8);
        Timber(pen, Box(Left, CounterY - 4, Right - Left, 30));
        pen.Fill(Box(Left, CounterY, Right - Left, 4), Cream.Faded(.5));
    }

    static void Timber(Pen pen, Shape shape)
    {
        pen.Fill(shape.At(2, 4), Wood.Shade(1));
        pen.Fill(shape, Wash.Down(Board, Wood));
    }
}
