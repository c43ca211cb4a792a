namespace Quillmoor.Screens;

/// <summary>The screen of a duel: the two players' plates, and the switches for auto and speed.</summary>
public abstract partial class DuelHudContext : BattleHudContext
{
    [EventMethod] public Action? SelectAuto;

    /// <summary>Changes the speed. A duel is never skipped.</summary>
    [EventMethod] public Action? SelectSkip;

    [PropertyName] public partial int GameSpeed { get; set; }
    [PropertyName] public partial PvpPlayerContext MyPlayer { get; set; } = new() { IsMyPlayer = true };
    [PropertyName] public partial PvpPlayerContext OpponentPlayer { get; set; } = new();

    /// <summary>The player's party is about to leave the field, or is running off already. It can be called back.</summary>
    public bool IsPartyLeaving { get; set; }

    public PvpPlayerContext PlateOf(BattleSide side) => side == BattleSide.Player ? MyPlayer : OpponentPlayer;
}
