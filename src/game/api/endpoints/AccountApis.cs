using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Creates an account for a new wallet, and logs in.</summary>
[ApiPath("/user/register", HttpMethod.POST, authorized: false)]
public sealed class UserRegisterApi : ApiBase<UserRegisterRequest, UserRegisterResponse>
{
    protected override void OnSuccess(UserRegisterResponse answer)
    {
        NetworkManager.Instance.SetSession(answer.token, answer.tokenExpiredAt);
        User.UpdateUser(answer.user);
    }
}

/// <summary>Logs in with a wallet.</summary>
[ApiPath("/user/login", HttpMethod.POST, authorized: false)]
public sealed class UserLoginApi : ApiBase<UserLoginRequest, UserLoginResponse>
{
    protected internal override bool NeedsMasterData => false;

    protected override void OnSuccess(UserLoginResponse answer)
    {
        NetworkManager.Instance.SetSession(answer.token, answer.tokenExpiredAt);
        Log.Info($"Token set (len={answer.token.Length})");
    }
}

/// <summary>Looks at a wallet's account before it is taken over.</summary>
[ApiPath("/user/inheritInfo", HttpMethod.GET, authorized: false)]
public sealed class UserGetInheritInfoApi : ApiBase<UserGetInheritInfoRequest, UserGetInheritInfoResponse>
{
    public static UserGetInheritInfoApi About(string address, string privateKey) => new()
    {
        Request =
        {
            address = address,
            addressKey = WalletUtility.GetPassword(privateKey, address),
            clientKey = ClientInfo.Instance.ClientKey,
        },
    };
}

/// <summary>Takes an account over onto this device, and logs in.</summary>
[ApiPath("/user/inherit", HttpMethod.POST, authorized: false)]
public sealed class UserInheritApi : ApiBase<UserInheritRequest, UserInheritResponse>
{
    protected override void OnSuccess(UserInheritResponse answer)
    {
        NetworkManager.Instance.SetSession(answer.token, answer.tokenExpiredAt);
        User.UpdateUser(answer.user);
    }
}

/// <summary>Reports that the game was started.</summary>
[ApiPath("/user/launch", HttpMethod.POST, authorized: false, ignoreErrorHandling: true)]
public sealed class UserFirstLaunchApi : ApiBase<UserFirstLaunchRequest, UserFirstLaunchResponse>;

/// <summary>Deletes the account that is logged in.</summary>
[ApiPath("/user/delete", HttpMethod.DELETE)]
public sealed class DeleteAccountApi : ApiBase<DeleteAccountRequest, DeleteAccountResponse>;
