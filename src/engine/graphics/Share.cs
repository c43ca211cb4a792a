namespace Quillmoor.Engine;

/// <summary>Parts of a whole.</summary>
static class Share
{
    /// <summary>The game hands in whatever a division gave: below 0, above 1, or no number at all.</summary>
    public static float Of(float value) => float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
}
