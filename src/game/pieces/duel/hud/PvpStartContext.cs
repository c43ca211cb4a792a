/*
 * Takes both names and the plates themselves from the duel's screen. Introduce has to run after
 * the plates are filled, because the names are read once and don't follow later changes.
 */
namespace Quillmoor.Screens;

/// <summary>The opening banner of a duel, with both players.</summary>
public sealed partial class PvpStartContext : Context
{
    public const float Seconds = 2.74f;

    [PropertyName] public partial string PlayerName { get; set; } = "";
    [PropertyName] public partial string OpponentName { get; set; } = "";
    [PropertyName] public partial PvpPlayerContext MyPlayer { get; set; } = new();
    [PropertyName] public partial PvpPlayerContext OpponentPlayer { get; set; } = new();

    public void Introduce(DuelHudContext hud)
    {
        PlayerName = hud.MyPlayer.Name;
        OpponentName = hud.OpponentPlayer.Name;
        MyPlayer = hud.MyPlayer;
        OpponentPlayer = hud.OpponentPlayer;
    }
}
