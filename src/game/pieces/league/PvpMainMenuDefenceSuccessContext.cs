namespace Quillmoor.Screens;

/// <summary>Tells how much rate the player's defence has earned while they were away.</summary>
public sealed partial class PvpMainMenuDefenceSuccessContext : AwaitedContext
{
    public PvpMainMenuDefenceSuccessContext(int defenceRate) => ShowGain(defenceRate);

    [PropertyName] public partial string VALUE_TEXT { get; set; } = "";
    [PropertyName] public partial int Gain { get; set; }

    /// <summary>The player is still away, and their defence has won or lost since. It closes when there is nothing left to tell.</summary>
    public void Follow(int gain)
    {
        ShowGain(gain);
        if (gain == 0) Close();
    }

    void ShowGain(int gain)
    {
        Gain = gain;
        VALUE_TEXT = Texts.Format(LeagueTexts.DefenceHeld, gain);
    }

    [EventMethod] void OnClose() => Close();
}
