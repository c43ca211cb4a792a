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
