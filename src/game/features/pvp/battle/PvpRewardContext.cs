namespace Quillmoor.Screens;

/// <summary>The rewards of a won match, whose rate may get a bonus for the time.</summary>
public sealed partial class PvpRewardContext : DuelRewardContext
{
    [PropertyName] public partial int TimeBonus { get; set; }
    [PropertyName] public partial bool IsShowTimeBonus { get; set; }

    protected override void ShowBonus(int? rest)
    {
        TimeBonus = rest ?? 0;
        IsShowTimeBonus = rest is not null;
    }
}
