namespace Quillmoor.Protocol;

/// <summary>Asks to list the open dungeons of one tab.</summary>
public sealed class DungeonActiveListRequest : ApiRequest
{
    public DungeonType type;
}

public sealed class DungeonActiveListResponse
{
    public DungeonModel[] dungeons = [];
    public UserDungeonModel[] userDungeons = [];
    public EvolutionItemRankingListModel[] evolutionItemRankings = [];
    public DungeonEvolutionItemRankingModel[] dungeonEvolutionItemRanking = [];
    public DamageRankingListModel[] activeQuestDamageRankings = [];
}

/// <summary>Asks to note that the player has read a dungeon's warning.</summary>
public sealed class DungeonReadWarningRequest : ApiRequest
{
    public int dungeonId;
}

public sealed class DungeonReadWarningResponse
{
    public UserDungeonModel[] userDungeons = [];
}

/// <summary>Asks to list a dungeon's quests.</summary>
public sealed class QuestListRequest : ApiRequest
{
    public int dungeonId;
}

public sealed class QuestListResponse
{
    public UserQuestModel[] userQuests = [];
    public QuestModel[] quests = [];
}

/// <summary>Asks to fetch a quest's waves, enemies and rewards.</summary>
public sealed class QuestShowDetailRequest : ApiRequest
{
    public int questId;
}

public sealed class QuestShowDetailResponse
{
    public QuestModel? quest;
    public UserQuestModel userQuest = new();
    public QuestWaveModel[] questWaves = [];
    public EnemyModel[] enemies = [];
    public RewardItemModel[] clearRewards = [];
    public RewardItemModel[] normalClearRewards = [];
    public RewardItemModel[] firstClearRewards = [];
    public MasterDataListModel masterDataList = new();
    public TokenMonsterSupplyDataModel[] tokenMonsterSupplyDatas = [];
    public LimitedMonsterSupplyDataModel? limitedMonsterSupplyData;
    public EventMonsterModel[] eventMonsters = [];
    public SkillModel[] partySkills = [];
    public QuestSpecialDropModel[] questSpecialDrops = [];
    public QuestMonsterSpecialDropModel[]? questMonsterSpecialDrops; // null: unchanged
    public EvolutionItemRankingListModel? evolutionItemRankings;
    public DungeonBonusTimeModel? dungeonBonusTime;
    public QuestWaveTurnSkillModel[] questWaveTurnSkills = [];
    public DamageRankingListModel? activeQuestDamageRankings;
}
