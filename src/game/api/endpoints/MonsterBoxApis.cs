using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches every monster that the player owns.</summary>
[ApiPath("/user/getAllUserMonster", HttpMethod.GET)]
public sealed class GetAllUserMonsterApi : ApiBase<GetAllUserMonsterRequest, GetAllUserMonsterResponse>
{
    protected override void OnSuccess(GetAllUserMonsterResponse answer)
    {
        if (answer.userMonsters is not null) User.SetUserMonsters(answer.userMonsters, isForBox: Request.userId != 0);
    }
}

/// <summary>Fetches one page of the player's monsters, filtered and sorted.</summary>
[ApiPath("/user/monsterList", HttpMethod.GET)]
public sealed class UserMonsterListApi : ApiBase<UserMonsterListRequest, UserMonsterListResponse>
{
    protected override void OnSuccess(UserMonsterListResponse answer) => User.UpdateUserMonsters(answer.userMonsters);
}

/// <summary>Counts the player's monsters of one species.</summary>
[ApiPath("/monster/getMonsterBoxDetail", HttpMethod.GET)]
public sealed class MonsterBoxDetailApi : ApiBase<MonsterBoxDetailRequest, MonsterBoxDetailResponse>
{
    protected override void OnSuccess(MonsterBoxDetailResponse answer) => MonsterBox.UpdateTotalCount(answer.totalCount);
}

/// <summary>Fetches the size of the monster box and the price of more room.</summary>
[ApiPath("/user/getUserMonsterBoxCountExpansionInfo", HttpMethod.GET)]
public sealed class MonsterBoxExpansionInfoApi : ApiBase<MonsterBoxExpansionInfoRequest, MonsterBoxExpansionInfoResponse>
{
    protected override void OnSuccess(MonsterBoxExpansionInfoResponse answer) => User.MonsterBox.Update(answer);
}

/// <summary>Buys more room in the monster box.</summary>
[ApiPath("/user/monsterBoxCountExpansionByGem", HttpMethod.POST, ignoreRetry: true)]
public sealed class MonsterBoxExpansionApi : ApiBase<MonsterBoxExpansionRequest, MonsterBoxExpansionResponse>
{
    protected override void OnSuccess(MonsterBoxExpansionResponse answer)
    {
        User.UpdateUser(answer.user);
        User.UpdateGem(answer.afterUserGem);
        if (answer.userMonsterBoxCountExpansion is { } bought) User.MonsterBox.UpdateNowExpantionCount(bought.totalCount);
    }
}

/// <summary>Locks a monster, or unlocks it.</summary>
[ApiPath("/monster/changeLockStatus", HttpMethod.POST)]
public sealed class MonsterChangeLockStatusApi : ApiBase<MonsterChangeLockStatusRequest, MonsterChangeLockStatusResponse>
{
    protected override void OnSuccess(MonsterChangeLockStatusResponse answer) => User.UpdateUserMonster(answer.userMonster);
}

/// <summary>Changes whether a monster may be sold.</summary>
[ApiPath("/monster/changePermissionForSale", HttpMethod.POST)]
public sealed class MonsterChangePermissionForSaleApi
    : ApiBase<MonsterChangePermissionForSaleRequest, MonsterChangePermissionForSaleResponse>;

/// <summary>Turns a monster into gold.</summary>
[ApiPath("/monster/convert-monster", HttpMethod.POST)]
public sealed class MonsterConvertMonsterApi : ApiBase<MonsterConvertMonsterRequest, MonsterConvertMonsterResponse>;
