/*
 * Runs the battle simulators through their developer pages and checks the logs they write against
 * a count made independently. Open starts the game and subscribes to the simulator's Fought event,
 * so each battle is added to the shared list as a Seen. Run then fills in the form and waits for
 * the result, and Logs reads the written files back. The tests cut the list into runs of twenty
 * battles and pair them with the log entries by position, so the order of battles and of entries
 * must agree.
 */
using System.Text.Json;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>Each simulation runs on the samples, while the test keeps its own count of the battles.</summary>
public class SimulationTests
{
    /// <summary>
    /// Typed into the form by Run and also used as the chunk size, so that entry i of a log belongs
    /// to battles 20i to 20i + 19.
    /// </summary>
    const int Battles = 20;

    readonly List<Seen> seen = [];

    [Fact]
    public void The_battle_power_log_tells_of_each_pair_in_the_order_of_the_files()
    {
        using var game = Open<BPSimulation, BPSimulationContext>("battle-power");
        Run(game, "Simulate");

        var log = Logs<SimulationLog>("2*").Single();
        // Flattened player by player: 0 to 2 belong to the party of 900 and 3 to 5 to that of
        // 3000, each against one, two and three waves.
        var results = log.players.SelectMany(player => player.results).ToList();
        Assert.Equal([900, 3000], log.players.Select(player => player.playerBp));
        Assert.Equal([1, 2, 3, 1, 2, 3], results.Select(result => result.waves.Count));
        Assert.Equal(results.Count * Battles, seen.Count);
        foreach (var (result, battles) in results.Zip(seen.Chunk(Battles)))
        {
            Assert.Equal(WinRate(battles), result.winRatePercentage, 0.01);
            Assert.Equal(battles.Average(battle => battle.TeamTurns), result.endTurnAverage, 0.01);
            // Here the percentage is taken for each battle and then averaged. With 50 of 100 HP
            // left in one battle and 300 of 300 in another, the damage is 25.
            Assert.Equal(100 - battles.Average(battle => 100.0 * battle.Hp / battle.MaxHp), result.playerDamageAverage, 0.01);
        }

        // The weak party never sees the third of the strong waves, and the strong one never loses to the weakest.
        Assert.Equal((0, 100), (results[2].winRatePercentage, results[2].waves[2].playerDamageAverage));
        Assert.Equal(100, results[3].winRatePercentage);
    }

    [Fact]
    public void The_quest_logs_tell_of_each_quest_for_each_party()
    {
        using var game = Open<QuestSimulation, QuestSimulationContext>("quests");
        game.Do("tap Dungeon", "press select-all", "type \"3\"");
        Run(game, "Simulate");

        // One file gathers all the logs and the others hold one each. They are compared as JSON
        // text, so each field counts, and in the order of the file names.
        var all = Logs<QuestSimulationLogs>("quest_all_*").Single();
        Assert.Equal(all.logs.Select(WireJson.Write), Logs<QuestSimulationLog>("quest_2*").Select(WireJson.Write));
        var quests = all.logs.SelectMany(log => log.dungeons.Single().quests).ToList();
        // The factor 2 stands for the two parties, each of which fights every quest of dungeon 3.
        Assert.Equal(game.Server.Content.Quests.QuestsOf(3).Count() * 2 * Battles, seen.Count);
        foreach (var (quest, battles) in quests.Zip(seen.Chunk(Battles)))
        {
            AssertTellsOf(battles, quest);
            Assert.Equal(game.Server.Content.Quests.WavesOfRun(quest.questId).Sum(wave => wave.enemies.Length), quest.enemyMonsterCount);
        }
        Assert.Contains(quests, quest => quest.skillCountAverageAtBossWaveWhenWin > 0);
        // No party may field the same monster twice, in any battle.
        Assert.All(seen, battle => Assert.Equal(battle.Species.Distinct(), battle.Species));
    }

    [Fact]
    public void The_adjustment_ends_and_logs_its_last_pass()
    {
        using var game = Open<QuestAdjustment, QuestAdjustmentContext>("enemy-levels");
        Run(game, "Adjust");

        var log = Logs<QuestAdjustmentLog>("quest_adjustment_*").Single();
        int passes = seen.Count / Battles;
        // Enemies are paired by position, and the distances between their old and new levels are
        // added up.
        int moved = log.questAdjustmentLogQuest.waves
            .SelectMany(wave => wave.originalEnemies.Zip(wave.adjustedEnemies))
            .Sum(enemy => Math.Abs(enemy.First.level - enemy.Second.level));
        // The log describes only the final pass, so only the last twenty battles may be compared
        // with it.
        AssertTellsOf([.. seen.TakeLast(Battles)], log.questSimulationLogQuest);
        Assert.InRange(passes, 1, QuestAdjustment.MostPasses);
        // A pass moves at most one level in total, and a second pass is only run after a move.
        // With 100 battles there were 5 passes, so 1 to 5 levels may have moved; after a single
        // pass 0 or 1.
        Assert.InRange(moved, passes > 1 ? 1 : 0, passes);
        Assert.Equal(-1, log.questSimulationLogQuest.skillCountAverageAtBossWaveWhenWin);
    }

