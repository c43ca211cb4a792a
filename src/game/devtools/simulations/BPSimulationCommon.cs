/*
 * Gathers what the simulations need before any battle is fought. Load is a coroutine: it reads
 * both CSV files, then requests the common tables and after them the battle tables, and sets
 * IS_LOADED only when each step has succeeded. The two Take methods store the answers in the array
 * properties, which stay empty until then. The lookups below search those arrays afresh on each
 * call, so they find nothing before Load has run.
 */
using System.Diagnostics.CodeAnalysis;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What all simulations work from: the two input files, and the server's tables.</summary>
public sealed class BPSimulationCommon
{
    public const string SIMULATION_PLAYER_CSV = "Simulation_Player", SIMULATION_ENEMY_CSV = "Simulation_Enemy";
    public const float IDEAL_WIN_RATE = 80;

    /// <summary>
    /// In percent, and reached at the last wave only. GetIdealDamagePercentage weights each wave by
    /// its number: of three waves, the first gives 1/6 of 25 = 4.17, the second 3/6 = 12.5 and the
    /// third 6/6 = 25.
    /// </summary>
    const float IdealDamageAtTheEnd = 25;
    const int LeastCandidateRarity = 5;

    // Monsters that are only there to be fed to others, and the variants of a species.
    static readonly string[] NoCandidates = ["カッパ", "カッパッパ", "シルバッパ", "ゴルドッパ", "R.", "S."];

    /// <summary>
    /// Worked out anew at each access. A null SimulationFolder falls back to content/simulations,
    /// and a rooted one replaces the read-only folder altogether, since Path.Combine drops whatever
    /// stands before a rooted part.
    /// </summary>
    public static string SIMULATION_SETTING_CSV_DIR => Path.Combine(
        Stage.Current.Platform.Folders.ReadOnly, GameSettings.Current.SimulationFolder ?? Path.Combine("content", "simulations"));

    /// <summary>
    /// Set in the last branch of Load, after the files, the account, both requests and the monster
    /// check have passed.
    /// </summary>
    public bool IS_LOADED { get; private set; }
    public IReadOnlyList<string> BPTypeDescriptions { get; } = DescribeBPTypes();
    public IReadOnlyList<SimulationPlayerCSVData> SimulationPlayers { get; private set; } = [];
    public IReadOnlyList<SimulationEnemyCSVData> SimulationEnemys { get; private set; } = [];
    public MonsterModel[] Monsters { get; private set; } = [];
    public SkillModel[] Skills { get; private set; } = [];
    public EffectModel[] Effects { get; private set; } = [];
    public DungeonModel[] Dungeons { get; private set; } = [];
    public QuestModel[] Quests { get; private set; } = [];
    public QuestWaveModel[] QuestWaves { get; private set; } = [];
    public EnemyModel[] Enemies { get; private set; } = [];
    public EnemyParameterAdjustModel[] EnemyParameterAdjusts { get; private set; } = [];

    /// <summary>Shared by all battles, which saves reading the skills again for each.</summary>
    public Rulebook Rules { get; } = new(Master, Log.Warning);

    /// <summary>The rare monsters that a quest's parties are drawn from.</summary>
    public MonsterModel[] Candidates { get; private set; } = [];

    public static string[] DescribeBPTypes()
    {
        string[] descriptions = ["BP = H + A + D + MA + MD + S"];
        // Each BPType value needs one description. A mismatch is only logged, and the list is
        // returned as it is.
        if (descriptions.Length != Enum.GetNames<BPType>().Length) Log.Error("BP is invalid");
        return descriptions;
    }

    /// <summary>The share of its HP that a party should have lost after a wave, counted from 1.</summary>
    public static float GetIdealDamagePercentage(int currentWave, int waveCount) =>
        (float)Enumerable.Range(1, currentWave).Sum() / Enumerable.Range(1, waveCount).Sum() * IdealDamageAtTheEnd;

    /// <param name="fail">Is told why <see cref="IS_LOADED"/> stays false.</param>
    public IEnumerator Load(Action<string> fail)
    {
        // The files come first, so that mistake is already set when the account is looked at. If
        // it is null in the branch below, the files were fine and the missing account is the
        // reason.
        if (!TryReadFiles(out string? mistake) || !DeveloperTools.HasAccount)
        {
            fail(mistake ?? Texts.Get("DEV_NO_ACCOUNT"));
            yield break;
        }

        var common = new GetCommonTableApi();
        var battle = new DebugGetAllMasterBattleApi();
        // The requests run one after the other, and the second is sent only if the first has
        // succeeded.
        yield return common.SendRequest(answer => Take(answer.commonTables));
        if (common.Succeeded) yield return battle.SendRequest(Take);
        // One message serves both requests, which relies on Succeeded being false for a request
        // that was never sent. The check after it needs the Enemies that the second Take has
        // stored, and names only the first enemy whose monster Master lacks.
        if (!battle.Succeeded) fail(Texts.Get("DEV_NO_TABLES"));
        else if (Array.Find(Enemies, enemy => Master.GetMonster(enemy.monsterId) is null) is { } unknown)
            fail(Texts.Format("DEV_NO_MONSTER", unknown.monsterId));
        else IS_LOADED = true;
    }

