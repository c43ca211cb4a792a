using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>A second colour that soaks into a solid: none of it at one point, all of it near the other.</summary>
sealed record Dip(Colour Dye, Knot From, Knot To);

/// <summary>Round things in the morning sun, which stands above left however a thing is turned or mirrored.</summary>
static class Solids
{
    const double LineWidth = 4.8;
    const double FullGirth = 175;

    extension(Pen pen)
    {
        /// <summary>A lit solid that belongs to the figure's silhouette.</summary>
        /// <param name="inside">Draws patches and patterns, which are cut to the shape and lit with it.</param>
        /// <param name="isLeg">It steps when the monster hops.</param>
        public void Solid(Shape shape, Colour colour, Action? inside = null, Dip? dip = null, bool isLeg = false)
        {
            pen.Silhouette.Add((shape.Transformed(pen.Matrix), pen.Joint, isLeg));
            pen.Inlay(shape, colour, inside, dip);
        }

        /// <summary>A lit solid with only its own thin line: one that lies on another.</summary>
        public void Inlay(Shape shape, Colour colour, Action? inside = null, Dip? dip = null)
        {
            var placed = shape.Transformed(pen.Matrix);
            using (pen.Unplaced()) pen.Line(placed, colour.Ink.Faded(.85), LineWidth);
            pen.Soft(shape, colour, inside, dip);
        }

        /// <summary>A lit solid without any line, as scenery is.</summary>
        public void Soft(Shape shape, Colour colour, Action? inside = null, Dip? dip = null)
        {
            var placed = shape.Transformed(pen.Matrix);
            using var clip = pen.Inside(shape);
            using (pen.Unplaced()) pen.Fill(Around(placed), Wash.Down([colour.Lit(), colour, colour.Shade(.55)], [0, .42f, 1]));
            if (dip is not null)
                pen.Fill(shape, Wash.Between(dip.From, dip.From + (dip.To - dip.From) * .8, dip.Dye.Faded(0), dip.Dye.Faded(.95)));
            inside?.Invoke();
            using (pen.Unplaced()) Light(pen, placed, colour, dip is null ? colour : colour.Mix(dip.Dye, .4));
        }

        /// <summary>A solid that fades in between two points, so that it grows out of the body behind it.</summary>
        public void Limb(Shape shape, Colour colour, Knot root, Knot whole, Dip? dip = null, Action? inside = null, bool isLeg = false)
        {
            using var layer = pen.Layer(Around(shape));
            pen.Solid(shape, colour, inside, dip, isLeg);
            pen.Fill(Around(shape), Wash.Between(root, whole, Palette.White.Faded(0), Palette.White), blend: SKBlendMode.DstIn);
        }
    }

    static Shape Around(Shape shape)
    {
        var bounds = SKRect.Inflate(shape.Bounds, (float)LineWidth, (float)LineWidth);
        return Box(bounds.Left, bounds.Top, bounds.Width, bounds.Height);
    }

    /// <summary>The shape's own outline, shifted and blurred, is its shadow side and its sunny rim.</summary>
    static void Light(Pen pen, Shape shape, Colour colour, Colour shadowed)
    {
        double depth = Math.Clamp(shape.Girth / FullGirth, .2, 1), softness = .4 + .6 * depth;
        var shadow = Palette.White.Mix(shadowed.Shade(1.25), .5).Faded(.8);
        var rim = colour.Lit(1.7).Mix(0xFFFDF0, .3).Faded(.6);
        pen.Line(shape.At(-8 * depth, -13 * depth), shadow, 32 * depth, 8 * softness, SKBlendMode.Multiply);
        pen.Line(shape.At(8 * depth, 11 * depth), rim, 13 * depth, 5 * softness);
    }
}
