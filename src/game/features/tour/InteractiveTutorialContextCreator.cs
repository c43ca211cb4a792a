namespace Quillmoor.Screens;

/// <summary>The shapes of a tour's steps. A text is named by the end of its key.</summary>
static class InteractiveTutorialContextCreator
{
    /// <summary>Words, which a tap anywhere puts away.</summary>
    public static TourStep CreateTextContext(string text) => new() { TextKey = KeyOf(text), Button = TourButton.Next };

    /// <summary>Words about something that is left open, but can't be tapped.</summary>
    public static TourStep CreateTextAndHighlightContext(string text, TourSpot hole, bool fingerOn = true) =>
        CreateTextContext(text) with { Hole = hole, Finger = fingerOn ? hole : null };

    /// <summary>Words that ask for a tap through the hole.</summary>
    public static TourStep CreateTextAndTappableHighlightContext(string text, TourSpot hole, TourCue until, bool fingerOn = true) =>
        new() { TextKey = KeyOf(text), Hole = hole, Finger = fingerOn ? hole : null, Until = until };

    /// <summary>The finger alone asks for it.</summary>
    public static TourStep CreateTappableHighlightContext(TourSpot hole, TourCue until) =>
        new() { Hole = hole, Finger = hole, Until = until };

    /// <summary>The player only watches.</summary>
    public static TourStep CreateHighlightContext(TourSpot hole, TourCue until) => new() { Hole = hole, Until = until, IsWatched = true };

    static string KeyOf(string text) => $"INTERACTIVE_TUTORIAL_TEXT{text}";
}
