namespace Quillmoor.Screens;

/// <summary>A material on its way to whoever is fed.</summary>
/// <param name="picture">Its face.</param>
/// <param name="share">Where it starts on the circle around the other, from 0 to 1.</param>
/// <param name="turn">When it sets out: 1 is first.</param>
public sealed partial class FlyingMaterialContext(string picture, float share, int turn) : Context
{
    // More than these would only hide each other, and the one in their middle.
    const int MostShown = 16;

    /// <summary>In a ring, neighbours go one after the other, and nobody sees in which order.</summary>
    static readonly int[] Turns = [2, 4, 1, 3];

    [PropertyName] public partial string Picture { get; set; } = picture;
    [PropertyName] public partial float Angle { get; set; } = 180 + 360 * share;
    [PropertyName] public partial int Turn { get; set; } = turn;

    /// <summary>Turns the face back.</summary>
    [PropertyName] public partial float CounterAngle { get; set; } = -180 - 360 * share;

    /// <summary>As many as can be seen at once, evenly around the circle.</summary>
    public static IEnumerable<FlyingMaterialContext> Ring(IReadOnlyCollection<string> pictures)
    {
        int shown = Math.Min(pictures.Count, MostShown);
        return pictures.Take(shown).Select((picture, i) => new FlyingMaterialContext(picture, (i + 0.5f) / shown, Turns[i % Turns.Length]));
    }
}
