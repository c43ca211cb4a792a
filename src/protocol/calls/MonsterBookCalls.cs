namespace Quillmoor.Protocol;

/// <summary>Asks to fetch the player's monster book.</summary>
public sealed class MonsterBookListRequest : ApiRequest
{
    public bool skipMonsterMasterData = true;
}

public sealed class MonsterBookListResponse
{
    public UserMonsterBookModel[] userMonsterBooks = [];
    public int maxMonsterCount;
    public int hasMonsterCount;
}

/// <summary>Asks to fetch one entry of the monster book.</summary>
public sealed class MonsterBookDetailRequest : ApiRequest
{
    public int monsterId;
}

public sealed class MonsterBookDetailResponse
{
    public UserMonsterBookModel userMonsterBook = new();
}
