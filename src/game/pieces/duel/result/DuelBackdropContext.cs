namespace Quillmoor.Screens;

/// <summary>Hides the battlefield from the result until the scene is left.</summary>
public sealed partial class DuelBackdropContext : Context
{
    [PropertyName] public partial string Land { get; set; } = "";
    [PropertyName] public partial bool IsWin { get; set; }
}
