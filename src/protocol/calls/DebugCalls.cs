namespace Quillmoor.Protocol;

/// <summary>Asks to grant gold.</summary>
public sealed class DebugAddGoldRequest : ApiRequest
{
    public int amount;
}

/// <summary>The answer to <see cref="DebugAddGoldRequest"/>.</summary>
public sealed class DebugAddGoldResponse;

/// <summary>Asks to grant gems.</summary>
public sealed class DebugAddGemRequest : ApiRequest
{
    public int amount;
}

/// <summary>The answer to <see cref="DebugAddGemRequest"/>.</summary>
public sealed class DebugAddGemResponse;

/// <summary>Asks to grant items.</summary>
public sealed class DebugAddItemRequest : ApiRequest
{
    public int itemId;
    public int amount;
}

/// <summary>The answer to <see cref="DebugAddItemRequest"/>.</summary>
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

/// <summary>The answer to <see cref="DebugAddGachaTicketItemRequest"/>.</summary>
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

/// <summary>The answer to <see cref="DebugAddMonsterRequest"/>.</summary>
public sealed class DebugAddMonsterResponse
{
    public UserMonsterModel userMonster = new();
}

/// <summary>Asks to grant monsters of any species.</summary>
public sealed class DebugMonsterAddMonsterRequest : ApiRequest
{
    public int amount;
}

/// <summary>The answer to <see cref="DebugMonsterAddMonsterRequest"/>.</summary>
public sealed class DebugMonsterAddMonsterResponse
{
    public UserMonsterModel[] userMonsters = [];
}

/// <summary>Asks to grant a star.</summary>
public sealed class DebugAddStarRequest : ApiRequest
{
    public int starEvolutionMonsterId;
}

/// <summary>The answer to <see cref="DebugAddStarRequest"/>.</summary>
public sealed class DebugAddStarResponse
{
    public UserStarModel? userStarEvolutionMonster;
}

/// <summary>Asks to grant eggs.</summary>
public sealed class DebugEggAddEggRequest : ApiRequest
{
    public int amount;
}

/// <summary>The answer to <see cref="DebugEggAddEggRequest"/>.</summary>
public sealed class DebugEggAddEggResponse
{
    public UserEggModel[] userEggs = [];
}

/// <summary>Asks to refill the quest energy.</summary>
public sealed class DebugRecoverEnergyRequest : ApiRequest;

/// <summary>The answer to <see cref="DebugRecoverEnergyRequest"/>.</summary>
public sealed class DebugRecoverEnergyResponse;

/// <summary>Asks to refill the energy for ranked matches.</summary>
public sealed class DebugRecoverPvpEnergyRequest : ApiRequest;

/// <summary>The answer to <see cref="DebugRecoverPvpEnergyRequest"/>.</summary>
public sealed class DebugRecoverPvpEnergyResponse;

/// <summary>Asks to open every quest.</summary>
public sealed class DebugUnlockQuestsRequest : ApiRequest;

/// <summary>The answer to <see cref="DebugUnlockQuestsRequest"/>.</summary>
public sealed class DebugUnlockQuestsResponse;

/// <summary>Asks to fetch every quest with its waves and enemies.</summary>
public sealed class DebugGetAllMasterBattleRequest : ApiRequest;

/// <summary>The answer to <see cref="DebugGetAllMasterBattleRequest"/>.</summary>
public sealed class DebugGetAllMasterBattleResponse
{
    public EggModel[] eggs = [];
    public DungeonModel[] dungeons = [];
    public QuestModel[] quests = [];
    public QuestWaveModel[] questWaves = [];
    public EnemyModel[] enemies = [];
    public EnemyParameterAdjustModel[] enemyParameterAdjusts = [];
}
