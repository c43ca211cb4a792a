/*
 * Simulates a whole dungeon when the button is pressed. For each line of the player file, every
 * quest is fought BATTLE_TRY_COUNT times by parties that take their size from the line but their
 * power from the quest. Repeat spreads the battles over frames, and the trial then sums them up
 * into the log of that line. Each line gets its own file, and a last one holds them all.
 */
namespace Quillmoor.Screens;

/// <summary>Measures each quest of a dungeon with parties of its recommended power, once for each line of the player file.</summary>
public sealed class QuestSimulation : Simulator<QuestSimulationContext>
{
    const int UsualDungeonId = 10;

    public int BATTLE_TRY_COUNT { get; private set; }

    public void OnClickSimulate()
    {
        Log.Info("quest simulation");
        // Every party size in the file must pass before anything starts. All is true for a file
        // without lines, which then gives an empty log.
        if (!TryReadBattleCount(out int count) || !Common.SimulationPlayers.All(player => CanDrawParty(player.monsterCount))) return;
        BATTLE_TRY_COUNT = count;
        if (FindDungeon(Page.DungeonId) is { } dungeon) Run(Simulate(dungeon));
        else Fail(Texts.Format("DEV_NO_DUNGEON", Page.DungeonId));
    }

    protected override void OnLoaded()
    {
        // Falls back to the first dungeon, and with no dungeons to the usual id, which the click
        // then reports as not found.
        Page.DungeonId = (FindDungeon(UsualDungeonId) ?? Common.Dungeons.FirstOrDefault())?.id ?? UsualDungeonId;
        Page.SelectSimulate = OnClickSimulate;
    }

    DungeonModel? FindDungeon(int id) => Array.Find(Common.Dungeons, dungeon => dungeon.id == id);

    IEnumerator Simulate(DungeonModel dungeon)
    {
        var all = new QuestSimulationLogs();
        var players = Common.SimulationPlayers;
        var quests = Common.GetQuests(dungeon);
        foreach (var (playersDone, player) in players.Index())
        {
            var log = new QuestSimulationLog
            {
                battleCount = BATTLE_TRY_COUNT,
                playerBp = player.bp,
                playerMonsterCount = player.monsterCount,
            };
            var results = log.AddDungeon(dungeon.id, dungeon.nameJP);
            all.logs.Add(log);
            foreach (var quest in quests)
            {
                var trial = new QuestTrial(Common, quest) { CountsSkills = true };
                // Max avoids a division by zero for an empty party. The remainder is dropped: 1003
                // for five gives 200 each.
                int bpOfEach = quest.recommendedBp / Math.Max(1, player.monsterCount);
                // The count of finished quests in results drives the progress. With two players
                // and four quests, halfway through the first player's second quest is 1.5 / 4 / 2
                // = 18.75%.
                yield return Repeat(
                    BATTLE_TRY_COUNT,
                    QuestTrial.BattlesInAFrame,
                    () => trial.Fight(player.monsterCount, bpOfEach),
                    share => Page.ShowPercentage((playersDone + (results.quests.Count + share) / quests.Length) / players.Count * 100));
                trial.Summarise(results);
            }
            WriteLog("quest_", log);
        }
        WriteLog("quest_all_", all);
    }
}

/// <summary>The controls of the quest simulation.</summary>
public sealed partial class QuestSimulationContext : SimulatorContext
{
    [EventMethod] public Action? SelectSimulate;

    [PropertyName] public partial int DungeonId { get; set; }
}
