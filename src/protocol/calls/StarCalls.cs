namespace Quillmoor.Protocol;

/// <summary>Asks to fetch every star that the player owns.</summary>
public sealed class StarListRequest : ApiRequest;

public sealed class StarListResponse
{
    public UserStarModel[]? userStarEvolutionMonsters; // null: unchanged
}

/// <summary>Asks to fetch one star.</summary>
public sealed class StarDetailRequest : ApiRequest
{
    public ulong userStarEvolutionMonsterId;
}

public sealed class StarDetailResponse
{
    public UserStarModel? userStarEvolutionMonster;
}

/// <summary>Asks to feed monsters and stars to a star.</summary>
public sealed class StarGrowRequest : AgreedRequest
{
    public ulong userStarEvolutionMonsterId;
    public ulong[] materialUserMonsterIds = [];
    public ulong[] materialUserStarEvolutionMonsterIds = [];
}

public sealed class StarGrowResponse
{
    public UserStarModel? userStarEvolutionMonster;
    public UserMonsterModel? userMonster;
    public MonsterGrowSuccessType successType;
}

/// <summary>Asks to list what can be fed to a star.</summary>
public sealed class StarGrowTargetListRequest : ApiRequest
{
    public ulong userStarEvolutionMonsterId;
}

public sealed class StarGrowTargetListResponse
{
    public UserStarModel[] targetStars = [];
    public UserMonsterModel[] targetMonsters = [];
}

/// <summary>Asks to turn a monster into a star.</summary>
public sealed class StarEvolveRequest : AgreedRequest
{
    public ulong targetUserMonsterId;
    public int starEvolutionId;
}

public sealed class StarEvolveResponse
{
    public UserStarModel? userStarEvolutionMonster;
    public UserMonsterModel? userMonster;
    public UserEvolutionItemModel[] userEvolutionItems = [];
}

/// <summary>Asks to turn a star back into its monster.</summary>
public sealed class StarRevertRequest : AgreedRequest
{
    public ulong userStarEvolutionMonsterId;
}

public sealed class StarRevertResponse
{
    public UserMonsterModel? userMonster;
    public GemModel? userGem;
}

/// <summary>Asks to count how often all players together have made a star.</summary>
public sealed class GetStarEvolutionServerCountRequest : ApiRequest
{
    public int starEvolutionId;
}

public sealed class GetStarEvolutionServerCountResponse
{
    public StarEvolutionServerCountModel starEvolutionServerCount = new();
}
