namespace Quillmoor.Server;

/// <summary>The ways in. Their answers hold a token and so are never stored; each may simply be asked again.</summary>
sealed class LoginEndpoints(Transaction transaction)
{
    readonly Accounts accounts = new(transaction);

    /// <summary>Whoever holds the key of an account that exists is let into it: the first answer may have been lost.</summary>
    [Post("/user/register")]
    public UserRegisterResponse Register(UserRegisterRequest request)
    {
        var content = transaction.World.Content;
        accounts.Verify(request.address, request.addressKey, request.clientKey, ErrorType.Notify);
        bool isTestAccount = transaction.World.Settings.IsForDevelopers && request.userName == UserRegisterRequest.TestUserName;
        string name = isTestAccount ? request.userName : new Names(content).Accept(request.userName);
        var player = accounts.Find(request.address) ?? accounts.Create(name, request.address, content.Kit(StartingKit.New));
        return LetIn(player, new UserRegisterResponse { user = player.User() });
    }

    [Post("/user/login")]
    public UserLoginResponse Login(UserLoginRequest request)
    {
        accounts.Verify(request.address, request.addressKey, request.clientKey, ErrorType.BackToTitle);
        var player = accounts.Find(request.address)
            ?? throw new Refusal(ErrorType.BackToTitle, ServerErrorCode.AccountNotFound, "No account has this address.");
        return LetIn(player, new UserLoginResponse());
    }

    [Get("/user/inheritInfo")]
    public UserGetInheritInfoResponse InheritInfo(UserGetInheritInfoRequest request)
    {
        accounts.Verify(request.address, request.addressKey, request.clientKey, ErrorType.Notify);
        return new() { user = accounts.Find(request.address)?.User() ?? new UserModel() };
    }

    [Post("/user/inherit")]
    public UserInheritResponse Inherit(UserInheritRequest request)
    {
        accounts.Verify(request.address, request.addressKey, request.clientKey, ErrorType.Notify);
        var player = accounts.Find(request.address)
            ?? throw Refusal.Notify(ServerErrorCode.NoAccountToImport, "No account has this address.");
        transaction.Sessions.CloseAll(player.Id);
        return LetIn(player, new UserInheritResponse { user = player.User() });
    }

    TAnswer LetIn<TAnswer>(Player player, TAnswer answer) where TAnswer : SessionResponse
    {
        player.Growth.Renew(player.Monsters, player.Stars);
        var (token, expires) = transaction.Sessions.Open(player.Id);
        answer.token = token;
        answer.tokenExpiredAt = WireTime.FormatWithZone(expires);
        return answer;
    }
}
