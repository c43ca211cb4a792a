namespace Quillmoor.Art;

/// <summary>Eyes. Each is drawn from −1 to 1, with the nose to its left; the light falls from the left on both.</summary>
sealed class Eyes(Look look)
{
    const string Arch = "M-1.1 .35Q0 -.95 1.1 .35";

    public static readonly Colour Pupil = 0x2C1C42;

    static readonly Colour Rim = 0xFFFDF4;

    static readonly Dictionary<string, Action<Eyes, int>> Kinds = new()
    {
        ["dew"] = (eyes, _) => eyes.Dew(),
        ["perched"] = (eyes, _) => eyes.Dew(),
        ["bead"] = (eyes, _) => eyes.Bead(),
        ["happy"] = (eyes, _) => eyes.Happy(),
        ["shut"] = (eyes, _) => eyes.Shut(),
        ["glow"] = (eyes, _) => eyes.Glow(),
        ["sleepy"] = (eyes, side) => eyes.Lidded(-.3, side * -.14),
        ["sharp"] = (eyes, side) => eyes.Lidded(-.66, side * .26),
    };

    /// <summary>In joy. A recipe that names none has what is usual for its eyes.</summary>
    static readonly Dictionary<string, Action<Eyes, int>> Joys = new()
    {
        ["laugh"] = (eyes, _) => eyes.Laugh(),
        ["beam"] = (eyes, _) => eyes.Beam(),
        ["wink"] = (eyes, side) => (side < 0 ? eyes.Beam : (Action)eyes.Laugh)(),
        ["squeeze"] = (eyes, side) => eyes.Squeeze(side),
        ["triumph"] = (eyes, side) => eyes.Triumph(side),
        ["bliss"] = (eyes, side) => eyes.Bliss(side),
        ["glow"] = (eyes, _) => eyes.Glowing(Svg(Arch)),
    };

    readonly Pen pen = look.Pen;
    readonly Ingredient wish = look.Recipe.OrPlain("eyes");
    readonly string? joy = look.Recipe["joy"]?.Kind();

    /// <summary>On top of the head, like a frog's.</summary>
    public bool ArePerched => wish.Kind("dew") == "perched";

    string UsualJoy => wish.Kind("dew") switch
    {
        "sharp" => "triumph",
        "sleepy" => "bliss",
        "glow" => "glow",
        "happy" => "beam",
        _ => "laugh",
    };

    Colour Iris => wish.Colour("iris") ?? look.Element.Iris;

    public void Draw(Knot middle, double radiusX, double radiusY, int side)
    {
        // An arch reaches higher than the eye, and on top of the head there is no room for that.
        double drop = ArePerched && look.Mood == Mood.Joy ? radiusY * .35 : 0;
        using var place = pen.Stretched(middle.X, middle.Y + drop, radiusX, radiusY);
        if (look.Mood == Mood.Joy) Joys.Named(joy ?? UsualJoy, "joy")(this, side);
        else if (look.Mood == Mood.Pain) Wince(side);
        else if (look.Mood == Mood.EyesClosed) Shut();
        else if (look.Mood == Mood.Fierce) Glare(side);
        else wish.Pick(Kinds, "dew")(this, side);
    }

    // Lids down, not an arch of joy: whoever dozes or has lost wears these.
    void Shut()
    {
        using var lids = pen.Stretched(0, .3, 1, -.8);
        if (look.Mood == Mood.EyesClosed && look.Coat.IsDark) pen.Line(Svg(Arch), Rim, .62);
        Happy();
    }

    void Dew()
    {
        var ball = Circle(0, 0, 1);
        if (look.Coat.IsDark) pen.Fill(Oval(0, 0, 1.22, 1.17), Rim);
        pen.Fill(ball, Pupil);
        using (pen.Inside(ball))
        {
            pen.Fill(Oval(0, .62, .92, .72), Wash.Down(Iris.Mix(Pupil, .55), Iris));
            pen.Fill(Oval(0, .92, .6, .4), Iris.Mix(Palette.White, .55).Faded(.85));
            pen.Fill(Oval(0, -.02, .46, .5), Pupil.Faded(.75));
            // Without it, an amber eye would run into orange fur, and look half shut from afar.
            pen.Line(ball, Pupil, .26);
        }
        pen.Fill(Oval(-.3, -.4, .42, .34, -14), Palette.White);
        pen.Fill(Oval(.4, .4, .17, .13), Palette.White);
    }

