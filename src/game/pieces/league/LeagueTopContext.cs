namespace Quillmoor.Screens;

/// <summary>What the lobbies of ranked matches and of the arena show: the standing, the next crown, and the battle energy.</summary>
public abstract partial class LeagueTopContext : StandingContext
{
    [EventMethod] public Action? SelectRanking;
    [EventMethod] public Action? SelectReward;
    [EventMethod] public Action? SelectBattleLog;
    [EventMethod] public Action? SelectFriend;
    [EventMethod] public Action? SelectParty;
    [EventMethod] public Action? SelectFormation;
    [EventMethod] public Action? SelectMonsterBox;
    [EventMethod] public Action? SelectHome;

    readonly ParsedTime energyFullAt = new();
    int secondsToFull = -1;

    /// <summary>0 for a player who has the highest crown.</summary>
    [PropertyName] public partial int NextCrownColor { get; set; }
    [PropertyName] public partial bool WearsTopCrown { get; set; }
    [PropertyName] public partial int RateToNextCrown { get; set; }
    [PropertyName] public partial float CrownProgress { get; set; }

    /// <summary>In whole points.</summary>
    [PropertyName] public partial int BattleEnergyGauge { get; set; }
    [PropertyName] public partial int MaxBattleEnergy { get; set; }
    [PropertyName] public partial bool IsNotfullBattleEnergy { get; set; }
    [PropertyName] public partial bool IsEmptyBattleEnergy { get; set; }

    /// <summary>The time until the energy is full.</summary>
    [PropertyName] public partial string RecoveryAt { get; set; } = "";

    public override void ShowRate(int rate)
    {
        base.ShowRate(rate);
        var bands = Caches.Pvp.GetPvpBattleRank();
        var worn = bands.Find(band => band.color == CrownColor);
        var next = bands.Where(band => band.minRate > worn?.minRate).MinBy(band => band.minRate);
        NextCrownColor = next?.color ?? 0;
        WearsTopCrown = worn is not null && next is null;
        if (worn is null || next is null) return;

        RateToNextCrown = Math.Max(0, next.minRate - rate);
        CrownProgress = Math.Clamp((float)(rate - worn.minRate) / (next.minRate - worn.minRate), 0, 1);
    }

    /// <summary>May be called in every frame: it makes a new text once a second.</summary>
    /// <param name="standing">The player's, which has the energy.</param>
    /// <param name="secondsPerPoint">How long one point takes to come back.</param>
    public void ShowEnergy(LeagueStanding standing, int secondsPerPoint)
    {
        var now = Time.UtcNow;
        var fullAt = energyFullAt.Of(standing.endRecoveryEnergyAt) ?? now;
        MaxBattleEnergy = standing.maxEnergy;
        BattleEnergyGauge = Math.Max(0, StaminaCalculator.CalculateCurrentStamina(standing.maxEnergy, fullAt, secondsPerPoint, now));
        IsEmptyBattleEnergy = BattleEnergyGauge == 0;
        IsNotfullBattleEnergy = BattleEnergyGauge < standing.maxEnergy;

        int seconds = (int)(fullAt - now).TotalSeconds;
        if (!IsNotfullBattleEnergy || seconds == secondsToFull) return;
        secondsToFull = seconds;
        RecoveryAt = StaminaCalculator.CalculateFullRecoveryTime(fullAt, now);
    }
}
