namespace Quillmoor.Core;

/// <summary>A curve is a row of values that are run through evenly.</summary>
static class Curves
{
    /// <param name="share">From 0, the first value, to 1, the last.</param>
    public static float At(this IReadOnlyList<float> curve, float share)
    {
        if (curve.Count == 0) return 0;
        float along = share * (curve.Count - 1);
        return float.Lerp(curve[(int)along], curve[Math.Min((int)along + 1, curve.Count - 1)], along % 1);
    }
}
