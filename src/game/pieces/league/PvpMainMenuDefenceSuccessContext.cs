namespace Quillmoor.Screens;

/// <summary>Tells how much rate the player's defence has earned while they were away.</summary>
public sealed partial class PvpMainMenuDefenceSuccessContext : AwaitedContext
{
    public PvpMainMenuDefenceSuccessContext(int defenceRate) => Add(defenceRate);

    [PropertyName] public partial string VALUE_TEXT { get; set; } = "";
    [PropertyName] public partial int Gain { get; set; }

    /// <summary>For what comes to light while the player is still away.</summary>
    public void Add(int defenceRate)
    {
        Gain += defenceRate;
        VALUE_TEXT = Texts.Format(LeagueTexts.DefenceHeld, Gain);
    }

    [EventMethod] void OnClose() => Close();
}
