namespace Quillmoor.Screens;

/// <summary>An enemy of a quest, and how far an adjustment has moved its level.</summary>
sealed record TrialEnemy(MonsterModel Monster, int Level, int LevelOffset, EnemyParameterAdjustModel? Adjust);

/// <summary>One wave of a <see cref="QuestTrial"/>, with its sums over all battles.</summary>
sealed class QuestSimulationLogQuestWaveBuffer(QuestWaveModel row, TrialEnemy[] enemies)
{
    public int questWinCount;
    public long playerTotalCurrentHP;

    public QuestWaveModel Row => row;

    public void SpawnEnemies(BattleContext context, bool isAdjusted)
    {
        context.Reset(BattleSide.Enemy);
        foreach (var (slot, enemy) in enemies.Index())
        {
            int level = isAdjusted ? enemy.Level + enemy.LevelOffset : enemy.Level;
            context.AddCharacter(BattleSide.Enemy, waveNo: 0, row.formationId, slot, enemy.Monster, level, enemy.Adjust);
        }
    }
}

/// <summary>The sums over all battles of a <see cref="QuestTrial"/>.</summary>
sealed class QuestSimulationLogQuestBuffer
{
    const int Buckets = 6;

    // By the number of skills used in the last wave. A battle with more than five enters neither.
    public readonly int[] totalCountWhenSkillCount = new int[Buckets];
    public readonly int[] totalWinCountWhenSkillCount = new int[Buckets];

    public int battleCount;
    public int questWinCount;
    public long playerTotalCurrentHP;
    public long playerTotalOriginalHP;
    public long playerTotalBP;
    public long totalEndTurn;
    public long totalSkillCountAtBossWaveWhenWin;
    public long totalSkillCountAtBossWaveWhenLose;

    public void Count(HeadlessBattle battle, int skills)
    {
        battleCount++;
        playerTotalCurrentHP += battle.CurrentHp;
        playerTotalOriginalHP += battle.OriginalHp;
        playerTotalBP += battle.Context.GetPlayerTotalBP();
        totalEndTurn += battle.Context.TeamTurn;
        if (skills < Buckets) totalCountWhenSkillCount[skills]++;
        if (!battle.IsWin)
        {
            totalSkillCountAtBossWaveWhenLose += skills;
            return;
        }

        questWinCount++;
        totalSkillCountAtBossWaveWhenWin += skills;
        if (skills < Buckets) totalWinCountWhenSkillCount[skills]++;
    }
}
