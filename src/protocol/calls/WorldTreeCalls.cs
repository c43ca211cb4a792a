namespace Quillmoor.Protocol;

/// <summary>Asks to report the eggs hatched since the last report, and fetch new ones.</summary>
public sealed class WorldTreeUpdateStatusRequest : ApiRequest
{
    public int totalHatchedEggCount;
    public int[] hatchedUserEggIds = [];

    /// <summary>How many of the total are new. Another device may have added to it since this one last heard of it.</summary>
    public int newlyHatchedEggCount;
}

public sealed class WorldTreeUpdateStatusResponse
{
    public UserModel? user;
    public UserEggModel[] userEggs = [];
    public ChangedUserDataListModel? changedUserDataList;
    public MasterDataListModel masterDataList = new();
    public EggHatchResultModel[] hatchResults = [];
    public UserWorldTreeModel userWorldTree = new();
    public int[] resultHatchedUserEggIds = [];
    public bool isValidRequestForAddCount;
    public bool showBanAlertForAddCount;
}

/// <summary>Asks to list what the world tree's eggs can hold.</summary>
public sealed class WorldTreeGetMonsterSupplyDatasRequest : ApiRequest;

public sealed class WorldTreeGetMonsterSupplyDatasResponse
{
    public MonsterSupplyDataModel[] monsterSupplyDatas = [];
    public TokenMonsterSupplyDataModel[] tokenMonsterSupplyDatas = [];
    public MasterDataListModel masterDataList = new();
}

/// <summary>Asks to list the player's world trees.</summary>
public sealed class WorldTreeListRequest : ApiRequest;

public sealed class WorldTreeListResponse
{
    public UserWorldTreeModel[] UserWorldTrees = [];
}

/// <summary>Asks to make a world tree bear eggs.</summary>
[UnusedByGame]
public sealed class WorldTreeGiveBirthEggequest : ApiRequest
{
    public ulong userWorldTreeId;
    public int birthCount;
}

/// <summary>The answer to <see cref="WorldTreeGiveBirthEggequest"/>.</summary>
[UnusedByGame]
public sealed class WorldTreeGiveBirthEggResponse
{
    public UserWorldTreeModel userWorldTree = new();
    public UserEggModel[] userEggs = [];
    public EggModel[] eggs = [];
}
