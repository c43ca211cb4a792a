namespace Quillmoor.Shell;

/// <summary>The player's new rank, and the stamina that comes with it. Whoever opens it closes it.</summary>
public sealed partial class RankUpContext : Context
{
    public Action? SelectOK;

    [PropertyName] public partial int BeforeRank { get; set; }
    [PropertyName] public partial int AfterRank { get; set; }
    [PropertyName] public partial int BeforeCurrentStamina { get; set; }
    [PropertyName] public partial int BeforeMaxStamina { get; set; }
    [PropertyName] public partial int AfterCurrentStamina { get; set; }
    [PropertyName] public partial int AfterMaxStamina { get; set; }

    [EventMethod("SelectOK")] void OnSelectOK() => SelectOK.SafeInvoke();
}
