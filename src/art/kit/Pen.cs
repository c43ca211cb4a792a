using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>What all drawings draw with. It only records; pixels are made later, and only of recordings that are new.</summary>
sealed class Pen(SKCanvas canvas)
{
    /// <summary>Ends a placement, clip or layer.</summary>
    public readonly struct Scope(SKCanvas canvas, int depth) : IDisposable
    {
        public void Dispose() => canvas.RestoreToCount(depth);
    }

    /// <summary>
    /// Each outline is drawn with one path, however often it was made. Of two equal paths Skia writes both into a recording,
    /// but by a rare chance only one, and the picture's fingerprint would change for nothing.
    /// </summary>
    readonly HashSet<SKPath> outlines = new(new SameOutline());

    /// <summary>The placements in which the body itself is drawn.</summary>
    readonly HashSet<SKMatrix> stances = [SKMatrix.Identity];

    /// <summary>The shapes that the one contour of a <see cref="Figure"/> will go around, and where they hang from its body.</summary>
    public List<(Shape Outline, Knot? Joint, bool IsLeg)> Silhouette { get; } = [];

    /// <summary>
    /// What is placed, such as an ear or a tail, hangs from the point where that was done first. What is drawn plainly is the body.
    /// </summary>
    public Knot? Joint { get => stances.Contains(Matrix) ? null : field; private set; }

    public SKMatrix Matrix => canvas.TotalMatrix;

    public static SKPicture Record(SKRect bounds, Action<Pen> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(new Pen(recorder.BeginRecording(bounds)));
        return recorder.EndRecording();
    }

    public void Fill(Shape shape, Wash wash, double blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var paint = PaintOf(shape, wash, blur, blend);
        canvas.DrawPath(OutlineOf(shape), paint);
    }

    public void Line(Shape shape, Wash wash, double width, double blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var paint = PaintOf(shape, wash, blur, blend);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = (float)width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(OutlineOf(shape), paint);
    }

    /// <summary>Fills a shape that has grown by so much on every side.</summary>
    public void Grown(Shape shape, Wash wash, double by)
    {
        Line(shape, wash, by * 2);
        Fill(shape, wash);
    }

    /// <summary>The small wet highlight that everything solid carries.</summary>
    public void Glint(double x, double y, double radiusX, double radiusY, double turn = 0) =>
        Fill(Oval(x, y, radiusX, radiusY, turn), Palette.White.Faded(.8));

    public void Replay(SKPicture recording) => canvas.DrawPicture(recording);

    public Scope At(double x, double y, double size = 1, double turn = 0) => Stretched(x, y, size, size, turn);

    public Scope At(Knot place, double size = 1, double turn = 0) => At(place.X, place.Y, size, turn);

    /// <summary>Until the scope ends, everything is placed as by <see cref="Shape.Stretched"/>.</summary>
    public Scope Stretched(double x, double y, double width, double height, double turn = 0)
    {
        Joint ??= Matrix.MapPoint(new Knot(x, y));
        var scope = new Scope(canvas, canvas.Save());
        canvas.Concat(Shape.Placement(x, y, width, height, turn));
        return scope;
    }

    /// <summary>Until the scope ends, all is turned clockwise around a point, and raised. What is drawn plainly there is still the body.</summary>
    public Scope Leaning(Knot pivot, double degrees, double rise = 0)
    {
        var scope = new Scope(canvas, canvas.SaveCount);
        if (degrees == 0 && rise == 0) return scope;
        canvas.Save();
        canvas.Translate(0, (float)-rise);
        canvas.RotateDegrees((float)degrees, (float)pivot.X, (float)pivot.Y);
        stances.Add(Matrix);
        return scope;
    }

    /// <summary>Sets all placements aside until the scope ends.</summary>
    public Scope Unplaced()
    {
        var scope = new Scope(canvas, canvas.Save());
        canvas.ResetMatrix();
        return scope;
    }

    public Scope Inside(Shape shape)
    {
        var scope = new Scope(canvas, canvas.Save());
        canvas.ClipPath(OutlineOf(shape), antialias: true);
        return scope;
    }

    /// <summary>What is drawn until the scope ends is put together first, and then laid on as one.</summary>
    public Scope Layer(Shape area, double opacity = 1, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var paint = new SKPaint { Color = Palette.White.Faded(opacity).Value, BlendMode = blend };
        return new Scope(canvas, canvas.SaveLayer(area.Bounds, paint));
    }

    SKPath OutlineOf(Shape shape)
    {
        if (outlines.TryGetValue(shape.Path, out var known)) return known;
        outlines.Add(shape.Path);
        return shape.Path;
    }

    static SKPaint PaintOf(Shape shape, Wash wash, double blur, SKBlendMode blend)
    {
        var paint = new SKPaint { IsAntialias = true, BlendMode = blend };
        wash.Load(paint, shape.Bounds);
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, (float)blur);
        return paint;
    }
}
