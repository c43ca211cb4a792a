namespace Quillmoor.Protocol;

/// <summary>Asks to grant gold.</summary>
public sealed class DebugAddGoldRequest : ApiRequest
{
    public int amount;
}

public sealed class DebugAddGoldResponse;

/// <summary>Asks to grant gems.</summary>
public sealed class DebugAddGemRequest : ApiRequest
{
    public int amount;
}

public sealed class DebugAddGemResponse;

/// <summary>Asks to grant items.</summary>
public sealed class DebugAddItemRequest : ApiRequest
{
    public int itemId;
    public int amount;
}

public sealed class DebugAddItemResponse;

/// <summary>Asks to grant evolution items.</summary>
public sealed class DebugAddItemEvolutionRequest : ApiRequest
{
    public int evolutionItemId;
    public int amount;
    public bool isRanking;
}

/// <summary>The answer to <see cref="DebugAddItemEvolutionRequest"/>.</summary>
public sealed class DebugAddEvolutionItemResponse
{
    public UserEvolutionItemModel? userEvolutionItem;
}

/// <summary>Asks to grant gacha tickets.</summary>
public sealed class DebugAddGachaTicketItemRequest : ApiRequest
{
    public int gachaTicketItemId;
    public int amount;
}

public sealed class DebugAddGachaTicketItemResponse
{
    public UserGachaTicketItemModel userGachaTicketItem = new();
}

/// <summary>Asks to grant monsters of one species.</summary>
public sealed class DebugAddMonsterRequest : ApiRequest
{
    public int monsterId;
    public int level;
    public int amount;
}

public sealed class DebugAddMonsterResponse
{
    public UserMonsterModel userMonster = new();
}

/// <summary>Asks to grant monsters of any species.</summary>
public sealed class DebugMonsterAddMonsterRequest : ApiRequest
{
    public int amount;
}

public sealed class DebugMonsterAddMonsterResponse
{
    public UserMonsterModel[] userMonsters = [];
}

/// <summary>Asks to grant a star.</summary>
public sealed class DebugAddStarRequest : ApiRequest
{
    public int starEvolutionMonsterId;
}

public sealed class DebugAddStarResponse
{
    public UserStarModel? userStarEvolutionMonster;
}

/// <summary>Asks to grant eggs.</summary>
public sealed class DebugEggAddEggRequest : ApiRequest
{
    public int amount;
}

public sealed class DebugEggAddEggResponse
{
    public UserEggModel[] userEggs = [];
}

/// <summary>Asks to refill the quest energy.</summary>
public sealed class DebugRecoverEnergyRequest : ApiRequest;

public sealed class DebugRecoverEnergyResponse;

/// <summary>Asks to refill the energy for ranked matches.</summary>
public sealed class DebugRecoverPvpEnergyRequest : ApiRequest;

public sealed class DebugRecoverPvpEnergyResponse;

/// <summary>Asks to open every quest.</summary>
public sealed class DebugUnlockQuestsRequest : ApiRequest;

public sealed class DebugUnlockQuestsResponse;

/// <summary>Asks to fetch every quest with its waves and enemies.</summary>
public sealed class DebugGetAllMasterBattleRequest : ApiRequest;

public sealed class DebugGetAllMasterBattleResponse
{
    public EggModel[] eggs = [];
    public DungeonModel[] dungeons = [];
    public QuestModel[] quests = [];
    public QuestWaveModel[] questWaves = [];
    public EnemyModel[] enemies = [];
    public EnemyParameterAdjustModel[] enemyParameterAdjusts = [];
}
