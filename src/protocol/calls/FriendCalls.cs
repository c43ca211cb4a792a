namespace Quillmoor.Protocol;

/// <summary>An answer that carries one of the two friend lists, with the counts and limits of both.</summary>
public abstract class FriendsResponse
{
    public int userFriendCount;
    public int userFriendRequestCount;
    public int friendListLimit;
    public int friendRequestLimit;
    public FriendListUserModel[] users = [];
}

/// <summary>Asks to list the player's friends.</summary>
public sealed class FriendListRequest : ApiRequest;

public sealed class FriendListResponse : FriendsResponse;

/// <summary>Asks to list the players who wait for the player's answer.</summary>
public sealed class FriendRequestListRequest : ApiRequest;

public sealed class FriendRequestListResponse : FriendsResponse;

/// <summary>Asks to read the player's friend code.</summary>
public sealed class FriendGetCodeRequest : ApiRequest;

public sealed class FriendGetCodeResponse
{
    public bool isValidFriendCode;
    public string friendCode = "";
    public string friendCodeExpireAt = "";
}

/// <summary>Asks to make a new friend code.</summary>
public sealed class FriendIssueCodeRequest : ApiRequest;

public sealed class FriendIssueCodeResponse
{
    public string friendCode = "";
    public string friendCodeExpireAt = "";
}

/// <summary>Asks to find a player by friend code.</summary>
public sealed class FriendSearchRequest : ApiRequest
{
    public string friendCode = "";
}

public sealed class FriendSearchResponse
{
    public bool foundUser;
    public bool requestLimit;
    public FriendListUserModel? friendUser;
}

/// <summary>Asks to offer friendship to a player.</summary>
public sealed class FriendRequestRequest : ApiRequest
{
    public string friendCode = "";
}

public sealed class FriendRequestResponse
{
    public bool requestResult;
}

/// <summary>Asks to accept an offer of friendship.</summary>
public sealed class FriendApproveRequest : ApiRequest
{
    public string requestedUserId = "";
}

public sealed class FriendApproveResponse : FriendsResponse
{
    public bool approveResult;
}

/// <summary>Asks to decline an offer of friendship.</summary>
public sealed class FriendRejectRequest : ApiRequest
{
    public string requestedUserId = "";
}

public sealed class FriendRejectResponse : FriendsResponse
{
    public bool rejectResult;
}

/// <summary>Asks to end a friendship.</summary>
public sealed class FriendDeleteRequest : ApiRequest
{
    public string friendUserId = "";
}

public sealed class FriendDeleteResponse : FriendsResponse
{
    public bool deleteResult;
}

/// <summary>Asks to fetch the player's leader monster, or a friend's.</summary>
public sealed class FriendGetLeaderMonsterRequest : ApiRequest
{
    public bool isOwn;
    public string friendUserId = "";
}

public sealed class FriendGetLeaderMonsterResponse
{
    public LeaderMonsterModel? userMonster;
}

/// <summary>Asks to choose the leader monster; 0 for none.</summary>
public sealed class FriendSetLeaderMonsterRequest : ApiRequest
{
    public ulong userMonsterId;
}

public sealed class FriendSetLeaderMonsterResponse
{
    public LeaderMonsterModel? userMonster;
}
