namespace Quillmoor.Screens;

/// <summary>Where the board with the guide's words stands: its upper edge, for a board of the given height.</summary>
public static class InteractiveTutorialTextBoardRectTransformCreator
{
    const float AboveBottom = 366, Gap = 44;

    static Rect Screen => Canvas.Current.SafeArea;

    /// <summary>Its usual place; else just below what is pointed at; else just above; else at the foot, over as little as can be.</summary>
    public static float Default(float height, Rect? taken)
    {
        float usual = Screen.Bottom - AboveBottom - height / 2;
        if (taken is not { } room || room.Bottom + Gap <= usual || room.Top - Gap >= usual + height) return usual;
        if (room.Bottom + Gap <= AtFoot(height)) return room.Bottom + Gap;
        return room.Top - Screen.Top >= height + 2 * Gap ? room.Top - Gap - height : AtFoot(height);
    }

    public static float AtFoot(float height) => Screen.Bottom - height - Gap;
}
