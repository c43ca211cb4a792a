namespace Quillmoor.Screens;

/// <summary>Tells how much rate the player's defence has earned while they were away.</summary>
public sealed partial class PvpMainMenuDefenceSuccessContext(int defenceRate) : AwaitedContext
{
    [PropertyName] public partial string VALUE_TEXT { get; set; } = Texts.Format(LeagueTexts.DefenceHeld, defenceRate);
    [PropertyName] public partial int Gain { get; set; } = defenceRate;

    [EventMethod] void OnClose() => Close();
}
