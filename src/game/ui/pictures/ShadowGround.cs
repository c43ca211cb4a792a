namespace Quillmoor.UI;

/// <summary>
/// On an element inside which more hops than a monster's own: the shadows of the monsters in it stay on the ground.
/// It stands before them in the view file.
/// </summary>
public sealed class ShadowGround : Component
{
    /// <summary>How much broader and deeper than usual the shadows are.</summary>
    public Vector2 Spread { get; set; } = Vector2.One;

    /// <summary>How far the sun throws them.</summary>
    public Vector2 Throw { get; set; }
}
