namespace Quillmoor.Protocol;

/// <summary>Asks to feed monsters to a monster.</summary>
public sealed class MonsterGrowMonsterRequest : AgreedRequest
{
    public ulong targetUserMonsterId;
    public ulong[] materialUserMonsterIds = [];
}

public sealed class MonsterGrowMonsterResponse
{
    public UserMonsterModel? userMonster;
    public int gold;
    public MonsterGrowSuccessType successType;
    public UserModel? user;
    public int[] skillLevelSuccess = [];

    /// <summary>Those of the materials that were not needed, and have stayed in the box.</summary>
    public ulong[] sparedUserMonsterIds = [];
}

/// <summary>Asks to evolve a monster.</summary>
public sealed class MonsterEvolutionRequest : AgreedRequest
{
    public ulong targetUserMonsterId;
    public int evolutionId;
}

public sealed class MonsterEvolutionResponse
{
    public UserMonsterModel? userMonster;
    public UserEvolutionItemModel[] userEvolutionItem = [];

    /// <summary>Its new form has put it out of the arena's parties.</summary>
    public bool isExcludedMonster;
}

/// <summary>Asks to count how often all players together have made an evolution.</summary>
public sealed class GetEvolutionServerCountRequest : ApiRequest
{
    public int evolutionId;

    /// <summary>Who is to evolve; 0 for nobody in particular.</summary>
    public ulong targetUserMonsterId;
}

public sealed class GetEvolutionServerCountResponse
{
    public EvolutionServerCountModel evolutionServerCount = new();

    /// <summary>The new form would put that monster out of the arena's parties.</summary>
    public bool isExcludedMonster;
}

/// <summary>Asks to fetch the history of a monster's bond level.</summary>
public sealed class GetKizunaLevelLogRequest : ApiRequest
{
    public ulong userMonsterId;
}

public sealed class GetKizunaLevelLogResponse
{
    public KizunaLevelLogModel[] kizunaLevelLog = [];
}

/// <summary>Asks to look at a monster's growth.</summary>
[UnusedByGame]
public sealed class MonsterGetMonsterIncubatorStatusRequest : ApiRequest
{
    public ulong UserMonsterId;
}

[UnusedByGame]
public sealed class MonsterGetMonsterIncubatorStatusResponse;

/// <summary>Asks for one page of the monsters that can be fed to a monster.</summary>
[UnusedByGame]
public sealed class MonsterMaterialMonsterListRequest : ApiRequest
{
    public ulong targetMonsterId;
    public int pageNum;
}

[UnusedByGame]
public sealed class MonsterMaterialMonsterListResponse : MonsterPageResponse
{
    public MonsterModel[] monsters = [];
}
