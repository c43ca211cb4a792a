namespace Quillmoor.Screens;

/// <summary>A win that the server has not taken: the player sends it again, or gives it up. Only the first answer counts.</summary>
public sealed partial class IngameUnsentWinContext(Action sendAgain, Action giveUp) : Context
{
    bool isAnswered;

    void Answer(Action choice)
    {
        if (isAnswered) return;
        isAnswered = true;
        Close();
        choice();
    }

    [EventMethod] void SelectSend() => Answer(sendAgain);
    [EventMethod] void SelectGiveUp() => Answer(giveUp);
}