    [Theory]
    [InlineData(null, "Simulation_Player.csv(1): the file is missing")]
    [InlineData("bp,monsterCount,remark\n900,3,fine\nmany,3,", "Simulation_Player.csv(3): bp")]
    [InlineData("bp,monsterCount\n900", "Simulation_Player.csv(2)")]
    [InlineData("bp,monsterCount\n900,-1", "Simulation_Player.csv(2)")]
    public void A_broken_input_file_is_named_with_its_line(string? players, string mistake)
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        string folder = Directory.CreateDirectory(Path.Combine(Stage.Current.Platform.Folders.Data, "inputs")).FullName;
        // The enemy file is valid, so the only mistake lies in the file of the players.
        File.WriteAllText(Path.Combine(folder, "Simulation_Enemy.csv"), "waveCount\n1");
        if (players is not null) File.WriteAllText(Path.Combine(folder, "Simulation_Player.csv"), players);
        Stage.Provide(GameSettings.Current with { SimulationFolder = folder });

        var common = new BPSimulationCommon();
        string told = "";
        game.Await("the files", common.Load(reason => told = reason));

        Assert.StartsWith(mistake, told);
        Assert.False(common.IS_LOADED);
    }

    static void AssertTellsOf(Seen[] battles, QuestSimulationLogQuest quest)
    {
        Assert.Equal(WinRate(battles), quest.winRatePercentage, 0.01);
        Assert.Equal(WinRate(battles), quest.questWaves[^1].winRatePercentage, 0.01);
        Assert.Equal(battles.Average(battle => battle.TeamTurns), quest.endTurnAverage, 0.01);
        // Unlike the battle power log, this one divides the sums over all battles. The same 50 of
        // 100 and 300 of 300 HP give 100 - 100 * 350 / 400 = 12.5 here.
        double damage = 100 - 100.0 * battles.Sum(battle => battle.Hp) / battles.Sum(battle => battle.MaxHp);
        Assert.Equal(damage, quest.playerDamageRatePercentageAverage, 0.01);
    }

    /// <summary>
    /// The factor 100.0 keeps the division from being cut to whole numbers: 13 wins in 20 give 65.
    /// The array must not be empty.
    /// </summary>
    static double WinRate(Seen[] battles) => 100.0 * battles.Count(battle => battle.IsWon) / battles.Length;

    static void Run(TestGame game, string button) => game.Do(
        "tap Battles", "press select-all", $"type \"{Battles}\"", $"tap {button}", "wait 5m for #DEV_WRITTEN", "wait until Stop is gone");

    /// <summary>
    /// Sorted by name so that the files can be matched by position. The log types hold public
    /// fields, which the serializer skips unless IncludeFields is set.
    /// </summary>
    static IEnumerable<T> Logs<T>(string pattern) =>
        from file in Directory.GetFiles(Path.Combine(Stage.Current.Platform.Folders.Data, "simulations"), pattern).Order()
        select JsonSerializer.Deserialize<T>(File.ReadAllText(file), new JsonSerializerOptions { IncludeFields = true });

    TestGame Open<TSimulator, TContext>(string page) where TSimulator : Simulator<TContext> where TContext : SimulatorContext, new()
    {
        var game = new TestGame(new PlaySetup { Account = Account.Veteran, IsForDevelopers = true, Page = page });
        // The subscription must come before Run, or the first battles would be missing from the
        // count.
        Assert.IsType<TSimulator>(Scenes.FindActive<TSimulator>()).Fought += battle => seen.Add(new(battle.Context));
        return game;
    }

    /// <summary>
    /// The result and the turns are fixed when the battle is recorded, but HP and species are read
    /// from the kept units on each use. Those units must therefore stay as the battle left them.
    /// </summary>
    sealed class Seen(BattleContext field)
    {
        readonly BattleCharacter[] party = [.. field.GetFriendCharacters(BattleSide.Player)];

        /// <summary>
        /// A battle that stops with both sides standing is not a win.
        /// </summary>
        public bool IsWon { get; } = field.HasSurvivor(BattleSide.Player) && !field.HasSurvivor(BattleSide.Enemy);
        public int TeamTurns { get; } = field.TeamTurn;
        public int Hp => party.Where(unit => !unit.IsDead).Sum(unit => unit.Hp);
        public int MaxHp => party.Sum(unit => unit.MaxHp);
        public IEnumerable<int> Species => party.Select(unit => unit.MonsterModel.id);
    }
}
