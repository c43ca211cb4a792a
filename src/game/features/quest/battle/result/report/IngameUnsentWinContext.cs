namespace Quillmoor.Screens;

/// <summary>A win that the server has not taken: the player sends it again, or gives it up.</summary>
public sealed partial class IngameUnsentWinContext(Action sendAgain, Action giveUp) : Context
{
    void Answer(Action choice)
    {
        Close();
        choice();
    }

    [EventMethod] void SelectSend() => Answer(sendAgain);
    [EventMethod] void SelectGiveUp() => Answer(giveUp);
}
