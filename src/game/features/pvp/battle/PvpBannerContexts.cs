namespace Quillmoor.Screens;

/// <summary>The banner for a party of the player's that takes the place of one still standing.</summary>
public sealed partial class PvpSwitchContext : Context
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int PartyNumber { get; set; }
}

/// <summary>The banner for a side that has beaten a party, while the other side has more.</summary>
public sealed partial class PvpProgressContext : Context
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int WinCount { get; set; }
    [PropertyName] public partial bool IsMyPlayer { get; set; }

    public static PvpProgressContext Of(PvpPlayerContext winner) =>
        new() { Name = winner.Name, WinCount = winner.WinCount, IsMyPlayer = winner.IsMyPlayer };
}
