namespace Quillmoor.Screens;

/// <summary>What lies over the screen during the tour: a light around the spot, a finger, and the guide with its words.</summary>
public sealed partial class InteractiveTutorialContext : Context
{
    [PropertyName] public partial string IconAssetName { get; set; } = "normal";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsTextActive { get; set; }
    [PropertyName] public partial bool IsNextButtonFrontActive { get; set; }

    /// <summary>The words are all there, and a tap goes on.</summary>
    [PropertyName] public partial bool CanGoOn { get; set; }

    [PropertyName] public partial bool CanLeave { get; set; }

    [EventMethod("SelectNextButtonFront")] public Action? SelectNextButtonFrontEvent;

    [EventMethod] public Action? SelectLeave;

    [ViewEvent] public partial void Speak(Action? done);
}
