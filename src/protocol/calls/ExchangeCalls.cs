namespace Quillmoor.Protocol;

/// <summary>Asks to list the offers of the exchange.</summary>
public sealed class ExchangeListRequest : ApiRequest;

public sealed class ExchangeListResponse
{
    public ExchangeListModel[] exchangeList = [];
}

/// <summary>Asks to make an exchange.</summary>
public sealed class ExchangeExecuteRequest : AgreedRequest
{
    public int exchangeId;
    public ulong[] materialUserMonsterIds = [];
}

public sealed class ExchangeExecuteResponse
{
    public UserModel? user;
    public MonsterModel[] monsters = [];
    public ItemModel[] items = [];
    public ChangedUserDataListModel? changedUserDataList;
}

/// <summary>Asks to fetch one page of the monsters that an offer would take.</summary>
public sealed class ExchangeMaterialMonsterListRequest : ApiRequest
{
    public int exchangeId;
    public int pageNum;
    public SortType sortType;
    public bool makeIsNewFalse;
    public bool isReverse;
    public string elementType = "";
    public string rarity = "";
    public string castTime = "";
    public string isToken = "";
    public string isLock = "";
    public string skillEffectType = "";
}

public sealed class ExchangeMaterialMonsterListResponse : MonsterPageResponse;
