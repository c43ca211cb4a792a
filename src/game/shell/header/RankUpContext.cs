namespace Quillmoor.Shell;

/// <summary>The player's new rank, and the stamina that comes with it.</summary>
public sealed partial class RankUpContext : AwaitedContext
{
    public Action? SelectOK;

    [PropertyName] public partial int BeforeRank { get; set; }
    [PropertyName] public partial int AfterRank { get; set; }
    [PropertyName] public partial int BeforeCurrentStamina { get; set; }
    [PropertyName] public partial int BeforeMaxStamina { get; set; }
    [PropertyName] public partial int AfterCurrentStamina { get; set; }
    [PropertyName] public partial int AfterMaxStamina { get; set; }

    /// <summary>Some of what a new rank brings may have been lost: the player is told why.</summary>
    [PropertyName] public partial bool IsStaminaAtLimit { get; set; }

    /// <summary>Stands higher, above the strip that covers the foot of the screen while the game plays itself.</summary>
    [PropertyName] public partial bool IsRaised { get; set; } = ShellServices.AutoPlay is { IsPlaying: true };

    public static RankUpContext Between(UserModel before, UserModel after) => new()
    {
        BeforeRank = before.rank,
        AfterRank = after.rank,
        BeforeCurrentStamina = Hub.Header.StaminaOf(before, MaxStaminaOf(before)),
        AfterCurrentStamina = after.energy,
        BeforeMaxStamina = MaxStaminaOf(before),
        AfterMaxStamina = MaxStaminaOf(after),
    };

    /// <summary>Counts a rank that the server has granted.</summary>
    public static void Report(UserModel player)
    {
        AnalyticsEvents.PlayerLevelUp(player.rank, player.energy, MaxStaminaOf(player));
        Hub.Attribution.RankUp(player.rank);
    }

    public override void Open()
    {
        IsStaminaAtLimit = AfterCurrentStamina >= StaminaCalculator.LimitOf(AfterMaxStamina);
        SoundManager.Instance.PlaySE(SEType.Buff);
        base.Open();
    }

    static int MaxStaminaOf(UserModel player) => Caches.Master.GetPlayerRank(player.rank)?.maxEnergy ?? 0;

    [EventMethod("SelectOK")]
    void OnSelectOK()
    {
        Close();
        SelectOK.SafeInvoke();
    }
}
