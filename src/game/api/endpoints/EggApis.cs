using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches one page of the player's eggs.</summary>
[ApiPath("/user/eggList", HttpMethod.GET)]
public sealed class UserEggListApi : ApiBase<UserEggListRequest, UserEggListResponse>
{
    protected override void OnSuccess(UserEggListResponse answer) => Master.UpdateEggs(answer.eggs);
}

/// <summary>Puts an egg into an incubator.</summary>
[UnusedByGame]
[ApiPath("/egg/startIncubate", HttpMethod.POST)]
public sealed class EggStartIncubateApi : ApiBase<EggStartIncubateRequest, EggStartIncubateResponse>;

/// <summary>Hatches the egg in an incubator.</summary>
[ApiPath("/egg/incubate", HttpMethod.POST)]
public sealed class EggIncubateApi : ApiBase<EggIncubateRequest, EggIncubateResponse>;

/// <summary>Lists the player's incubators.</summary>
[UnusedByGame]
[ApiPath("/egg/getMonsterIncubatorStatus", HttpMethod.POST)]
public sealed class EggGetMonsterIncubatorStatusApi : ApiBase<EggGetMonsterIncubatorStatusRequest, EggGetMonsterIncubatorStatusResponse>;
