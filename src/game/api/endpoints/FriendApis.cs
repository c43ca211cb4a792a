using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Lists the player's friends.</summary>
[ApiPath("/friend/list", HttpMethod.GET)]
public sealed class FriendListApi : ApiBase<FriendListRequest, FriendListResponse>;

/// <summary>Lists the players who wait for the player's answer.</summary>
[ApiPath("/friend/requestList", HttpMethod.GET)]
public sealed class FriendRequestListApi : ApiBase<FriendRequestListRequest, FriendRequestListResponse>;

/// <summary>Reads the player's friend code.</summary>
[ApiPath("/friend/getCode", HttpMethod.GET)]
public sealed class FriendGetCodeApi : ApiBase<FriendGetCodeRequest, FriendGetCodeResponse>;

/// <summary>Makes a new friend code.</summary>
[ApiPath("/friend/issueCode", HttpMethod.POST)]
public sealed class FriendIssueCodeApi : ApiBase<FriendIssueCodeRequest, FriendIssueCodeResponse>;

/// <summary>Finds a player by friend code.</summary>
[ApiPath("/friend/search", HttpMethod.GET)]
public sealed class FriendSearchApi : ApiBase<FriendSearchRequest, FriendSearchResponse>;

/// <summary>Offers friendship to a player.</summary>
[ApiPath("/friend/request", HttpMethod.POST)]
public sealed class FriendRequestApi : ApiBase<FriendRequestRequest, FriendRequestResponse>;

/// <summary>Accepts an offer of friendship.</summary>
[ApiPath("/friend/approve", HttpMethod.POST)]
public sealed class FriendApproveApi : ApiBase<FriendApproveRequest, FriendApproveResponse>;

/// <summary>Declines an offer of friendship.</summary>
[ApiPath("/friend/reject", HttpMethod.POST)]
public sealed class FriendRejectApi : ApiBase<FriendRejectRequest, FriendRejectResponse>;

/// <summary>Ends a friendship.</summary>
[ApiPath("/friend/delete", HttpMethod.POST)]
public sealed class FriendDeleteApi : ApiBase<FriendDeleteRequest, FriendDeleteResponse>;

/// <summary>Fetches the player's leader monster, or a friend's.</summary>
[ApiPath("/friend/getLeaderMonster", HttpMethod.POST)]
public sealed class FriendGetLeaderMonsterApi : ApiBase<FriendGetLeaderMonsterRequest, FriendGetLeaderMonsterResponse>
{
    protected override void OnSuccess(FriendGetLeaderMonsterResponse answer)
    {
        if (Request.isOwn) User.LeaderId = answer.userMonster?.id ?? 0;
    }
}

/// <summary>Chooses the leader monster; 0 for none.</summary>
[ApiPath("/friend/setLeaderMonster", HttpMethod.POST)]
public sealed class FriendSetLeaderMonsterApi : ApiBase<FriendSetLeaderMonsterRequest, FriendSetLeaderMonsterResponse>
{
    protected override void OnSuccess(FriendSetLeaderMonsterResponse answer) => User.LeaderId = Request.userMonsterId;
}
