using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>Takes two paths for one when they run through the same points in the same way.</summary>
sealed class SameOutline : EqualityComparer<SKPath>
{
    public override bool Equals(SKPath? a, SKPath? b) => ReferenceEquals(a, b) ||
        a is not null && b is not null && a.FillType == b.FillType && a.Points.SequenceEqual(b.Points) && Steps(a).SequenceEqual(Steps(b));

    public override int GetHashCode(SKPath path) => HashCode.Combine(path.VerbCount, path.LastPoint, path.Bounds);

    static IEnumerable<(SKPathVerb Verb, float Weight)> Steps(SKPath path)
    {
        using var steps = path.CreateRawIterator();
        var points = new SKPoint[4];
        while (steps.Next(points) is var verb and not SKPathVerb.Done)
            yield return (verb, verb == SKPathVerb.Conic ? steps.ConicWeight() : 0);
    }
}
