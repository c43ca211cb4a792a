namespace Quillmoor.Screens;

/// <summary>A material on its way to whoever is fed.</summary>
/// <param name="picture">Its face.</param>
/// <param name="share">Where it starts on the circle around the other, from 0 to 1.</param>
public sealed partial class FlyingMaterialContext(string picture, float share) : Context
{
    // More than these would only hide each other, and the one in their middle.
    const int MostShown = 16;

    [PropertyName] public partial string Picture { get; set; } = picture;
    [PropertyName] public partial float Angle { get; set; } = 180 + 360 * share;

    /// <summary>Turns the face back.</summary>
    [PropertyName] public partial float CounterAngle { get; set; } = -180 - 360 * share;

    /// <summary>As many as can be seen at once, evenly around the circle.</summary>
    public static IEnumerable<FlyingMaterialContext> Ring(IReadOnlyCollection<string> pictures)
    {
        int shown = Math.Min(pictures.Count, MostShown);
        return pictures.Take(shown).Select((picture, i) => new FlyingMaterialContext(picture, (i + 0.5f) / shown));
    }
}
