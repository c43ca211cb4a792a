namespace Quillmoor.Protocol;

/// <summary>Asks to fetch one page of the player's eggs.</summary>
public sealed class UserEggListRequest : ApiRequest
{
    public int pageNum;
}

public sealed class UserEggListResponse
{
    public EggModel[] eggs = [];
    public UserEggModel[] userEggs = [];
    public UserEggModel[] incubatingUserEggs = [];
    public int currentPageNum;
    public int maxPageNum;
}

/// <summary>Asks to put an egg into an incubator.</summary>
[UnusedByGame]
public sealed class EggStartIncubateRequest : ApiRequest
{
    public ulong userEggId;
    public ulong userMonsterIncubatorId;
}

[UnusedByGame]
public sealed class EggStartIncubateResponse
{
    public UserEggModel userEgg = new();
    public UserMonsterIncubator userMonsterIncubator = new();
}

/// <summary>Asks to hatch the egg in an incubator.</summary>
public sealed class EggIncubateRequest : ApiRequest
{
    public ulong userMonsterIncubatorId;
}

public sealed class EggIncubateResponse
{
    public UserMonsterModel userMonster = new();
    public MonsterModel monster = new();
    public UserMonsterIncubator userMonsterIncubatorId = new();
}

/// <summary>Asks to list the player's incubators.</summary>
[UnusedByGame]
public sealed class EggGetMonsterIncubatorStatusRequest : ApiRequest;

[UnusedByGame]
public sealed class EggGetMonsterIncubatorStatusResponse
{
    public UserMonsterIncubator[] userMonsterIncubator = [];
}
