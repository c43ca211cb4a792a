namespace Quillmoor.Screens;

/// <summary>Measures how parties fare against waves by their battle power: each player line against each enemy line.</summary>
public sealed class BPSimulation : Simulator<BPSimulationContext>
{
    const int HighestMonsterId = 57;
    const int BattlesOfASequence = 30;
    const int BattlesInAFrame = 1000;

    MonsterModel[] monsters = [];

    public int BATTLE_TRY_COUNT { get; private set; }
    public BPType BP_TYPE { get; private set; } = BPType.ONE;

    public void OnClickSimulate()
    {
        if (!TryReadBattleCount(out int count)) return;
        BATTLE_TRY_COUNT = count;
        BP_TYPE = (BPType)(Page.BpType.SelectedIndex + 1);
        Run(Simulate(0, 1));
    }

    public void OnClickSimulateSequence() => Run(SimulateSequence());

    protected override void OnLoaded()
    {
        monsters = Array.FindAll(Common.Monsters, monster => monster.id <= HighestMonsterId);
        Page.SelectSimulate = OnClickSimulate;
        Page.SelectSequence = OnClickSimulateSequence;
    }

    static void AddSimulationLogResultWaves(SimulationEnemyCSVData enemy, SimulationLogResult result)
    {
        for (int wave = 0; wave < enemy.waveCount; wave++)
            result.waves.Add(new() { enemyBp = enemy.GetBpWave(wave), enemyMonsterCount = enemy.GetMonsterCountWave(wave) });
    }

    static float HpRatio(HeadlessBattle battle) => (float)battle.CurrentHp / Math.Max(1, battle.OriginalHp);

    IEnumerator SimulateSequence()
    {
        BATTLE_TRY_COUNT = BattlesOfASequence;
        var types = Enum.GetValues<BPType>();
        foreach (var (index, type) in types.Index())
        {
            BP_TYPE = type;
            yield return Simulate(index, types.Length);
        }
    }

    IEnumerator Simulate(int sequenceCurrent, int sequenceMax)
    {
        var log = new SimulationLog { battleCount = BATTLE_TRY_COUNT, bpCalculationMethod = Common.BPTypeDescriptions[(int)BP_TYPE - 1] };
        int pairs = Common.SimulationPlayers.Count * Common.SimulationEnemys.Count;
        int pairsDone = 0;
        foreach (var player in Common.SimulationPlayers)
        {
            var entry = new SimulationLogPlayer { playerBp = player.bp, playerMonsterCount = player.monsterCount };
            log.players.Add(entry);
            foreach (var enemy in Common.SimulationEnemys)
            {
                yield return SimulatePair(player, enemy, entry, ShowShareOfPair);
                pairsDone++;
            }
        }
        WriteLog("", log);

        void ShowShareOfPair(float share) => Page.ShowPercentage((sequenceCurrent + (pairsDone + share) / pairs) / sequenceMax * 100);
    }

    IEnumerator SimulatePair(
        SimulationPlayerCSVData player, SimulationEnemyCSVData enemy, SimulationLogPlayer entry, Action<float> showShare)
    {
        int wins = 0;
        long teamTurns = 0;
        float hpLeft = 0;

        // A wave that is never reached adds nothing, and so counts as full damage.
        float[] hpLeftAfterWave = new float[enemy.waveCount];
        yield return Repeat(BATTLE_TRY_COUNT, BattlesInAFrame, Fight, showShare);

        var result = new SimulationLogResult
        {
            waveCount = enemy.waveCount,
            enemyMonsterCount = enemy.monsterCountWave1 + enemy.monsterCountWave2 + enemy.monsterCountWave3,
            enemyBp = enemy.bp,
        };
        AddSimulationLogResultWaves(enemy, result);
        result.SetResult((float)wins / BATTLE_TRY_COUNT * 100, (float)teamTurns / BATTLE_TRY_COUNT, Damage(hpLeft));
        foreach (var (wave, left) in result.waves.Zip(hpLeftAfterWave)) wave.SetResult(Damage(left));
        entry.results.Add(result);

        float Damage(float left) => player.monsterCount == 0 ? 0 : (1 - left / BATTLE_TRY_COUNT) * 100;

        HeadlessBattle Fight()
        {
            var battle = new HeadlessBattle(Common.Rules, CreateParty(player.bp, player.monsterCount));
            for (int wave = 0; wave < enemy.waveCount; wave++)
            {
                battle.Context.Reset(BattleSide.Enemy);
                foreach (var member in CreateParty(enemy.GetBpWave(wave), enemy.GetMonsterCountWave(wave)))
                    battle.Add(BattleSide.Enemy, member);
                bool isWon = battle.FightWave();
                hpLeftAfterWave[wave] += HpRatio(battle);
                if (!isWon) break;
            }

            hpLeft += HpRatio(battle);
            teamTurns += battle.Context.TeamTurn;
            if (battle.IsWin) wins++;
            return battle;
        }
    }

    /// <summary>The same monster may be drawn twice.</summary>
    List<MonsterAndLevel> CreateParty(int bp, int monsterCount) =>
        [.. Enumerable.Range(0, monsterCount).Select(_ => MonsterAndLevel.WithBp(monsters.RandamElement(), bp / monsterCount))];
}

/// <summary>The controls of the battle-power simulation.</summary>
public sealed partial class BPSimulationContext : SimulatorContext
{
    [EventMethod] public Action? SelectSimulate;
    [EventMethod] public Action? SelectSequence;

    [PropertyName] public partial DropdownContext BpType { get; set; } = new DropdownEnumExtensionBP();
}
