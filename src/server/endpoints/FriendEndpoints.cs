namespace Quillmoor.Server;

/// <summary>Friends, requests, friend codes and the leader monster.</summary>
sealed class FriendEndpoints(Player player)
{
    readonly FriendCodes codes = new(player);
    readonly Season season = Season.Of(player);

    Friends Friends => player.Friends;

    [Get("/friend/list")]
    public FriendListResponse List() => WithList(Friends.All, new FriendListResponse());

    [Get("/friend/requestList")]
    public FriendRequestListResponse Requests() => WithList(Friends.Asking, new FriendRequestListResponse());

    [Get("/friend/getCode")]
    public FriendGetCodeResponse Code() => codes.Own is var (code, expires)
        ? new() { isValidFriendCode = true, friendCode = code, friendCodeExpireAt = WireTime.Format(expires) }
        : new();

    [Post("/friend/issueCode")]
    public FriendIssueCodeResponse IssueCode()
    {
        var (code, expires) = codes.Issue();
        return new() { friendCode = code, friendCodeExpireAt = WireTime.Format(expires) };
    }

    [Get("/friend/search")]
    public FriendSearchResponse Search(FriendSearchRequest request) => codes.Find(request.friendCode) is { } found
        ? new() { foundUser = true, friendUser = Describe(found), requestLimit = Friends.IsFullFor(found) }
        : new();

    [Post("/friend/request")]
    public FriendRequestResponse Ask(FriendRequestRequest request) =>
        new() { requestResult = codes.Find(request.friendCode) is { } found && Friends.Ask(found) };

    [Post("/friend/approve")]
    public FriendApproveResponse Approve(FriendApproveRequest request)
    {
        bool done = Find(request.requestedUserId) is { } asker && Friends.Accept(asker);
        return WithList(Friends.Asking, new FriendApproveResponse { approveResult = done });
    }

    [Post("/friend/reject")]
    public FriendRejectResponse Reject(FriendRejectRequest request)
    {
        bool done = Find(request.requestedUserId) is { } asker && Friends.Reject(asker);
        return WithList(Friends.Asking, new FriendRejectResponse { rejectResult = done });
    }

    [Post("/friend/delete")]
    public FriendDeleteResponse Delete(FriendDeleteRequest request)
    {
        bool done = Find(request.friendUserId) is { } friend && Friends.Remove(friend);
        return WithList(Friends.All, new FriendDeleteResponse { deleteResult = done });
    }

    /// <summary>Only friends and those who ask to be show theirs. Anyone else seems to have none.</summary>
    [Post("/friend/getLeaderMonster")]
    public FriendGetLeaderMonsterResponse Leader(FriendGetLeaderMonsterRequest request)
    {
        var owner = request.isOwn ? player.AsPerson
            : Find(request.friendUserId) is { } other && (Friends.Includes(other) || Friends.IsAskedBy(other)) ? other
            : null;
        return new() { userMonster = Describe(owner?.Leader) };
    }

    [Post("/friend/setLeaderMonster")]
    public FriendSetLeaderMonsterResponse SetLeader(FriendSetLeaderMonsterRequest request)
    {
        if (request.userMonsterId != 0 && !MonsterBox.IsResident(player.Box.Owned(request.userMonsterId)))
            throw Refusal.Invalid("The leader must be in the box.");
        player.Profile.leaderId = request.userMonsterId;
        return new() { userMonster = Describe(player.AsPerson.Leader) };
    }

    // The leader's row is the part of a monster's that others may see, under the same names.
    static LeaderMonsterModel? Describe(UserMonsterModel? leader) => leader is null ? null : WireJson.CopyAs<LeaderMonsterModel>(leader);

    IPerson? Find(string id) => player.Transaction.People.Find(id);

    TAnswer WithList<TAnswer>(List<IPerson> listed, TAnswer answer) where TAnswer : FriendsResponse
    {
        answer.users = [.. listed.Select(Describe)];
        answer.userFriendCount = Friends.All.Count;
        answer.userFriendRequestCount = Friends.Asking.Count;
        answer.friendListLimit = Friends.Most;
        answer.friendRequestLimit = Friends.MostRequests;
        return answer;
    }

    FriendListUserModel Describe(IPerson person)
    {
        var seen = Friends.LastSeen(person);
        return new()
        {
            id = person.WireId,
            name = person.NameFor(player),
            rank = person.Rank,
            rate = season.RateOf(person),
            leaderMonsterId = person.LeaderSpecies,
            lastAccessAt = WireTime.Format(seen < player.Now ? seen : player.Now),
        };
    }
}
