/*
 * Adds static overloads to ParameterCalculator and StaminaCalculator, called as if they were the
 * classes' own. Each fills in what the shared formula needs, rows from the master cache or
 * Time.UtcNow, and passes the rest on. The inner calls have one argument more than the overload
 * around them, so they reach the formula and not themselves.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Protocol;

/// <summary>The shared formulas as screens call them: with ids for rows, and at the present time.</summary>
public static class Calculators
{
    extension(ParameterCalculator)
    {
        // Without a formation neither lookup is made, and the formula gets null for both rows. The
        // level row is found by formation id and level together.
        public static int CalculateBpWithFormationApplied(UserBattleFormationModel? userFormation, int formationIndex, StatSet stats) =>
            ParameterCalculator.CalculateBpWithFormationApplied(
                userFormation is null ? null : Master.GetFormation(userFormation.formationId),
                userFormation is null ? null : Master.GetFormationLevel(userFormation.formationId, userFormation.level),
                formationIndex, stats);
    }

    extension(StaminaCalculator)
    {
        public static int CalculateCurrentStamina(int maxStamina, DateTime endRecoveryEnergyAt, int requiredSecondsForRecovery) =>
            StaminaCalculator.CalculateCurrentStamina(maxStamina, endRecoveryEnergyAt, requiredSecondsForRecovery, Time.UtcNow);

        // The order differs from CalculateCurrentStamina: here the maximum comes last. Both
        // numbers are int, so swapping them still compiles.
        [UnusedByGame]
        public static float CalculateStaminaGauge(DateTime endRecoveryEnergyAt, int requiredSecondsForRecovery, int maxStamina) =>
            StaminaCalculator.CalculateStaminaGauge(endRecoveryEnergyAt, requiredSecondsForRecovery, maxStamina, Time.UtcNow);

        [UnusedByGame]
        public static string CalculateFullRecoveryTime(DateTime endRecoveryEnergyAt) =>
            StaminaCalculator.CalculateFullRecoveryTime(endRecoveryEnergyAt, Time.UtcNow);
    }
}
