namespace Quillmoor.Protocol;

/// <summary>Asks for a way into an account: with what a wallet proves itself, and how its device is reached.</summary>
public abstract class SessionRequest : ApiRequest
{
    public string address = "";
    public string addressKey = "";
    public string clientKey = "";
    public string deviceUniqueId = "";
    public string fcmRegistrationToken = "";
    public int pushStatus;
}

/// <summary>An answer that logs the player in.</summary>
public abstract class SessionResponse
{
    public string token = "";
    public string tokenExpiredAt = "";
}

/// <summary>Asks to create an account for a new wallet, and log in.</summary>
public sealed class UserRegisterRequest : SessionRequest
{
    /// <summary>Longer than a player's name may be, so only a server for developers takes it.</summary>
    public const string TestUserName = "ci-test-user";

    public string userName = "";
    public string mediaSource = "";
    public string campaign = "";
}

public sealed class UserRegisterResponse : SessionResponse
{
    public UserModel? user;
    public EggHatchResultModel[] hatchResults = [];
    public bool banRisemara;
}

/// <summary>Asks to log in with a wallet.</summary>
public sealed class UserLoginRequest : SessionRequest;

public sealed class UserLoginResponse : SessionResponse;

/// <summary>Asks to look at a wallet's account before it is taken over.</summary>
public sealed class UserGetInheritInfoRequest : ApiRequest
{
    public string address = "";
    public string addressKey = "";
    public string clientKey = "";
}

public sealed class UserGetInheritInfoResponse
{
    public UserModel user = new();
    public string? inheritableAt; // null: it may be taken over now
}

/// <summary>Asks to take an account over onto this device, and log in.</summary>
public sealed class UserInheritRequest : SessionRequest;

public sealed class UserInheritResponse : SessionResponse
{
    public UserModel? user;
}

/// <summary>Asks to report that the game was started.</summary>
public sealed class UserFirstLaunchRequest : ApiRequest
{
    public string clientKey = "";
    public string deviceUniqueId = "";
    public string mediaSource = "";
    public string campaign = "";
}

public sealed class UserFirstLaunchResponse;

/// <summary>Asks to delete the account that is logged in.</summary>
public sealed class DeleteAccountRequest : ApiRequest
{
    public ulong userId;
}

public sealed class DeleteAccountResponse;
