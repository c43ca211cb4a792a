namespace Quillmoor.Protocol;

/// <summary>An answer that carries one page of monsters.</summary>
public abstract class MonsterPageResponse
{
    public UserMonsterModel[] userMonsters = [];
    public int currentPageNum;
    public int maxPageNum;
}

/// <summary>Asks to fetch every monster that the player owns.</summary>
public sealed class GetAllUserMonsterRequest : ApiRequest
{
    public ulong userId;
}

public sealed class GetAllUserMonsterResponse
{
    public UserMonsterModel[]? userMonsters; // null: unchanged
}

/// <summary>Asks to fetch one page of the player's monsters, filtered and sorted.</summary>
public sealed class UserMonsterListRequest : ApiRequest
{
    public int pageNum;
    public SortType sortType;
    public bool makeIsNewFalse;
    public bool isReverse;
    public string filterWords = "";
    public string elementType = "";
    public string rarity = "";
    public string castTime = "";
    public string isToken = "";
    public string isLock = "";
    public string skillEffectType = "";
    public int targetMonsterId;
    public string monsterType = "";
}

public sealed class UserMonsterListResponse : MonsterPageResponse;

/// <summary>Asks to count the player's monsters of one species.</summary>
public sealed class MonsterBoxDetailRequest : ApiRequest
{
    public int monsterId;
}

public sealed class MonsterBoxDetailResponse
{
    public int totalCount;
}

/// <summary>Asks to fetch the size of the monster box and the price of more room.</summary>
public sealed class MonsterBoxExpansionInfoRequest : ApiRequest;

public sealed class MonsterBoxExpansionInfoResponse : MonsterBoxExpansionInfoModel;

/// <summary>Asks to buy more room in the monster box.</summary>
public sealed class MonsterBoxExpansionRequest : AgreedRequest
{
    public int expansionCount;

    /// <summary>How many had been bought before.</summary>
    public int? nowExpansionCount;
}

public sealed class MonsterBoxExpansionResponse
{
    public UserModel? user;
    public UserMonsterBoxCountExpansionModel? userMonsterBoxCountExpansion;
    public ConsumedGemsModel consumedGem = new();
    public GemModel? afterUserGem;
}

/// <summary>Asks to lock a monster, or unlock it.</summary>
public sealed class MonsterChangeLockStatusRequest : ApiRequest
{
    public ulong userMonsterId;

    /// <summary>What the player wants. Null if the sender doesn't say, as an older build: then the lock turns over, however it stands.</summary>
    public bool? isLock;
}

public sealed class MonsterChangeLockStatusResponse
{
    public UserMonsterModel? userMonster;
}

/// <summary>Asks to change whether a monster may be sold.</summary>
public sealed class MonsterChangePermissionForSaleRequest : ApiRequest
{
    public ulong userMonsterId;
}

public sealed class MonsterChangePermissionForSaleResponse
{
    public UserMonsterModel userMonster = new();
}

/// <summary>Asks to turn a monster into gold.</summary>
public sealed class MonsterConvertMonsterRequest : ApiRequest
{
    public ulong UserMonsterId;
}

public sealed class MonsterConvertMonsterResponse
{
    public int Gold;
}
