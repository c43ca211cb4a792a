/*
 * Drives the player's rank and stamina gauges from the state before a gain to the state after it.
 * The constructor sets the starting values and ClimbTo passes the target to the base class. Rise
 * works out stamina for a new level, while the callback given to ClimbTo sets it to the energy of
 * the later model.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The player's gauge. Its level is the rank, and each new one fills up the stamina.</summary>
public sealed partial class IngameUserExpContext : ExpContext
{
    public IngameUserExpContext(UserModel before)
    {
        Show(new(before.rank, before.exp));
        MaxStamina = Master.GetPlayerRank(before.rank)?.maxEnergy ?? 0;
        ShowStamina(Hub.Header.StaminaOf(before, MaxStamina));
    }

    [PropertyName] public partial int CurrentStamina { get; set; }
    [PropertyName] public partial int MaxStamina { get; set; }
    [PropertyName] public partial float StaminaGauge { get; set; }

    public void ClimbTo(UserModel after, float seconds) =>
        ClimbTo(new LevelProgress(after.rank, after.exp), seconds, () => ShowStamina(after.energy));

    protected override int GetNeedExp(int level) => Master.GetPlayerRank(level)?.requiredExpToNext ?? 0;

    protected override void Rise()
    {
        base.Rise();
        // The new maximum has to be set first, as both the refill and the gauge use it. A rank
        // that the master data lacks keeps the old one.
        MaxStamina = Master.GetPlayerRank(Level)?.maxEnergy ?? MaxStamina;
        ShowStamina(StaminaCalculator.AfterRankUp(CurrentStamina, MaxStamina));
    }

    void ShowStamina(int stamina)
    {
        CurrentStamina = stamina;
        // The cast avoids whole-number division: 30 of 120 gives 0.25. Stamina over the maximum,
        // such as 150 of 120, gives a full gauge of 1.
        StaminaGauge = stamina < MaxStamina ? (float)stamina / MaxStamina : 1;
    }
}
