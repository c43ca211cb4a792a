namespace Quillmoor.Screens;

// The files of the enemy-level adjustment: these names, in this order.

public sealed class QuestAdjustmentLogs
{
    public List<QuestAdjustmentLog> logs = [];
}

public sealed class QuestAdjustmentLog
{
    public int questId;
    public int recommendedBp;

    /// <summary>The last pass.</summary>
    public QuestSimulationLogQuest questSimulationLogQuest = new();
    public QuestAdjustmentLogQuest questAdjustmentLogQuest = new();
}

public sealed class QuestAdjustmentLogQuest
{
    public List<QuestAdjustmentLogQuestWave> waves = [];
}

public sealed class QuestAdjustmentLogQuestWave
{
    public List<EnemyModel> originalEnemies = [];
    public List<EnemyModel> adjustedEnemies = [];
}
