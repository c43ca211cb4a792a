namespace Quillmoor.Protocol;

/// <summary>Asks to register a further wallet with the account.</summary>
public sealed class ImportWalletRequest : ApiRequest
{
    public string mainAddress = "";
    public string newAddress = "";
    public string mainAddressKey = "";
    public string newAddressKey = "";
}

public sealed class ImportWalletResponse
{
    public bool alreadyExists;
}

/// <summary>Asks to list the account's wallets.</summary>
public sealed class UserGetWalletAddressListRequest : ApiRequest;

public sealed class UserGetWalletAddressListResponse
{
    public UserWalletAddressModel[] userWalletAddresses = [];
    public UserTokenMonsterModel[] userTokenMonsters = [];

    /// <summary>The tokens of those that are stars at the moment, which the other list leaves out.</summary>
    public UserTokenMonsterModel[] userTokenStars = [];

    /// <summary>Those of both lists, by their owned monster's id, that no wallet would keep if the account were deleted now.</summary>
    public ulong[] goingWithAccount = [];
}

/// <summary>Asks to make another wallet the main one.</summary>
[UnusedByGame]
public sealed class UserChangeMainWalletAddressRequest : ApiRequest
{
    public string address = "";
}

[UnusedByGame]
public sealed class UserChangeMainWalletAddressResponse
{
    public UserWalletAddressModel[] userWalletAddresses = [];
}
