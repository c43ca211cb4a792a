using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>
/// A family of monsters: where the parts go, and in which order. All stand on <see cref="Ground"/> in a square of 512, facing left.
/// </summary>
abstract class Body(Look look)
{
    public const double Ground = 452, Middle = 256;

    public static readonly IReadOnlyDictionary<string, Func<Look, Body>> Families = new Dictionary<string, Func<Look, Body>>
    {
        ["puff"] = look => new Puff(look),
        ["biped"] = look => new Biped(look),
        ["quad"] = look => new Quad(look),
        ["bird"] = look => new Bird(look),
        ["serpent"] = Serpent.Posed,
        ["dragon"] = look => new Dragon(look),
        ["finned"] = look => new Finned(look),
        ["wisp"] = look => new Wisp(look),
        ["shell"] = look => new Shelled(look),
        ["bug"] = look => new Bug(look),
        ["golem"] = look => new Golem(look),
        ["cap"] = look => new Toadstool(look),
    };

    public abstract Head Head { get; }

    /// <summary>The square that an icon shows.</summary>
    public virtual (Knot Middle, double Side) Portrait => (Head.Point(0, -.08), Math.Max(Head.Width, Head.Height) * 1.36);

    /// <summary>Where leaning and tilting have brought the head, once it is drawn.</summary>
    public SKMatrix HeadPlace { get; private set; } = SKMatrix.Identity;

    /// <summary>Whether it swims or floats, and so leans around its middle and not on its feet.</summary>
    protected virtual bool Floats => false;

    protected Look Look => look;

    protected Pen Pen => look.Pen;

    protected Ingredient Pose => look.Recipe.OrPlain("pose");

    /// <summary>Paints from back to front.</summary>
    public abstract void Draw();

    /// <summary>Until the scope ends, the whole monster leans and is in the air as its recipe says. On the ground, it lifts a foot for that.</summary>
    public Pen.Scope InPose()
    {
        double lean = Pose.Number("lean", 0), rise = Pose.Number("rise", 0);
        return Pen.Leaning(Floats || rise > 0 ? (Middle, 300) : (Middle + Math.Sign(lean) * 56, Ground), lean, rise);
    }

    /// <summary>Until the scope ends, all is tilted as the head is.</summary>
    protected Pen.Scope WithHead() => Pen.Leaning((Head.X, Head.Bottom), Pose.Number("tilt", 0));

    protected void DrawBehindHead()
    {
        Manes.Draw(look, Head);
        Antlers.Draw(look, Head);
        Sprouts.Frill(look, Head);
        Ears.Draw(look, Head);
        Face.DrawPerches(look, Head);
    }

    /// <summary>The head with its pattern, one dot on the brow for each stage of evolution, and its dewdrop of light.</summary>
    protected void DrawHead(Action? inside = null)
    {
        HeadPlace = Pen.Matrix;
        Pen.Solid(Head.Outline, look.Coat, () =>
        {
            inside?.Invoke();
            Patterns.OnHead(look, Head);
        });
        using var clip = Pen.Inside(Head.Outline);
        using var place = Head.Enter(Pen);
        double side = new Eyes(look).ArePerched ? -.06 : .17;
        for (int dot = 0; dot < look.Stage; dot++)
            Pen.Fill(Circle(side + dot * .07, -.3 + dot * .055 + dot * dot * .01, .028 - dot * .003), look.Dye.Faded(.85));
        Pen.Glint(-.21, -.32, .062, .032, -36);
        Pen.Glint(-.29, -.22, .018, .018);
    }

    protected void DrawFeatures(Face face)
    {
        Sprouts.Crest(look, Head);
        face.Draw(look, Head);
        Hats.Draw(look, Head.Point(0, -.5), Head.Scale);
    }

    /// <summary>A solid on which the head throws a soft shadow.</summary>
    protected void DrawUnderHead(Shape shape, Colour colour, Action? inside = null) => Pen.Solid(shape, colour, () =>
    {
        inside?.Invoke();
        DrawShadowOfHead();
    });

    protected void DrawShadowOfHead()
    {
        using (WithHead()) Pen.Fill(Head.Outline.At(4, 17), look.Coat.Ink.Faded(.3), blur: 8);
    }
}
