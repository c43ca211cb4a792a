namespace Quillmoor.Screens;

/// <summary>The first picture of a run, with a note to the player. It hides the title while the game gets ready.</summary>
public partial class SplashContext : Context
{
    [PropertyName] public partial bool IsJapanese { get; set; } = PlayerLanguage.Chosen == LanguageType.Ja;
    [PropertyName] public partial bool IsNoteShown { get; set; } = true;

    /// <summary>Once set, all but the game's name fades, and the window closes.</summary>
    [PropertyName] public partial bool IsLeaving { get; set; }

    [EventMethod("SelectNext")] void PushNext() => IsNoteShown = false;

    [EventMethod("Gone")] void OnGone() => Close();
}
