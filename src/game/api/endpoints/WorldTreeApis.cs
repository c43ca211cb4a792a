using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Reports the eggs hatched since the last report, and fetches new ones.</summary>
[ApiPath("/worldTree/updateStatus", HttpMethod.POST)]
public sealed class WorldTreeUpdateStatusApi : ApiBase<WorldTreeUpdateStatusRequest, WorldTreeUpdateStatusResponse>
{
    protected internal override bool CountsWhenLate => true;

    protected override void OnSuccess(WorldTreeUpdateStatusResponse answer)
    {
        User.UpdateUser(answer.user);
        answer.masterDataList.Apply();
        answer.changedUserDataList?.Apply();
    }
}

/// <summary>Lists what the world tree's eggs can hold.</summary>
[ApiPath("/worldTree/getMonsterSupplyDatas", HttpMethod.GET)]
public sealed class WorldTreeGetMonsterSupplyDatasApi
    : ApiBase<WorldTreeGetMonsterSupplyDatasRequest, WorldTreeGetMonsterSupplyDatasResponse>
{
    protected override void OnSuccess(WorldTreeGetMonsterSupplyDatasResponse answer) => answer.masterDataList.Apply();
}

/// <summary>Lists the player's world trees.</summary>
[ApiPath("/worldTree/world-treeList", HttpMethod.GET)]
public sealed class WorldTreeListApi : ApiBase<WorldTreeListRequest, WorldTreeListResponse>;

/// <summary>Makes a world tree bear eggs.</summary>
[UnusedByGame]
[ApiPath("/worldTree/giveBirthEgg", HttpMethod.POST)]
public sealed class WorldTreeGiveBirthEggApi : ApiBase<WorldTreeGiveBirthEggequest, WorldTreeGiveBirthEggResponse>
{
    protected override void OnSuccess(WorldTreeGiveBirthEggResponse answer) => Master.UpdateEggs(answer.eggs);
}
