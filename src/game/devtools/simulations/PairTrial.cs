namespace Quillmoor.Screens;

/// <summary>Parties of one line's power against the waves of another line, and the count of how they have fared.</summary>
/// <param name="monsters">Who may be drawn, on both sides.</param>
sealed class PairTrial(Rulebook rules, MonsterModel[] monsters, SimulationPlayerCSVData player, SimulationEnemyCSVData enemy)
{
    // A wave that is never reached adds nothing, and so counts as full damage.
    readonly float[] hpLeftAfterWave = new float[enemy.waveCount];
    int battles, wins;
    long teamTurns;
    float hpLeft;

    public HeadlessBattle Fight()
    {
        var battle = new HeadlessBattle(rules, CreateParty(player.bp, player.monsterCount));
        for (int wave = 0; wave < enemy.waveCount; wave++)
        {
            battle.Context.Reset(BattleSide.Enemy);
            foreach (var member in CreateParty(enemy.GetBpWave(wave), enemy.GetMonsterCountWave(wave))) battle.Add(BattleSide.Enemy, member);
            bool isWon = battle.FightWave();
            hpLeftAfterWave[wave] += HpRatio(battle);
            if (!isWon) break;
        }

        battles++;
        if (battle.IsWin) wins++;
        teamTurns += battle.Context.TeamTurn;
        hpLeft += HpRatio(battle);
        return battle;
    }

    public SimulationLogResult Summarise()
    {
        var result = new SimulationLogResult
        {
            waveCount = enemy.waveCount,
            enemyMonsterCount = enemy.monsterCountWave1 + enemy.monsterCountWave2 + enemy.monsterCountWave3,
            enemyBp = enemy.bp,
        };
        result.SetResult((float)wins / battles * 100, (float)teamTurns / battles, Damage(hpLeft));
        AddSimulationLogResultWaves(result);
        return result;
    }

    static float HpRatio(HeadlessBattle battle) => (float)battle.CurrentHp / Math.Max(1, battle.OriginalHp);

    float Damage(float left) => player.monsterCount == 0 ? 0 : (1 - left / battles) * 100;

    void AddSimulationLogResultWaves(SimulationLogResult result)
    {
        foreach (var (wave, left) in hpLeftAfterWave.Index())
        {
            var log = new SimulationLogResultWave { enemyBp = enemy.GetBpWave(wave), enemyMonsterCount = enemy.GetMonsterCountWave(wave) };
            log.SetResult(Damage(left));
            result.waves.Add(log);
        }
    }

    /// <summary>The same monster may be drawn twice.</summary>
    List<MonsterAndLevel> CreateParty(int bp, int monsterCount) =>
        [.. Enumerable.Range(0, monsterCount).Select(_ => MonsterAndLevel.WithBp(monsters.RandamElement(), bp / monsterCount))];
}
