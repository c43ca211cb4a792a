namespace Quillmoor.Protocol;

/// <summary>Stamina is not counted up: it follows from the time at which it will be full again.</summary>
public static class StaminaCalculator
{
    /// <summary>Gifts and new ranks can lift stamina over its maximum, but no further than this.</summary>
    public static int LimitOf(int maxStamina) => 2 * maxStamina;

    /// <summary>A new rank adds its whole maximum.</summary>
    public static int AfterRankUp(int stamina, int newMaxStamina) => Math.Min(stamina + newMaxStamina, LimitOf(newMaxStamina));

    public static int CalculateCurrentStamina(int maxStamina, DateTime endRecoveryEnergyAt, int requiredSecondsForRecovery, DateTime now)
    {
        if (now >= endRecoveryEnergyAt) return maxStamina;
        return (int)(SecondsRecovered(endRecoveryEnergyAt, requiredSecondsForRecovery, maxStamina, now) / requiredSecondsForRecovery);
    }

    /// <summary>The share of the gauge that is filled; it goes on growing past 1.</summary>
    public static float CalculateStaminaGauge(DateTime endRecoveryEnergyAt, int requiredSecondsForRecovery, int maxStamina, DateTime now)
    {
        double seconds = SecondsRecovered(endRecoveryEnergyAt, requiredSecondsForRecovery, maxStamina, now);
        return (float)(seconds / (requiredSecondsForRecovery * maxStamina));
    }

    /// <summary>Minutes and seconds until stamina is full, such as "65:09".</summary>
    public static string CalculateFullRecoveryTime(DateTime endRecoveryEnergyAt, DateTime now) => Countdown(endRecoveryEnergyAt - now);

    /// <summary>Minutes and seconds until the next point.</summary>
    [UnusedByGame]
    public static string CalculateNextRecoveryTime(DateTime endRecoveryEnergyAt, int requiredSecondsForRecovery, DateTime now)
    {
        double secondsLeft = Math.Ceiling((endRecoveryEnergyAt - now).TotalSeconds);
        return Countdown(TimeSpan.FromSeconds(secondsLeft <= 0 ? 0 : (secondsLeft - 1) % Math.Max(1, requiredSecondsForRecovery) + 1));
    }

    static double SecondsRecovered(DateTime fullAt, int secondsPerPoint, int maxStamina, DateTime now) =>
        (now - fullAt).TotalSeconds + maxStamina * secondsPerPoint;

    static string Countdown(TimeSpan left) => left < TimeSpan.Zero ? "00:00" : $"{(int)left.TotalMinutes:00}:{left.Seconds:00}";
}
