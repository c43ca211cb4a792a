/*
 * Holds the results as plain nested data: a log for each player line, in it dungeons, quests and
 * waves. Each Add method appends an entry and returns it, so that the caller fills it in place and
 * keeps no copy to store later. QuestAdjustment uses the quest entries too, through a dungeon
 * entry made only to receive them.
 */
namespace Quillmoor.Screens;

// The files of the quest simulation: these names, in this order.

public sealed class QuestSimulationLogs
{
    public List<QuestSimulationLog> logs = [];
}

public sealed class QuestSimulationLog
{
    public int battleCount;
    public int playerBp;
    public int playerMonsterCount;
    public List<QuestSimulationLogDungeon> dungeons = [];

    /// <summary>
    /// Returns the very object in the list, so what is added to it later appears in the log.
    /// </summary>
    public QuestSimulationLogDungeon AddDungeon(int dungeonId, string dungeonName)
    {
        dungeons.Add(new() { dungeonId = dungeonId, dungeonName = dungeonName });
        return dungeons[^1];
    }
}

public sealed class QuestSimulationLogDungeon
{
    public int dungeonId;
    public string dungeonName = "";
    public List<QuestSimulationLogQuest> quests = [];

    public QuestSimulationLogQuest AddQuest(int questId, string questName, int waveCount)
    {
        quests.Add(new() { questId = questId, questName = questName, waveCount = waveCount });
        return quests[^1];
    }
}

/// <summary>The figures about skills are -1 where skills were not counted, and -2 for a count that no battle had.</summary>
public sealed class QuestSimulationLogQuest
{
    /// <summary>
    /// Both lie below zero, where no percentage or average of counts can fall.
    /// </summary>
    public const float NotCounted = -1, NoSuchBattle = -2;

    public int questId;
    public string questName = "";
    /// <summary>
    /// Read by QuestAdjustmentContext to tell which wave is the last, so it has to agree with the
    /// entries in questWaves.
    /// </summary>
    public int waveCount;
    public int enemyBp;
    public int enemyMonsterCount;
    public float actualPlayerBpAverage;
    public float endTurnAverage;
    public float playerDamageRatePercentageAverage;
    public float winRatePercentage;
    public float skillCountAverageAtBossWaveWhenWin = NotCounted;
    public float skillCountAverageAtBossWaveWhenLose = NotCounted;
    /// <summary>
    /// These six fit the buckets 0 to 5 of QuestSimulationLogQuestBuffer. A battle with six skills
    /// enters its totals, but no bucket.
    /// </summary>
    public float winRatePercentageWhenSkillCountZeroAtBossWave = NotCounted;
    public float winRatePercentageWhenSkillCountOneAtBossWave = NotCounted;
    public float winRatePercentageWhenSkillCountTwoAtBossWave = NotCounted;
    public float winRatePercentageWhenSkillCountThreeAtBossWave = NotCounted;
    public float winRatePercentageWhenSkillCountFourAtBossWave = NotCounted;
    public float winRatePercentageWhenSkillCountFiveAtBossWave = NotCounted;
    public List<QuestSimulationLogQuestWave> questWaves = [];

    /// <summary>
    /// Waves must be added in the order they are fought, because the adjustment finds them by
    /// position and not by waveNumber.
    /// </summary>
    public QuestSimulationLogQuestWave AddQuestWave(int questWaveId, int waveNumber)
    {
        questWaves.Add(new() { questWaveId = questWaveId, waveNumber = waveNumber });
        return questWaves[^1];
    }
}

public sealed class QuestSimulationLogQuestWave
{
    public int questWaveId;
    public int waveNumber;
    public int enemyBp;
    public int enemyMonsterCount;
    /// <summary>
    /// In percent, not as a fraction: the adjustment compares it directly with
    /// GetIdealDamagePercentage.
    /// </summary>
    public float playerDamageRatePercentageAverage;
    public float winRatePercentage;
}
