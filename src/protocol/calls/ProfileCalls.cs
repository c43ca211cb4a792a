namespace Quillmoor.Protocol;

/// <summary>Asks to fetch the player's record.</summary>
public sealed class UserGetInfoRequest : ApiRequest;

public sealed class UserGetInfoResponse
{
    public UserModel? user;
    public PlayerEnergyModel playerEnergy = new();
}

/// <summary>Asks to change the player's name or language; the other one is sent as it is.</summary>
public sealed class UserChangeProfileRequest : ApiRequest
{
    public string userName = "";
    public int langType;

    /// <summary>Only the language changes. The name that comes along may be an old one: another device has perhaps given the player a new one.</summary>
    public bool keepsName;

    /// <summary>Which change of name the player has agreed to pay for: 1 for the first, 0 if the sender doesn't say.</summary>
    public int changeNumber;
}

public sealed class UserChangeProfileResponse
{
    public UserModel? user;
}

/// <summary>Asks to count how often the player's name was changed.</summary>
public sealed class UserChangeNameCountRequest : ApiRequest;

public sealed class UserChangeNameCountResponse
{
    public int userNameChangeLogCount;
}

/// <summary>Asks to check a name for forbidden words.</summary>
public sealed class NgWordValidationRequest : ApiRequest
{
    public string userName = "";
}

public sealed class NgWordValidationResponse
{
    public bool success;
}