    /// <summary>
    /// QuestAdjustment picks a quest by its position here, so the order matters. OrderBy is stable:
    /// quests with an equal Order stay as the table has them.
    /// </summary>
    public QuestModel[] GetQuests(DungeonModel dungeon) =>
        [.. Quests.Where(quest => quest.dungeonId == dungeon.id).OrderBy(quest => quest.Order)];

    /// <summary>Without the rare ones: those take the place of a wave, and are not fought as well.</summary>
    public QuestWaveModel[] GetWaves(QuestModel quest) =>
        Array.FindAll(QuestWaves, wave => wave.questId == quest.id && wave.waveType != QuestWaveType.Rare);

    public EnemyModel? FindEnemy(int id) => Array.Find(Enemies, enemy => enemy.id == id);

    /// <summary>An empty slot is left out, so the enemies behind it move up.</summary>
    public List<EnemyModel> GetEnemies(QuestWaveModel wave) => [.. wave.EnemyIds.Select(FindEnemy).OfType<EnemyModel>()];

    /// <summary>
    /// Throws if no monster matches, unlike FindEnemy and AdjustOf, which give null.
    /// </summary>
    public MonsterModel MonsterOf(EnemyModel enemy) => Monsters.First(monster => monster.id == enemy.monsterId);

    public EnemyParameterAdjustModel? AdjustOf(EnemyModel enemy) =>
        Array.Find(EnemyParameterAdjusts, adjust => adjust.id == enemy.enemyParameterAdjustId);

    /// <summary>
    /// True exactly when mistake is null. Only table, IO and access errors become a mistake; other
    /// exceptions pass through to the caller.
    /// </summary>
    bool TryReadFiles([NotNullWhen(false)] out string? mistake)
    {
        try
        {
            var folder = new TableFolder(SIMULATION_SETTING_CSV_DIR) { IgnoresUnknownColumns = true };
            var players = folder.Read<SimulationPlayerCSVData>(SIMULATION_PLAYER_CSV);
            var enemies = folder.Read<SimulationEnemyCSVData>(SIMULATION_ENEMY_CSV);
            foreach (var player in players) InsistOnParty(players, player, player.monsterCount);
            foreach (var enemy in enemies)
            {
                // Must come before the loop, which trusts waveCount as its bound. With a waveCount
                // of 2, waves 0 and 1 are checked and a third wave's column is left unread.
                if (!Enum.IsDefined((WaveCountType)enemy.waveCount)) throw enemies.Mistake(enemy, "waveCount must be 1, 2 or 3.");
                for (int wave = 0; wave < enemy.waveCount; wave++) InsistOnParty(enemies, enemy, enemy.GetMonsterCountWave(wave));
            }

            // Assigned only after every row of both files has passed, so a mistake in either
            // leaves both lists as they were.
            SimulationPlayers = players;
            SimulationEnemys = enemies;
            mistake = null;
        }
        catch (Exception trouble) when (trouble is TableException or IOException or UnauthorizedAccessException)
        {
            mistake = $"{trouble.Message} ({SIMULATION_SETTING_CSV_DIR})";
        }
        return mistake is null;
    }

    static void InsistOnParty<TRow>(Table<TRow> table, TRow row, int monsterCount) where TRow : class
    {
        // Zero is let through: PairTrial then draws an empty party, never reaches its division by
        // monsterCount, and reports a damage of 0.
        if (monsterCount is < 0 or > (int)MonsterCountType.FIVE) throw table.Mistake(row, $"no party has {monsterCount} monsters.");
    }

    void Take(CommonTableDatas tables)
    {
        Monsters = tables.Monsters;
        Skills = tables.Skills;
        Effects = tables.Effects;
        // Filters the Monsters stored just above, so it must follow them. A rarity of 4 is out,
        // and so is a rarity of 5 with one of the parts anywhere in its name, not just at the
        // start.
        Candidates = Array.FindAll(Monsters, monster =>
            monster.rarity >= LeastCandidateRarity && !NoCandidates.Any(part => monster.name.Contains(part, StringComparison.Ordinal)));
    }

    void Take(DebugGetAllMasterBattleResponse tables)
    {
        Dungeons = tables.dungeons;
        Quests = tables.quests;
        QuestWaves = tables.questWaves;
        Enemies = tables.enemies;
        EnemyParameterAdjusts = tables.enemyParameterAdjusts;
        // An empty table matches no pattern here and logs nothing.
        if (Dungeons is [var first, ..]) Log.Info(first.name);
    }
}
