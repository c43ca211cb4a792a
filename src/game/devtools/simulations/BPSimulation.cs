/*
 * Fights each player line against each enemy line many times and writes the summaries to a log.
 * OnLoaded picks the monsters and connects the two buttons: one runs the chosen formula with the
 * count typed in, the other runs the formulas one after another with a fixed count. Both set
 * BATTLE_TRY_COUNT and BP_TYPE before Simulate, which reads them instead of taking parameters.
 */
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
        // If no count can be read, nothing runs and the earlier settings stay.
        if (!TryReadBattleCount(out int count)) return;
        BATTLE_TRY_COUNT = count;
        // The dropdown counts from 0 and the formulas from 1, so index 0 gives (BPType)1. Simulate
        // subtracts the 1 again to find the description, so the enumeration must stay without gaps
        // and in the order of the descriptions.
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

    IEnumerator SimulateSequence()
    {
        BATTLE_TRY_COUNT = BattlesOfASequence;
        var types = Enum.GetValues<BPType>();
        foreach (var (index, type) in types.Index())
        {
            BP_TYPE = type;
            // Waits for one formula's run to end before the next begins; they share BP_TYPE and
            // must not overlap.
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
                var trial = new PairTrial(Common.Rules, monsters, player, enemy);
                yield return Repeat(BATTLE_TRY_COUNT, BattlesInAFrame, trial.Fight, ShowShareOfPair);
                entry.results.Add(trial.Summarise());
                pairsDone++;
            }
        }
        // Reached only after the last pair, so each formula gives one log and a run that is broken
        // off writes none.
        WriteLog("", log);

        // Reads pairsDone as it stands at the time of the call. In the second of 4 runs, with 5 of
        // 10 pairs done and the next one half fought, it shows (1 + 5.5 / 10) / 4 * 100 = 38.75.
        void ShowShareOfPair(float share) => Page.ShowPercentage((sequenceCurrent + (pairsDone + share) / pairs) / sequenceMax * 100);
    }
}

/// <summary>The controls of the battle-power simulation.</summary>
public sealed partial class BPSimulationContext : SimulatorContext
{
    [EventMethod] public Action? SelectSimulate;
    [EventMethod] public Action? SelectSequence;

    [PropertyName] public partial DropdownContext BpType { get; set; } = new DropdownEnumExtensionBP();
}
