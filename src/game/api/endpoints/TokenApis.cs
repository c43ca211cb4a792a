using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Lists the account's wallets with the token monsters in them.</summary>
[ApiPath("/token/getUserTokenMonsterList", HttpMethod.GET)]
public sealed class TokenGetUserTokenMonsterListApi : ApiBase<TokenGetUserTokenMonsterListRequest, TokenGetUserTokenMonsterListResponse>;

/// <summary>Fetches one page of the token-monster search.</summary>
[ApiPath("/monster/userTokenMonsterList", HttpMethod.GET)]
public sealed class TokenMonsterListApi : ApiBase<TokenMonsterListRequest, TokenMonsterListResponse>;

/// <summary>Moves token monsters into the box and out of it.</summary>
[ApiPath("/token/updateUserTokenMonsterList", HttpMethod.POST)]
public sealed class TokenUpdateUserTokenMonsterListApi
    : ApiBase<TokenUpdateUserTokenMonsterListRequest, TokenUpdateUserTokenMonsterListResponse>
{
    protected override void OnSuccess(TokenUpdateUserTokenMonsterListResponse answer) => User.UpdateUser(answer.user);
}

/// <summary>Makes a monster a token.</summary>
[ApiPath("/token/registerMonster", HttpMethod.POST)]
public sealed class TokenRegisterMonsterApi : ApiBase<TokenRegisterMonsterRequest, TokenRegisterMonsterResponse>;

/// <summary>Makes a monster a token, without reading the result.</summary>
[UnusedByGame]
[ApiPath("/token/registerMonster", HttpMethod.POST)]
public sealed class TokenSaveMonsterApi : ApiBase<TokenSaveMonsterRequest, TokenSaveMonsterResponse>;
