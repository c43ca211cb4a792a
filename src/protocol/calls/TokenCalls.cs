namespace Quillmoor.Protocol;

/// <summary>Asks to list the account's wallets with the token monsters in them.</summary>
public sealed class TokenGetUserTokenMonsterListRequest : ApiRequest;

public sealed class TokenGetUserTokenMonsterListResponse
{
    public UserWalletAddressModel[] userWalletAddresses = [];
    public UserTokenMonsterModel[] userTokenMonsters = [];
    public UserMonsterModel[] userMonsters = [];
}

/// <summary>Asks to fetch one page of the token-monster search.</summary>
public sealed class TokenMonsterListRequest : ApiRequest
{
    public int pageNum;
    public string sortColumn = "";
    public string direction = "";
    public int saleStatus;
    public string rarity = "";
    public string castTime = "";
    public int commonAttackType;
    public string elementType = "";
    public string filterWords = "";
}

public sealed class TokenMonsterListResponse : MonsterPageResponse;

/// <summary>Asks to move token monsters into the box and out of it.</summary>
public sealed class TokenUpdateUserTokenMonsterListRequest : ApiRequest
{
    public ulong[] inUserMonsterIds = [];
    public ulong[] outUserMonsterIds = [];
}

public sealed class TokenUpdateUserTokenMonsterListResponse
{
    public UserMonsterModel[] userMonsters = [];
    public UserModel? user;
}

/// <summary>Asks to make a monster a token.</summary>
public sealed class TokenRegisterMonsterRequest : ApiRequest
{
    public ulong UserMonsterId;
}

public sealed class TokenRegisterMonsterResponse
{
    public ulong UserMonsterId;
    public UserMonsterModel UserMonster = new();
    public string TokenAddress = "";
}

/// <summary>Asks to make a monster a token, without reading the result.</summary>
[UnusedByGame]
public sealed class TokenSaveMonsterRequest : ApiRequest
{
    public ulong UserMonsterId;
}

[UnusedByGame]
public sealed class TokenSaveMonsterResponse;
