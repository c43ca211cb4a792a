/*
 * Turns the chosen quest and the results of each pass into the texts of the adjustment page.
 * SetInfo comes first: it clears the old measurements and builds a context for each wave shown,
 * which builds one for each enemy. After every pass SetAdjustedInfo fills in the measured side,
 * pairing waves and enemies with the buffer by position alone. Both must therefore stem from the
 * same quest.
 */
using static Quillmoor.Screens.BPSimulationCommon;

namespace Quillmoor.Screens;

/// <summary>The chosen quest with the enemies and targets of its first waves, and beside them what the passes have made of them.</summary>
public sealed partial class QuestAdjustmentContext : SimulatorContext
{
    /// <summary>More have no room. The passes adjust them all the same.</summary>
    const int WavesShown = 3;

    /// <summary>
    /// Null until QuestAdjustment hooks up its handlers in OnLoaded.
    /// </summary>
    [EventMethod] public Action? SelectAdjust;
    [EventMethod] public Action? SelectAdjustAll;
    [EventMethod] public Action? SelectNextDungeon;
    [EventMethod] public Action? SelectPrevDungeon;
    [EventMethod] public Action? SelectNextQuest;
    [EventMethod] public Action? SelectPrevQuest;

    [PropertyName] public partial string DungeonName { get; set; } = "";
    [PropertyName] public partial string DungeonFacts { get; set; } = "";
    [PropertyName] public partial string QuestName { get; set; } = "";
    [PropertyName] public partial string QuestFacts { get; set; } = "";
    [PropertyName] public partial Collection<AdjustedWaveContext> Waves { get; }

    [PropertyName] public partial string WinRate { get; set; } = "";
    [PropertyName] public partial string AdjustedWinRate { get; set; } = "";

    /// <summary>Says so if the passes have ended short of the targets.</summary>
    [PropertyName] public partial string Verdict { get; set; } = "";

    public void SetInfo(BPSimulationCommon common, DungeonModel? dungeon, int dungeonIndex, QuestModel? quest, int questIndex)
    {
        DungeonName = dungeon?.name ?? "";
        DungeonFacts = dungeon is null ? "" : $"id={dungeon.id}   index={dungeonIndex}";
        QuestName = quest?.name ?? "";
        QuestFacts = quest is null ? "" : $"id={quest.id}   index={questIndex}   推奨BP={quest.recommendedBp}";
        // The measurements belong to the quest shown before, so they go when another is chosen.
        WinRate = "";
        AdjustedWinRate = "";
        Verdict = "";
        var waves = quest is null ? [] : common.GetWaves(quest);
        // Passes the full number of waves, not the number shown, since the targets depend on it:
        // the third of five waves aims at 6/15 of 25 = 10%.
        Waves.Refill(waves.Take(WavesShown).Select((wave, index) => new AdjustedWaveContext(common, wave, index + 1, waves.Length)));
    }

    /// <summary>
    /// At most two decimals, and no trailing zeros: 80 gives 80%, 66.667 gives 66.67%.
    /// </summary>
    public void SetWinRate(float winRate) => WinRate = $"win rate={winRate:0.##}%";

    public void SetAdjustedInfo(QuestAdjustmentLogQuestBuffer buffer, QuestSimulationLogQuest pass)
    {
        AdjustedWinRate = $"adjusted win rate={pass.winRatePercentage:0.##}%";
        foreach (var (index, wave) in Waves.Index())
        {
            // The index counts from 0, so waveCount - 1 is the last wave, the only one judged by
            // win rate. In a quest of five waves, the three shown all give their damage.
            wave.AdjustedTarget = index < pass.waveCount - 1
                ? $"damage = {pass.questWaves[index].playerDamageRatePercentageAverage:0.##}%"
                : $"win-rate = {pass.winRatePercentage:0.##}%";
            // The slots agree because the page and the buffer both take their enemies from
            // GetEnemies, which closes the gaps of empty slots in the same way.
            foreach (var (slot, enemy) in wave.Enemies.Index()) enemy.SetAdjustedEnemy(buffer.waves[index].GetEnemyAdjustment(slot));
        }
    }
}

/// <summary>One wave: its target, what was measured, and its enemies.</summary>
public sealed partial class AdjustedWaveContext : Context
{
    public AdjustedWaveContext(BPSimulationCommon common, QuestWaveModel wave, int number, int waveCount)
    {
        // The number counts from 1. The split matches QuestAdjustmentLogQuestBuffer.Step, which
        // steers by damage before the last wave and by win rate in it.
        Target = number < waveCount
            ? $"目標 player damage = {GetIdealDamagePercentage(number, waveCount):0.##}%"
            : $"目標 win-rate = {IDEAL_WIN_RATE}%";
        Enemies.AddRange(
            common.GetEnemies(wave).Select(enemy => new AdjustedEnemyContext(common.Rules, common.MonsterOf(enemy), enemy.level)));
    }

    [PropertyName] public partial string Target { get; set; } = "";
    [PropertyName] public partial string AdjustedTarget { get; set; } = "";
    [PropertyName] public partial Collection<AdjustedEnemyContext> Enemies { get; }
}

/// <summary>One enemy, as the tables have it and as it is proposed.</summary>
public sealed partial class AdjustedEnemyContext : Context
{
    readonly Rulebook rules;
    /// <summary>
    /// Keeps the level from the tables, to which each offset is added.
    /// </summary>
    readonly MonsterAndLevel original;

    public AdjustedEnemyContext(Rulebook rules, MonsterModel monster, int level)
    {
        this.rules = rules;
        original = new(monster, level);
        Name = monster.name;
        // Describe reads both rules and original, so this has to come after they are set.
        Original = $"id={monster.id}\n{Describe(level)}";
    }

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string Original { get; set; } = "";
    /// <summary>
    /// Empty until the first pass has been measured.
    /// </summary>
    [PropertyName] public partial string Adjusted { get; set; } = "";

    /// <summary>
    /// The offset is the sum of all moves so far, not the latest one: level 12 with an offset of -3
    /// shows level 9, whatever was shown before.
    /// </summary>
    public void SetAdjustedEnemy(int levelAdjustment) => Adjusted = Describe(original.Level + levelAdjustment);

    /// <summary>
    /// Adds the monster to a throwaway battle just to read the BP that it gets at this level. No
    /// EnemyParameterAdjust is passed, so the BP shown leaves out the one an enemy may have in the
    /// tables.
    /// </summary>
    string Describe(int level)
    {
        var scratch = new BattleContext(rules, new SeededChance(0));
        var unit = scratch.AddCharacter(
            BattleSide.Player, waveNo: 0, HeadlessBattle.FORMATION_ID, HeadlessBattle.FORMATION_INDEX, original.Monster, level, null);
        return $"level={level}\nbp={unit.OriginalParameter.Bp}";
    }
}
