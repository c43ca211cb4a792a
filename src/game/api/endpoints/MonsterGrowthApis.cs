/*
 * Feeds and evolves monsters, and reads evolution counts, bond history and growth. Feeding and
 * evolving write the changed monster back into the User cache, along with what else the answer
 * brings. The reading calls add no OnSuccess of their own, so their answers are for the caller to
 * use.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Feeds monsters to a monster.</summary>
[ApiPath("/monster/grow", HttpMethod.POST)]
public sealed class MonsterGrowMonsterApi : ApiBase<MonsterGrowMonsterRequest, MonsterGrowMonsterResponse>
{
    protected override void OnSuccess(MonsterGrowMonsterResponse answer)
    {
        User.UpdateUser(answer.user);
        // Keeps the outcome for skills in MonsterBox, apart from the monster itself. Only the
        // number of spared monsters is passed on: three ids in the answer give 3.
        MonsterBox.UpdateSkillLevelSuccess(answer.skillLevelSuccess, answer.sparedUserMonsterIds.Length);
        User.UpdateUserMonster(answer.userMonster);
    }
}

/// <summary>Evolves a monster.</summary>
[ApiPath("/monster/evolve", HttpMethod.POST)]
public sealed class MonsterEvolutionApi : ApiBase<MonsterEvolutionRequest, MonsterEvolutionResponse>
{
    protected override void OnSuccess(MonsterEvolutionResponse answer)
    {
        User.UpdateUserMonster(answer.userMonster);
        // The monster and the evolution items are updated together, so that the cache doesn't show
        // the new form beside the old item counts.
        User.UpdateUserEvolutionItems(answer.userEvolutionItem);
    }
}

/// <summary>Counts how often all players together have made an evolution.</summary>
[ApiPath("/monster/getEvolutionServerCount", HttpMethod.GET)]
public sealed class GetEvolutionServerCountApi : ApiBase<GetEvolutionServerCountRequest, GetEvolutionServerCountResponse>;

/// <summary>Fetches the history of a monster's bond level.</summary>
[ApiPath("/monster/getKizunaLevelLog", HttpMethod.GET)]
public sealed class GetKizunaLevelLogApi : ApiBase<GetKizunaLevelLogRequest, GetKizunaLevelLogResponse>;

/// <summary>Looks at a monster's growth.</summary>
[UnusedByGame]
[ApiPath("/monster/get-monster-grow-info", HttpMethod.GET)]
public sealed class MonsterGetMonsterIncubatorStatusApi
    : ApiBase<MonsterGetMonsterIncubatorStatusRequest, MonsterGetMonsterIncubatorStatusResponse>;
