using static Quillmoor.Screens.BPSimulationCommon;

namespace Quillmoor.Screens;

/// <summary>What the results of a pass ask for.</summary>
public enum AdjustmentStep { Finished, Stepped, Stuck }

/// <summary>How far the levels of one quest's enemies have been moved, and the rule that moves them.</summary>
public sealed class QuestAdjustmentLogQuestBuffer(IEnumerable<List<EnemyModel>> enemiesByWave)
{
    const float Tolerance = 2;

    public readonly List<QuestAdjustmentLogQuestWaveBuffer> waves =
        [.. enemiesByWave.Select(enemies => new QuestAdjustmentLogQuestWaveBuffer(enemies))];

    /// <summary>Moves one level in the first wave that misses its target: the damage after it, or for the last wave the win rate.</summary>
    public AdjustmentStep Step(QuestSimulationLogQuest pass)
    {
        for (int wave = 0; wave < waves.Count - 1; wave++)
        {
            float target = GetIdealDamagePercentage(wave + 1, waves.Count);
            float damage = pass.questWaves[wave].playerDamageRatePercentageAverage;
            if (damage <= target - Tolerance || damage >= target + Tolerance) return Move(waves[wave], isUp: damage < target);
        }

        float winRate = pass.winRatePercentage;
        bool isOnTarget = winRate is >= IDEAL_WIN_RATE - Tolerance and <= IDEAL_WIN_RATE + Tolerance;
        return isOnTarget ? AdjustmentStep.Finished : Move(waves[^1], isUp: winRate > IDEAL_WIN_RATE);
    }

    public QuestAdjustmentLogQuest CreateQuestAdjustmentLogQuest() => new() { waves = waves.ConvertAll(wave => wave.ToLog()) };

    static AdjustmentStep Move(QuestAdjustmentLogQuestWaveBuffer wave, bool isUp) =>
        (isUp ? wave.UpLevel() : wave.DownLevel()) ? AdjustmentStep.Stepped : AdjustmentStep.Stuck;
}

/// <summary>The level offsets of one wave. Its enemies take the steps in turn.</summary>
public sealed class QuestAdjustmentLogQuestWaveBuffer(List<EnemyModel> enemies)
{
    const int IdsPerLevel = 10_000;

    readonly int[] enemyAdjustments = new int[enemies.Count];
    int enemyIndex;

    public int GetEnemyAdjustment(int index) => enemyAdjustments.ElementAtOrDefault(index);

    /// <summary>False for a wave without enemies.</summary>
    public bool UpLevel() => Move(1);

    /// <summary>An enemy at level 1 is passed over. False if all are.</summary>
    public bool DownLevel() => Move(-1);

    public QuestAdjustmentLogQuestWave ToLog() => new()
    {
        originalEnemies = enemies,
        adjustedEnemies =
        [
            .. enemies.Select((enemy, index) => new EnemyModel
            {
                id = LevelOf(index) * IdsPerLevel + enemy.monsterId,
                monsterId = enemy.monsterId,
                level = LevelOf(index),
            }),
        ],
    };

    int LevelOf(int index) => enemies[index].level + enemyAdjustments[index];

    bool Move(int step)
    {
        for (int tried = 0; tried < enemies.Count; tried++)
        {
            int index = enemyIndex;
            enemyIndex = (index + 1) % enemies.Count;
            if (LevelOf(index) + step < 1) continue;
            enemyAdjustments[index] += step;
            return true;
        }
        return false;
    }
}
