using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>What a shape is filled with: one colour or a gradient. Colours without stops are spread evenly.</summary>
sealed class Wash(Action<SKPaint, SKRect> load)
{
    public static implicit operator Wash(Colour colour) => new((paint, _) => paint.Color = colour.Value);

    public static implicit operator Wash(int rgb) => (Colour)rgb;

    public static Wash Down(params Colour[] colours) => Down(colours, null);

    public static Wash Down(Colour[] colours, float[]? stops) =>
        Of(bounds => Linear(new(0, bounds.Top), new(0, bounds.Bottom), colours, stops));

    public static Wash Diagonal(params Colour[] colours) =>
        Of(bounds => Linear(bounds.Location, new(bounds.Right, bounds.Bottom), colours, null));

    public static Wash Between(Knot from, Knot to, params Colour[] colours) => Of(_ => Linear(from, to, colours, null));

    /// <summary>From the middle of the shape out to the oval that fits into it.</summary>
    public static Wash Outwards(params Colour[] colours) => Of(bounds => SKShader.CreateRadialGradient(
        SKPoint.Empty, 1, Values(colours), null, SKShaderTileMode.Clamp,
        Shape.Placement(bounds.MidX, bounds.MidY, bounds.Width / 2, bounds.Height / 2, 0)));

    /// <summary>From a point to a circle around it, and beyond that the last colour.</summary>
    public static Wash From(Knot middle, double radius, params Colour[] colours) =>
        Of(_ => SKShader.CreateRadialGradient(middle, (float)radius, Values(colours), SKShaderTileMode.Clamp));

    public static Wash Glow(Colour colour, double opacity = 1) =>
        Outwards(colour.Faded(opacity), colour.Faded(opacity * .55), colour.Faded(0));

    public void Load(SKPaint paint, SKRect bounds) => load(paint, bounds);

    static Wash Of(Func<SKRect, SKShader> shader) => new((paint, bounds) => paint.Shader = shader(bounds));

    static SKShader Linear(SKPoint from, SKPoint to, Colour[] colours, float[]? stops) =>
        SKShader.CreateLinearGradient(from, to, Values(colours), stops, SKShaderTileMode.Clamp);

    static SKColor[] Values(Colour[] colours) => Array.ConvertAll(colours, colour => colour.Value);
}
