namespace Quillmoor.Engine;

/// <summary>A colour that runs from top to bottom.</summary>
public readonly record struct Gradient(Color Top, Color Bottom)
{
    public bool IsFlat => Top == Bottom;

    public static implicit operator Gradient(Color flat) => new(flat, flat);

    public Gradient Mixed(Color with, float share) =>
        new(Color.Lerp(Top, with with { A = Top.A }, share), Color.Lerp(Bottom, with with { A = Bottom.A }, share));
}

/// <summary>A coloured line of some width. Without width there is none.</summary>
public readonly record struct Stroke(float Width, Color Color)
{
    public bool Shows => Width != 0 && Color.A > 0;
}

/// <summary>What a panel, a button or a chip is made of. It is drawn, so its corners keep their form at every size.</summary>
public readonly record struct Surface
{
    /// <summary>How far a pressed surface sinks onto its edge.</summary>
    public const float PressDepth = 5;

    const float PressedEdge = 2;
    const float PressedDarkening = 0.05f;
    const float HoveredShare = 0.25f;
    static readonly Color Honey = new(0xFF, 0xC8, 0x3D);
    static readonly Color PressedShade = new(0x5A, 0x2A, 0x3A, 0x3D);

    /// <summary>The light behind an element without a surface while the mouse points at it.</summary>
    public static Color Glow => new(0xFF, 0xD2, 0x57, 0xA0);

    public Gradient? Fill { get; init; }

    /// <summary>The thickness below; a negative one shows above.</summary>
    public Stroke Edge { get; init; }

    /// <summary>Along the inside of the outline.</summary>
    public Stroke Line { get; init; }

    public Corners Corners { get; init; }

    /// <summary>The wet highlight on the top third.</summary>
    public bool Shine { get; init; }

    /// <summary>The soft shadow below.</summary>
    public Color Shadow { get; init; }

    /// <summary>The shadow inside the top of something that lies deeper than what is around it.</summary>
    public Color Sunk { get; init; }

    public bool Shows => Fill is not null || Line.Shows;

    bool IsCream => Fill is { Bottom: { R: > 230, G: > 220, B: > 190 } };

    /// <summary>Lighter; but cream can't get any lighter, so it gets warmer.</summary>
    public Surface Hovered() => this with { Fill = Fill?.Mixed(IsCream ? Honey : Color.White, HoveredShare) };

    public Surface Pressed() => this with
    {
        Fill = Fill?.Mixed(Color.Black, PressedDarkening),
        Edge = Edge with { Width = Math.Min(Edge.Width, PressedEdge) },
        Line = default,
        Shadow = Color.Clear,
        Sunk = PressedShade,
    };
}
