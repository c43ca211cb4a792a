namespace Quillmoor.Screens;

/// <summary>
/// Asks whether to send a result again that the server has not taken. It must be asked before the player goes on: the next battle, or
/// a look at the lobby, ends this one on the server. Then a win would be gone, and a match would pass for one that was left.
/// </summary>
public sealed partial class UnsentResultContext : QuestionContext
{
    [PropertyName] public partial bool IsWin { get; set; } = true;

    [EventMethod] void SelectSend() => Answer(true);
    [EventMethod] void SelectGiveUp() => Answer(false);
}
