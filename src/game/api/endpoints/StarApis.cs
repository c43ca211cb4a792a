using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches every star that the player owns.</summary>
[ApiPath("/star/list", HttpMethod.GET)]
public sealed class StarListApi : ApiBase<StarListRequest, StarListResponse>
{
    protected override void OnSuccess(StarListResponse answer)
    {
        if (answer.userStarEvolutionMonsters is not null) User.SetUserStars(answer.userStarEvolutionMonsters);
    }
}

/// <summary>Fetches one star.</summary>
[ApiPath("/star/detail", HttpMethod.GET)]
public sealed class StarDetailApi : ApiBase<StarDetailRequest, StarDetailResponse>
{
    protected override void OnSuccess(StarDetailResponse answer) => User.UpdateUserStar(answer.userStarEvolutionMonster);
}

/// <summary>Feeds monsters and stars to a star.</summary>
[ApiPath("/star/grow", HttpMethod.POST)]
public sealed class StarGrowApi : ApiBase<StarGrowRequest, StarGrowResponse>
{
    protected internal override bool CountsWhenLate => true;

    protected override void OnSuccess(StarGrowResponse answer)
    {
        User.UpdateUserStar(answer.userStarEvolutionMonster);
        User.UpdateUserMonster(answer.userMonster);
    }
}

/// <summary>Lists what can be fed to a star.</summary>
[UnusedByGame]
[ApiPath("/star/grow/targetList", HttpMethod.GET)]
public sealed class StarGrowTargetListApi : ApiBase<StarGrowTargetListRequest, StarGrowTargetListResponse>;

/// <summary>Turns a monster into a star.</summary>
[ApiPath("/star/evolve", HttpMethod.POST)]
public sealed class StarEvolveApi : ApiBase<StarEvolveRequest, StarEvolveResponse>
{
    protected internal override bool CountsWhenLate => true;

    protected override void OnSuccess(StarEvolveResponse answer)
    {
        User.UpdateUserStar(answer.userStarEvolutionMonster);
        User.UpdateUserMonster(answer.userMonster);
        User.UpdateUserEvolutionItems(answer.userEvolutionItems);
    }
}

/// <summary>Turns a star back into its monster.</summary>
[ApiPath("/star/revert", HttpMethod.POST)]
public sealed class StarRevertApi : ApiBase<StarRevertRequest, StarRevertResponse>
{
    protected internal override bool CountsWhenLate => true;

    protected override void OnSuccess(StarRevertResponse answer)
    {
        User.UpdateUserMonster(answer.userMonster);
        User.UpdateGem(answer.userGem);
    }
}

/// <summary>Counts how often all players together have made a star.</summary>
[ApiPath("/star/getEvolutionServerCount", HttpMethod.GET)]
public sealed class GetStarEvolutionServerCountApi : ApiBase<GetStarEvolutionServerCountRequest, GetStarEvolutionServerCountResponse>;
