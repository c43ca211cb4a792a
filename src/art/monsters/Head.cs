namespace Quillmoor.Art;

/// <summary>Where a monster's head is. Ears, face and hat are measured by it.</summary>
sealed record Head(double X, double Y, double Width, double Height, Shape Outline)
{
    /// <summary>The width for which parts that are drawn in plain numbers were made.</summary>
    const double UsualWidth = 240;

    static readonly Dictionary<string, Shape> Kinds = new()
    {
        ["round"] = Symmetric("0,-.5 .35,-.355 .5,.02 .37,.37 0,.5"),
        ["bun"] = Symmetric("0,-.5 .325,-.385 .48,-.06 .455,.26 .24,.465 0,.5"),
        ["pear"] = Symmetric("0,-.5 .25,-.4 .4,-.1 .5,.2 .35,.44 0,.5"),
        ["egg"] = Symmetric("0,-.5 .28,-.37 .45,.02 .43,.31 .22,.475 0,.5"),
        ["block"] = Symmetric("0,-.49 .3,-.46 .455,-.3 .5,.08 .46,.36 .3,.485 0,.5"),
        ["fox"] = Symmetric("0,-.48 .29,-.38 .44,-.08 .485,.09,.5 .585,.21,.1 .43,.33,.8 .22,.465 0,.5"),
        ["tuft"] = Symmetric("0,-.5 .3,-.39 .46,-.08 .49,.06,.5 .61,.12,0 .51,.21,.5 .57,.32,0 .4,.38,.7 .2,.48 0,.5"),
        ["drop"] = Symmetric("0,-.6,.3 .17,-.42 .39,-.16 .49,.13 .35,.42 0,.5"),
    };

    public double Bottom => Y + Height / 2;

    public double Scale => Width / UsualWidth;

    /// <summary>The family's own head, changed as the recipe asks. Its chin stays where it is.</summary>
    public static Head Of(Look look, string kind, Knot chin, double width, double height)
    {
        var wish = look.Recipe.OrPlain("head");
        (width, height) = (wish.Number("width", width), wish.Number("height", height));
        double y = chin.Y - height / 2;
        return new Head(chin.X, y, width, height, wish.Pick(Kinds, kind).Stretched(chin.X, y, width, height));
    }

    /// <summary>A plain oval, for things that grow in a ring around something that is no head.</summary>
    public static Head Ring(double x, double y, double width, double height) => new(x, y, width, height, Oval(x, y, width / 2, height / 2));

    /// <summary>A point in widths and heights from the middle.</summary>
    public Knot Point(double across, double down) => (X + across * Width, Y + down * Height);

    /// <summary>A point near the rim, in degrees clockwise from the top.</summary>
    public Knot Rim(double degrees, double reach = .9)
    {
        var direction = Knot.Around(degrees, reach / 2);
        return Point(direction.X, direction.Y);
    }

    /// <summary>Until the scope ends, the head is one unit wide and one high around the origin.</summary>
    public Pen.Scope Enter(Pen pen) => pen.Stretched(X, Y, Width, Height);
}
