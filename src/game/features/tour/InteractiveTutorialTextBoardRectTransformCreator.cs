namespace Quillmoor.Screens;

/// <summary>Where the board with the guide's words stands: its upper edge, for a board of the given height.</summary>
public static class InteractiveTutorialTextBoardRectTransformCreator
{
    const float AboveBottom = 26, Gap = 44;

    static Rect Screen => Canvas.Current.SafeArea;

    /// <summary>
    /// At the foot, where it hides only buttons and no monster; but above what is pointed at down there, if there is room.
    /// </summary>
    public static float Default(float height, Rect? taken)
    {
        float foot = Screen.Bottom - AboveBottom - height;
        return taken is { } room && room.Bottom > foot && room.Top - Screen.Top >= height + 2 * Gap ? room.Top - Gap - height : foot;
    }
}
