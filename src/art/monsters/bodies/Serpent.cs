namespace Quillmoor.Art;

/// <summary>A serpent. What differs from pose to pose is how its long body lies.</summary>
abstract class Serpent(Look look, Knot chin) : Body(look)
{
    static readonly Dictionary<string, Func<Look, Serpent>> Poses = new()
    {
        ["winding"] = look => new WindingSerpent(look),
        ["looping"] = look => new LoopingSerpent(look),
        ["resting"] = look => new CoiledSerpent(look, rears: false),
        ["rearing"] = look => new CoiledSerpent(look, rears: true),
    };

    static readonly Shape Belly = Ribbon("196,240 190,288 138,342 130,410 208,452 290,426", 30, 30, 28, 26, 22, 4);
    static readonly Shape BellyPlates =
        Svg("M172 292q18 18 44 16M140 334q18 18 44 16M126 388q22 8 40-2M164 440q14-8 18-22M222 454q4-14 0-24");

    public override Head Head { get; } = Head.Of(look, "bun", chin, 216, 178);

    protected bool HasTailEnd => Look.Recipe["tail"] is not null;

    public static Serpent Posed(Look look) => look.Recipe.OrPlain("pose").Pick(Poses, "winding")(look);

    public override void Draw()
    {
        Wings.Pair(Look, (246, 304), 44, mayRise: false);
        DrawTrunk();
        using var head = WithHead();
        DrawBehindHead();
        Collars.Draw(Look, chin + (12, 12), .8);
        DrawHead();
        DrawFeatures(new Face(Drop: .07, Turn: .08));
    }

    /// <summary>All from the throat to the tail.</summary>
    protected abstract void DrawTrunk();

    /// <summary>Of a throat that comes up from the ground in a bow.</summary>
    protected void DrawBelly()
    {
        Pen.Fill(Belly, Look.Belly);
        Pen.Line(BellyPlates, Look.Belly.Shade(1.2), 4);
        DrawShadowOfHead();
    }
}
