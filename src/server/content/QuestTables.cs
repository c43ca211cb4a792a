namespace Quillmoor.Server;

/// <summary>Dungeons, their quests and the waves of enemies.</summary>
public sealed class QuestTables(TableFolder tables)
{
    public Catalog<Dungeon> Dungeons { get; } = tables.Read<Dungeon>("Dungeon", dungeon => dungeon.row.id);
    public Table<DungeonWarningModel> Warnings { get; } = tables.Read<DungeonWarningModel>("DungeonWarning");
    public Catalog<Quest> Quests { get; } = tables.Read<Quest>("Quest", quest => quest.row.id);
    public Table<Wave> Waves { get; } = tables.Read<Wave>("QuestWave");
    public Catalog<EnemyParameterAdjustModel> Adjusts { get; } =
        tables.Read<EnemyParameterAdjustModel>("EnemyParameterAdjust", row => row.id);
    public Table<TurnSkill> TurnSkills { get; } = tables.Read<TurnSkill>("QuestWaveTurnSkill");
    public Table<QuestSpecialDropModel> SpecialDrops { get; } = tables.Read<QuestSpecialDropModel>("QuestSpecialDrop");
    public Table<QuestMonsterSpecialDropModel> DropBonuses { get; } = tables.Read<QuestMonsterSpecialDropModel>("QuestMonsterSpecialDrop");

    /// <summary>The quests of the main dungeons, in the order in which they open.</summary>
    public IEnumerable<Quest> MainRoad => DungeonsOf(DungeonType.Main).SelectMany(dungeon => QuestsOf(dungeon.row.id));

    public bool EndsItsDungeon(Quest quest) => QuestsOf(quest.row.dungeonId).Last().row.id == quest.row.id;

    /// <summary>In the order in which they are shown and opened.</summary>
    public IEnumerable<Dungeon> DungeonsOf(DungeonType type) => Dungeons
        .Where(dungeon => dungeon.row.type == type)
        .OrderBy(dungeon => dungeon.row.Order);

    /// <summary>In the order in which they are shown and opened.</summary>
    public IEnumerable<Quest> QuestsOf(int dungeonId) => Quests
        .Where(quest => quest.row.dungeonId == dungeonId)
        .OrderBy(quest => quest.row.Order);

    /// <summary>The quest's place on its dungeon's list, as the list heads it: "Ember Peak 2".</summary>
    public (string Japanese, string English) PlaceOf(Quest quest)
    {
        var dungeon = Dungeons[quest.row.dungeonId].row;
        int number = QuestsOf(dungeon.id).TakeWhile(other => other != quest).Count() + 1;
        return ($"{dungeon.PlaceJP} {number}", $"{dungeon.PlaceEN} {number}");
    }

    /// <summary>All waves that the quest can bring, the rare ones too.</summary>
    public IEnumerable<Wave> WavesOf(int questId) => Waves.Where(wave => wave.questId == questId).OrderBy(wave => wave.waveNumber);

    /// <summary>The waves of one run, in which the rare wave of that id, if any, takes the place of the normal one.</summary>
    public WaveInfoModel[] WavesOfRun(int questId, int rareWaveId = 0) =>
    [
        .. WavesOf(questId)
            .Where(wave => !wave.IsRare || wave.Id == rareWaveId)
            .GroupBy(wave => wave.waveNumber, (_, rivals) => rivals.OrderBy(wave => wave.IsRare).Last().ToInfo(Adjusts)),
    ];

    public QuestWaveTurnSkillModel[] TurnSkillsOf(int questId) =>
    [
        .. from entry in TurnSkills.Index()
           let skill = entry.Item
           where skill.questId == questId
           select new QuestWaveTurnSkillModel
           {
               id = entry.Index + 1,
               questWaveId = Wave.IdOf(questId, skill.waveNumber, rare: false),
               enemyId = skill.enemyId,
               turn = skill.turn,
               skillId = skill.skillId,
           },
    ];
}

/// <summary>A line of Dungeon.csv.</summary>
public sealed class Dungeon
{
    [Inline] public DungeonModel row = new();
    public Reward[] completeRewards = [];

    /// <summary>What the guide writes with the first of those rewards.</summary>
    public string letterJP = "";
    public string letterEN = "";

    /// <summary>The hour slots of each day in which its quests cost a third less.</summary>
    public string bonusHours = "";

    public bool IsListed(DateTime now) => !(WireTime.Parse(row.eventEndAt) <= now);

    public Period Dates => Period.Of(row.openAt, row.closeAt);

    public bool IsOpen(DateTime now) => IsListed(now) && Dates.HasBegunAndNotEnded(now);

    /// <summary>A damage challenge stays listed for a while after it has closed, to show its results.</summary>
    public int DamageRankingStatus(DateTime now) =>
        row.IsDamageChallenge && WireTime.Parse(row.closeAt) <= now ? DungeonModel.ChallengeEnded : row.damageRankingStatus;

    /// <summary>The bonus hours hold as long as the dungeon is open; where that has no bound, a day from now stands in.</summary>
    public DungeonBonusTimeModel? BonusTimeOf(QuestModel quest, DateTime now) => bonusHours == "" ? null : new()
    {
        id = quest.id,
        dungeonId = row.id,
        needEnergy = quest.needEnergy - quest.needEnergy / 3,
        eventPeriodsIds = bonusHours,
        startAt = row.openAt != "" ? row.openAt : WireTime.Format(now.AddDays(-1)),
        endAt = row.closeAt != "" ? WireTime.LastSecondBefore(row.closeAt) : WireTime.Format(now.AddDays(1)),
    };
}

/// <summary>A line of Quest.csv.</summary>
public sealed class Quest
{
    [Inline] public QuestModel row = new();
    public Drop[] clearRewards = [];
    public Drop[] firstClearRewards = [];

    public Period Dates => Period.Of(row.startAt, row.endAt);

    public bool IsDamageChallenge => row.IsDamageChallenge;
}

/// <summary>A line of QuestWaveTurnSkill.csv; the enemy is named by its slot, 1 to 5.</summary>
public sealed class TurnSkill
{
    public int questId;
    public int waveNumber;
    public int enemyId;
    public int turn;
    public int skillId;
}
