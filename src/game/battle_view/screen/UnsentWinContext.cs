namespace Quillmoor.Screens;

/// <summary>
/// Asks whether to send a win again that the server has not taken. It must be asked before the player goes on: the next battle, or
/// a look at the lobby, ends this one on the server, and the win would be gone.
/// </summary>
public sealed partial class UnsentWinContext : QuestionContext
{
    [EventMethod] void SelectSend() => Answer(true);
    [EventMethod] void SelectGiveUp() => Answer(false);
}
