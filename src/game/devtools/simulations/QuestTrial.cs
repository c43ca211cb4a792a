namespace Quillmoor.Screens;

/// <summary>Random parties of rare monsters against one quest, and the count of how they have fared.</summary>
sealed class QuestTrial
{
    public const int BattlesInAFrame = 100;

    readonly BPSimulationCommon common;
    readonly QuestModel quest;
    readonly QuestSimulationLogQuestBuffer totals = new();
    readonly QuestSimulationLogQuestWaveBuffer[] waves;

    /// <param name="common">The tables.</param>
    /// <param name="quest">One of theirs.</param>
    /// <param name="adjustment">Moves the enemies' levels in battle; their power is reported as the tables have it.</param>
    public QuestTrial(BPSimulationCommon common, QuestModel quest, QuestAdjustmentLogQuestBuffer? adjustment = null)
    {
        this.common = common;
        this.quest = quest;
        waves = [.. common.GetWaves(quest).Select((wave, index) => new QuestSimulationLogQuestWaveBuffer(wave, EnemiesOf(wave, index)))];

        TrialEnemy[] EnemiesOf(QuestWaveModel wave, int index) =>
        [
            .. common.GetEnemies(wave).Select((enemy, slot) => new TrialEnemy(
                common.MonsterOf(enemy), enemy.level, adjustment?.waves[index].GetEnemyAdjustment(slot) ?? 0, common.AdjustOf(enemy))),
        ];
    }

    /// <summary>The party uses each skill as soon as it can, and those that it uses in the last wave are counted.</summary>
    public bool CountsSkills { get; init; }

    /// <summary>Empties the result queue, and tells who last used a skill other than the two common attacks.</summary>
    public static (bool Used, BattleSide Side) GetUseSkillOrNot(BattleContext context)
    {
        var last = (false, BattleSide.Player);
        while (context.ResultQueue.TryDequeue(out var result))
            if (result is SkillResult { Skill.SkillId: not (1 or 2) } skill) last = (true, Seat.SideOf(skill.OwnerBattleId));
        return last;
    }

    /// <summary>One battle, with so many different monsters of that power each.</summary>
    public HeadlessBattle Fight(int members, int bpOfEach)
    {
        var battle = new HeadlessBattle(common.Rules, Draw(members).Select(monster => MonsterAndLevel.WithBp(monster, bpOfEach)));
        var context = battle.Context;
        if (CountsSkills)
            foreach (var unit in battle.Party) unit.AIType = BattleAIType.BossAggressive;

        int skillsAtBossWave = 0;
        foreach (var wave in waves)
        {
            context.IsBoss = CountsSkills && wave == waves[^1];
            wave.SpawnEnemies(context, isAdjusted: true);
            if (!battle.FightWave(context.IsBoss ? CountSkill : null)) break;
            wave.questWinCount++;
            wave.playerTotalCurrentHP += battle.CurrentHp;
        }

        totals.Count(battle, skillsAtBossWave);
        return battle;

        void CountSkill()
        {
            if (GetUseSkillOrNot(context) is (true, BattleSide.Player)) skillsAtBossWave++;
        }
    }

    /// <summary>Enters the quest, its waves and how the parties have fared.</summary>
    public QuestSimulationLogQuest Summarise(QuestSimulationLogDungeon dungeon)
    {
        var log = dungeon.AddQuest(quest.id, quest.nameJP, waves.Length);
        foreach (var wave in waves) Summarise(wave, log.AddQuestWave(wave.Row.id, wave.Row.waveNumber));
        log.enemyBp = log.questWaves.Sum(wave => wave.enemyBp);
        log.enemyMonsterCount = log.questWaves.Sum(wave => wave.enemyMonsterCount);
        log.actualPlayerBpAverage = Ratio(totals.playerTotalBP, totals.battleCount);
        log.endTurnAverage = Ratio(totals.totalEndTurn, totals.battleCount);
        log.playerDamageRatePercentageAverage = Damage(totals.playerTotalCurrentHP);
        log.winRatePercentage = Ratio(totals.questWinCount, totals.battleCount) * 100;
        if (CountsSkills) SummariseSkills(log);
        return log;
    }

    static float Ratio(long part, long whole) => whole == 0 ? 0 : (float)part / whole;

    float Damage(long hpLeft) => totals.playerTotalOriginalHP == 0 ? 0 : (1 - Ratio(hpLeft, totals.playerTotalOriginalHP)) * 100;

    List<MonsterModel> Draw(int members)
    {
        List<MonsterModel> left = [.. common.Candidates];
        List<MonsterModel> drawn = [];
        while (drawn.Count < members)
        {
            drawn.Add(left.RandamElement());
            left.Remove(drawn[^1]);
        }
        return drawn;
    }

    void Summarise(QuestSimulationLogQuestWaveBuffer wave, QuestSimulationLogQuestWave log)
    {
        var scratch = new BattleContext(common.Rules, new SeededChance(0));
        wave.SpawnEnemies(scratch, isAdjusted: false);
        log.enemyBp = scratch.GetCharacters().Sum(unit => unit.OriginalParameter.Bp);
        log.enemyMonsterCount = scratch.GetCharacters().Count;
        log.playerDamageRatePercentageAverage = Damage(wave.playerTotalCurrentHP);
        log.winRatePercentage = Ratio(wave.questWinCount, totals.battleCount) * 100;
    }

    void SummariseSkills(QuestSimulationLogQuest log)
    {
        int defeats = totals.battleCount - totals.questWinCount;
        log.skillCountAverageAtBossWaveWhenWin = Ratio(totals.totalSkillCountAtBossWaveWhenWin, totals.questWinCount);
        log.skillCountAverageAtBossWaveWhenLose = Ratio(totals.totalSkillCountAtBossWaveWhenLose, defeats);
        log.winRatePercentageWhenSkillCountZeroAtBossWave = WinRateWith(0);
        log.winRatePercentageWhenSkillCountOneAtBossWave = WinRateWith(1);
        log.winRatePercentageWhenSkillCountTwoAtBossWave = WinRateWith(2);
        log.winRatePercentageWhenSkillCountThreeAtBossWave = WinRateWith(3);
        log.winRatePercentageWhenSkillCountFourAtBossWave = WinRateWith(4);
        log.winRatePercentageWhenSkillCountFiveAtBossWave = WinRateWith(5);

        float WinRateWith(int skills) => totals.totalCountWhenSkillCount[skills] is > 0 and var battles
            ? Ratio(totals.totalWinCountWhenSkillCount[skills], battles) * 100
            : QuestSimulationLogQuest.NoSuchBattle;
    }
}