    void Bead()
    {
        pen.Fill(Oval(0, 0, .78, .7), Pupil);
        pen.Fill(Oval(-.25, -.25, .3, .22), Palette.White);
    }

    void Happy() => pen.Line(Svg(Arch), Pupil, .3);

    void Laugh() => Lines(Svg("M-1.1 .5Q0 -1.2 1.1 .5"));

    /// <summary>Together they look like this: &gt; &lt;</summary>
    void Squeeze(int side) => Lines(Squeezed(side));

    static Shape Squeezed(int side) => Svg("M-.95 -.75L.75 0L-.95 .75").Stretched(0, 0, -side, 1);

    /// <summary>Each kind of eyes takes a blow in its own way.</summary>
    void Wince(int side)
    {
        switch (wish.Kind("dew"))
        {
            case "sharp":
                Squeeze(side);
                Lines(Svg("M-1.1 -1.35L.9 -.85").Stretched(0, 0, -side, 1));
                break;
            case "sleepy" or "shut":
                Lines(Svg("M-1.2 -.35L.9 .25M-1.1 .75L.9 .25").Stretched(0, 0, -side, 1));
                break;
            case "glow":
                Glowing(Squeezed(side));
                break;
            case "bead" or "perched":
                Squeeze(side);
                break;
            default:
                Squeeze(side);
                Lines(Svg("M-.9 -1.05L.5 -1.4").Stretched(0, 0, -side, 1));
                break;
        }
    }

    /// <summary>Fixed on the foe, under a lid that falls towards the nose.</summary>
    void Glare(int side)
    {
        switch (wish.Kind("dew"))
        {
            case "glow":
                using (pen.Inside(BelowLid(side))) Glow();
                Glowing(Brow(side));
                break;
            case "bead":
                Bead();
                Lines(Brow(side));
                break;
            default:
                using (pen.Inside(BelowLid(side))) Dew();
                Lines(Brow(side));
                break;
        }
    }

    static Shape Brow(int side) => Svg("M-1.3 -.95Q-.2 -.8 1.05 .02").Stretched(0, 0, -side, 1);

    static Shape BelowLid(int side) => Svg("M-1.6 -1.05Q-.2 -.8 1.6 .4V2H-1.6Z").Stretched(0, 0, -side, 1);

    void Lines(Shape lines)
    {
        if (look.Coat.IsDark) pen.Line(lines, Rim, .66);
        pen.Line(lines, Pupil, .34);
    }

    /// <summary>Wide open, with a star in it.</summary>
    void Beam()
    {
        using var larger = pen.At(0, -.06, 1.12);
        Dew();
        pen.Fill(Motifs.Spark.At(-.26, -.34, .62), Palette.White);
    }

    /// <summary>A laugh under bold brows.</summary>
    void Triumph(int side)
    {
        Laugh();
        Lines(Svg("M-.9 -1.3L.8 -1.05").Stretched(0, 0, -side, 1));
    }

    /// <summary>With long lashes.</summary>
    void Bliss(int side) => Lines(Svg("M-1.1 .2Q0 -.9 1.1 .2M1.05 .15L1.5 -.2M.7 -.25L1.05 -.65").Stretched(0, 0, side, 1));

    void Glowing(Shape lines)
    {
        pen.Line(lines, look.Coat.Ink.Faded(.7), .9);
        pen.Line(lines, Iris.Mix(Palette.White, .5), .5);
    }

    void Glow()
    {
        pen.Fill(Oval(0, 0, 1.9, 1.6), Wash.Glow(Iris, .8));
        pen.Fill(Oval(0, 0, .96, .98), look.Coat.Ink.Faded(.7));
        pen.Fill(Oval(0, 0, .78, .86), Wash.Down(Palette.White, Iris.Mix(Palette.White, .6), Iris));
    }

    void Lidded(double height, double slant)
    {
        Knot left = (-1.2, height + slant, 0), right = (1.2, height - slant, 0);
        using (pen.Inside(Blob(left - (.4, 0), (0, height - .2), right + (.4, 0), (1.6, 2, 0), (-1.6, 2, 0)))) Dew();
        pen.Line(Curve(left, (0, height - .2), right), Pupil, .27);
    }
}
