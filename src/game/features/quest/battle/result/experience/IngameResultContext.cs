namespace Quillmoor.Screens;

/// <summary>The experience that a won quest has brought the player, the party and its stars.</summary>
public sealed partial class IngameResultContext : Context
{
    [EventMethod] public Action? SelectNext;

    [PropertyName] public partial IngameUserExpContext? UserExp { get; set; }
    [PropertyName] public partial int GainedUserExp { get; set; }
    [PropertyName] public partial int GainedMonsterExp { get; set; }
    [PropertyName] public partial string MonsterExpCampaign { get; set; } = "";
    [PropertyName] public partial Collection<IngameMonsterExpContext> Monsters { get; }
    [PropertyName] public partial Collection<IngameStarExpContext> Stars { get; }

    /// <summary>The game plays itself, and the strip at the foot of the screen leaves less room.</summary>
    [PropertyName] public partial bool IsRepeating { get; set; } = ShellServices.AutoPlay is { IsPlaying: true };

    /// <summary>The stars have had their turn, and the player may look back and forth.</summary>
    [PropertyName] public partial bool CanSwitch { get; set; }

    /// <summary>The stars show in the monsters' place.</summary>
    [PropertyName] public partial bool IsShowStar { get; set; }

    [EventMethod] void SelectMonsters() => IsShowStar = false;
    [EventMethod] void SelectStars() => IsShowStar = true;
}
