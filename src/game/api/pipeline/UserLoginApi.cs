namespace Quillmoor.Api;

/// <summary>Opens a session for a wallet. The pipeline sends it by itself when a token has run out.</summary>
[ApiPath("/user/login", HttpMethod.POST, authorized: false)]
public sealed class UserLoginApi : ApiBase<UserLoginRequest, UserLoginResponse>
{
    protected override void OnSuccess(UserLoginResponse answer)
    {
        NetworkManager.Instance.SetSession(answer.token, answer.tokenExpiredAt);
        Log.Info($"Token set (len={answer.token.Length})");
    }
}
